import { createApp, nextTick } from 'vue'
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { actionSheet, confirm } from './dialogs'
import SystemLayer from './SystemLayer.vue'

const fault = vi.fn<(fault: unknown) => void>()
const root = document.createElement('div')
const app = createApp(SystemLayer)
app.config.errorHandler = fault

beforeAll(() => {
  document.body.append(root)
  app.mount(root)
})
afterAll(() => app.unmount())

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

test('the second of two quick taps on what opens a question does not answer it', async () => {
  const yes = () => root.querySelector<HTMLElement>('.yes')
  document.elementFromPoint = yes
  dispatchEvent(new Event('pointerdown'))
  const asked = confirm({ content: '确定执行结算？' })
  await vi.waitFor(() => expect(yes()?.style.pointerEvents).toBe('none'))
  await vi.waitFor(() => expect(yes()!.style.pointerEvents).toBe(''))
  yes()!.click()
  expect(await asked).toBe(true)
})
