/*
 * Mounts the fields for choosing from a list on a real screen and taps them as a user would. The
 * options come either as a plain array or as an object with `list`, `hasFailed` and `load`, and
 * the tests cover both forms.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { createApp, h, nextTick, reactive, type Component } from 'vue'
import { relaunch, SCREEN, top } from '@/platform/screens'
import ChipField from './chip-field.vue'
import ChipRow from './chip-row.vue'
import ChoiceField from './choice-field.vue'

// Texts and buttons are looked up in the whole document, so one left by an earlier test would be
// found first.
afterEach(() => void (document.body.textContent = ''))

const levels = [{ id: 1, name: '本科' }]
function mount(field: unknown, props: object) {
  relaunch('pages/public/index')
  const place = document.createElement('div')
  // The screen's layer has to be in the document, too, or the queries would miss what a field
  // opens there.
  document.body.append(place, top()!.layer)
  const app = createApp(() => h(field as Component, props)).provide(SCREEN, top()!)
  app.mount(place)
}
/** Mounts a field whose options fail to load at first, and come at the second try. Returns a mock of the screen's own reload. */
function late(field: unknown) {
  const others = vi.fn()
  const items = reactive({
    list: [] as typeof levels,
    hasFailed: true,
    // Writes to the reactive object itself, so the mounted field sees the new list without being
    // mounted again.
    load: () => void Object.assign(items, { list: levels, hasFailed: false }),
  })
  mount(field, { label: '学历', modelValue: 0, items })
  // A field that retried by refreshing the whole screen would call this mock.
  top()!.hooks.pullDown.add(others)
  return others
}
const tap = (text: string) =>
  [...document.querySelectorAll('button')].find((button) => button.textContent?.includes(text))!.click()

test.each([
  ['chips', ChipField, '加载失败，点击重试'],
  ['a picker', ChoiceField, '请选择'],
])('%s: a tap loads the options again that have failed to load, and nothing else', async (_, field, text) => {
  const others = late(field)
  expect(document.body.textContent).not.toContain('本科')
  tap(text)
  await expect.poll(() => document.body.textContent).toContain('本科')
  expect(others).not.toHaveBeenCalled()
})

// The value 0 matches no option, so none is marked, though the list still opens with its single
// entry.
test.each([
  [0, []],
  [1, ['本科']],
])('with the value %s, %j is shown as chosen; a tap on the error message opens the options, too', async (modelValue, marked) => {
  mount(ChoiceField, { label: '学历', modelValue, items: levels, refusal: { text: '请选择学历' } })
  document.querySelector<HTMLElement>('.hint')!.click()
  await nextTick()
  expect(document.querySelectorAll('[role=option]')).toHaveLength(1)
  expect([...document.querySelectorAll('[aria-selected=true]')].map((option) => option.textContent.trim())).toEqual(marked)
})

test('a tap on the selected chip emits its value again, so that its list can be reloaded', () => {
  const choose = vi.fn()
  // The chip is already selected with the value 1, so a row that emitted only changes would stay
  // silent here.
  mount(ChipRow, { modelValue: 1, items: levels, 'onUpdate:modelValue': choose })
  tap('本科')
  expect(choose).toHaveBeenCalledWith(1)
})
