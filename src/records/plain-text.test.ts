/*
 * Runs `toPlainText` on tags, entities, whitespace and missing input, and on texts at and beyond
 * the limit; 0 means no limit.
 */
import { expect, test } from 'vitest'
import { toPlainText } from './plain-text'

test.each([
  ['<p>A&amp;B&nbsp; C</p>\n<br>', 0, 'A&B C'],
  ['&lt;b&gt;', 0, '<b>'],
  ['x'.repeat(72), 72, 'x'.repeat(72)],
  ['x'.repeat(80), 72, `${'x'.repeat(72)}...`],
  [undefined, 72, ''],
])('%s with the limit %i becomes "%s"', (html, limit, plain) => expect(toPlainText(html, limit)).toBe(plain))
