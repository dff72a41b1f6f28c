import { text, type Loose } from '@/api/values'

/** A rough check for a mobile number; the service makes the precise one. */
export const isMobile = (number: string): boolean => /^1\d{10}$/.test(number)

/** The first phone number in a text, without its extension, ready to dial; empty for none, or for a 0 from the service. */
export function dialableNumber(number: Loose): string {
  const [first = ''] = /[+\d(（][\d()（）-]*/.exec(text(number).replace(/\s/g, '')) ?? []
  return first === '0' ? '' : first
}
