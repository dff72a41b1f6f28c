/*
 * Looks up each mask by its export name, so a row consists of a function, an input and the text
 * shown for it.
 */
import { expect, test } from 'vitest'
import * as masks from './masks'

// `12345678` sits on a threshold: its 8 characters are enough for `maskIdCardFrom8`, but one too
// few for `maskIdCardFrom9`, which returns it unchanged. `05178888888` isn't a mobile number, so
// three digits remain at its end instead of four.
test.each<[name: keyof typeof masks, value: string | undefined, shown: string]>([
  ['maskIdCardAlways', '32080119900101123X', '3208**********123X'],
  ['maskIdCardAlways', '123456789', '1***9'],
  ['maskIdCardAlways', ' ', '--'],
  ['maskIdCardFrom8', '12345678', '1234**********5678'],
  ['maskIdCardFrom8', '1234567', '1234567'],
  ['maskIdCardFrom8', undefined, ''],
  ['maskIdCardFrom9', '12345678', '12345678'],
  ['maskIdCardFrom9', '32080119900101123X', '3208**********123X'],
  ['maskIdCardTo12', '32080119900101123X', '3208****123X'],
  ['maskBankCard', '6217001234566217', '6217 **** **** 6217'],
  ['maskPhone', '13800001234', '138****1234'],
  ['maskPhone', '05178888888', '051****888'],
  ['maskPhone', '123456', '1***'],
  ['maskEmail', 'anna@a.cn', 'an***@a.cn'],
  ['maskEmail', 'a@a.cn', 'a***@a.cn'],
  ['maskEmail', '@a.cn', '@***'],
  ['maskEmail', undefined, '--'],
])('%s %s', (name, value, shown) => expect(masks[name](value)).toBe(shown))
