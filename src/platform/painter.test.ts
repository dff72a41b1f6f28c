import { expect, test } from 'vitest'
import { cutText } from './painter'

test('a line is cut where its place ends, between letters', () => {
  const measure = (text: string) => [...text].length * 10
  expect(cutText('仓库管理员', 50, measure)).toBe('仓库管理员')
  expect(cutText('仓库管理员', 49, measure)).toBe('仓库管…')
  expect(cutText('👷👷👷', 20, measure)).toBe('👷…')
})
