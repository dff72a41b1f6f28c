import { createApp, nextTick } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { actionSheet, confirm } from './dialogs'
import SystemLayer from './SystemLayer.vue'

const fault = vi.fn<(fault: unknown) => void>()
const root = document.createElement('div')
const app = createApp(SystemLayer)
app.config.errorHandler = fault

beforeEach(() => {
  document.body.append(root)
  app.mount(root)
})
afterEach(() => app.unmount())

test('a second tap on an answer, while its question leaves, does nothing', async () => {
  for (const [asked, selector, answer] of [
    [confirm({ content: '确认接受面试？' }), '.yes', true],
    [actionSheet(['拍照', '从相册选择']), '.sheet button', 0],
  ] as const) {
    await vi.waitFor(() => expect(root.querySelector(selector)).not.toBeNull())
    const button = root.querySelector<HTMLElement>(selector)!
    button.click()
    expect(await asked).toBe(answer)
    await nextTick()
    button.click()
  }
  expect(fault).not.toHaveBeenCalled()
})
