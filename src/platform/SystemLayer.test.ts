/*
 * Mounts the layer in a fresh app for each test and drives it through calls to the dialogs module,
 * whose results appear in the shared root. Errors that Vue catches go to one mock, which shows
 * whether a tap caused any.
 */
import { createApp, nextTick, type App } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { actionSheet, confirm, previewImage } from './dialogs'
import { handleKeys } from './taps'
import './PicturePreview.vue'
import SystemLayer from './SystemLayer.vue'

const onError = vi.fn<(error: unknown) => void>()
const root = document.createElement('div')
let app: App

beforeEach(() => {
  app = createApp(SystemLayer)
  app.config.errorHandler = onError
  document.body.append(root)
  app.mount(root)
})
afterEach(() => app.unmount())

test('a second tap on an answer does nothing while the dialog fades out', async () => {
  for (const [asked, selector, answer] of [
    [confirm({ content: '确认接受面试？' }), '.yes', true],
    [actionSheet(['拍照', '从相册选择']), '.sheet button', 0],
  ] as const) {
    await expect.poll(() => root.querySelector(selector)).not.toBeNull()
    // Kept in a variable, because the second tap must hit this same element after the answer has
    // settled the dialog.
    const button = root.querySelector<HTMLElement>(selector)!
    button.click()
    expect(await asked).toBe(answer)
    await nextTick()
    button.click()
  }
  expect(onError).not.toHaveBeenCalled()
})

test('Escape closes the picture preview, and restores the focus', async () => {
  handleKeys()
  // Only an element in the document can take the focus, which must be back here at the end.
  const opener = document.body.appendChild(document.createElement('button'))
  opener.focus()
  previewImage(['/a.png'])
  const viewer = () => root.querySelector<HTMLElement>('[tabindex="-1"]')
  await expect.poll(() => viewer()?.matches(':focus')).toBe(true)
  viewer()!.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }))
  await nextTick()
  expect(viewer()).toBeNull()
  expect(document.activeElement).toBe(opener)
})
