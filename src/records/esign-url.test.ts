/*
 * Checks the rewriting with an explicit origin and domain list instead of the environment's; a
 * known domain in the path alone doesn't count.
 */
import { expect, test } from 'vitest'
import { rewriteEsignUrlForMp } from './esign-url'

test.each([
  ['HTTP://smlt.sign.example/a?b=c#d', 'https://h5.sign.example/a?b=c#d'],
  ['https://other.example/sign.example', 'https://other.example/sign.example'],
  ['', ''],
])('the address "%s" is opened as "%s"', (url, rewritten) =>
  expect(rewriteEsignUrlForMp(url, 'https://h5.sign.example', ['sign.example'])).toBe(rewritten),
)
