import { text, type Loose } from '@/api/values'

/** Whether it can be a mobile number; the service knows better. */
export const isMobile = (number: string): boolean => /^1\d{10}$/.test(number)

/** A number as it is dialled, the first of several, without its extension; empty where there is none, or the service writes 0. */
export function dialled(number: Loose): string {
  const [first = ''] = /[+\d(（][\d()（）-]*/.exec(text(number).replace(/\s/g, '')) ?? []
  return first === '0' ? '' : first
}
