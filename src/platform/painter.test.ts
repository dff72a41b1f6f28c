/*
 * Checks the cutting with a made-up measure of 10 per character, so no canvas is needed.
 */
import { expect, test, vi } from 'vitest'
import { cutText } from './painter'

test('a text is cut to its width, between two characters', () => {
  const measure = (text: string) => [...text].length * 10
  expect(cutText('仓库管理员', 50, measure)).toBe('仓库管理员')
  // Four characters and the ellipsis would take 50, three take 40.
  expect(cutText('仓库管理员', 49, measure)).toBe('仓库管…')
  expect(cutText('👷👷👷', 20, measure)).toBe('👷…')
})

test('a text of any length is cut after a few measurements', () => {
  const measure = vi.fn((text: string) => text.length * 10)
  expect(cutText('长'.repeat(10_000), 500, measure)).toBe(`${'长'.repeat(49)}…`)
  // Halving 10,000 takes about 14 steps.
  expect(measure.mock.calls.length).toBeLessThan(20)
})
