import { afterEach, expect, test, vi } from 'vitest'
import { createApp, h, reactive, type Component } from 'vue'
import { relaunch, SCREEN, top } from '@/platform/screens'
import ChipField from './chip-field.vue'
import ChoiceField from './choice-field.vue'

afterEach(() => void (document.body.textContent = ''))

const levels = [{ id: 1, name: '本科' }]
/** A list of choices that comes at the second time, and what else the screen loads. */
function late(field: Component) {
  relaunch('pages/public/index')
  const others = vi.fn()
  top()!.hooks.pullDown.add(others)
  const items = reactive({
    list: [] as typeof levels,
    hasFailed: true,
    load: () => void Object.assign(items, { list: levels, hasFailed: false }),
  })
  const place = document.createElement('div')
  document.body.append(place, top()!.layer)
  const app = createApp(() => h(field, { label: '学历', modelValue: 0, items })).provide(SCREEN, top()!)
  app.mount(place)
  return others
}
const tap = (text: string) =>
  [...document.querySelectorAll('button')].find((button) => button.textContent?.includes(text))!.click()

test.each([
  ['chips', ChipField, '加载失败，点击重试'],
  ['a picker', ChoiceField, '请选择'],
])('%s ask again for what did not come, and for nothing else', async (_, field, text) => {
  const others = late(field as Component)
  expect(document.body.textContent).not.toContain('本科')
  tap(text)
  await vi.waitFor(() => expect(document.body.textContent).toContain('本科'))
  expect(others).not.toHaveBeenCalled()
})
