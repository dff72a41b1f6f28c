import { text, type Loose } from '@/api/values'

/** A number as it is dialled; empty where there is none, which the service may also write as 0. */
export function dialled(number: Loose): string {
  const digits = text(number).replace(/\s/g, '')
  return ['0', '--'].includes(digits) ? '' : digits
}
