import { expect, test } from 'vitest'
import { maskEmail, maskIdCard, maskPhone } from './masks'

test.each([
  [maskIdCard, '32080119900101123X', '3208**********123X'],
  [maskIdCard, '123456789', '1***9'],
  [maskIdCard, ' ', '--'],
  [maskPhone, '13800001234', '138****1234'],
  [maskPhone, '05178888888', '051****888'],
  [maskPhone, '123456', '1***'],
  [maskEmail, 'anna@a.cn', 'an***@a.cn'],
  [maskEmail, 'a@a.cn', 'a***@a.cn'],
  [maskEmail, '@a.cn', '@***'],
  [maskEmail, undefined, '--'],
])('%s %s', (mask, value, shown) => expect(mask(value)).toBe(shown))
