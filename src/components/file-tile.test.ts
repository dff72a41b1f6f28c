/*
 * Checks that the file extension decides how an attachment is drawn: a picture as an image, other
 * types, in upper case too, as a `SPAN`.
 */
import { expect, test } from 'vitest'
import { createApp } from 'vue'
import FileTile from './file-tile.vue'

test.each([
  ['PDF', 'SPAN'],
  ['docx', 'SPAN'],
  ['png', 'IMG'],
])('an attachment that ends in %s is drawn as %s', (file_ext, element) => {
  const root = document.createElement('div')
  createApp(FileTile, { file: { name: '简历', file_ext, file: `files/a.${file_ext}` } }).mount(root)
  expect(root.firstElementChild!.tagName).toBe(element)
})
