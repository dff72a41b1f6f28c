import { expect, test } from 'vitest'
import { maskIdCard, maskMobile } from './hr_candidate_add'

test.each([
  [maskMobile, '13812345678', '138****5678'],
  [maskMobile, '1381234567', '1381234567'],
  [maskMobile, 13812345678, '138****5678'],
  [maskMobile, '', '-'],
  [maskIdCard, '320801199001011234', '3208**********1234'],
  [maskIdCard, '12345678', '1234**********5678'],
  [maskIdCard, '1234567', '1234567'],
  [maskIdCard, null, '-'],
])('%o shows %s as %s', (mask, value, shown) => expect(mask(value)).toBe(shown))
