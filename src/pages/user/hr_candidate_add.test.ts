/*
 * Expects the middle four of eleven digits masked, ten digits unchanged and '-' for an empty
 * number.
 */
import { expect, test } from 'vitest'
import { maskMobile } from './hr_candidate_add'

test.each([
  ['13812345678', '138****5678'],
  ['1381234567', '1381234567'],
  [13812345678, '138****5678'],
  ['', '-'],
])('%o shows as %s', (mobile, shown) => expect(maskMobile(mobile)).toBe(shown))
