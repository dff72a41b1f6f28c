/*
 * Checks which inserted texts the field cleans up itself and which it leaves to the browser. An
 * event sent by a script inserts nothing, so the value can only come from the field's own update.
 */
import { createApp, h, ref, type Component } from 'vue'
import { expect, test } from 'vitest'
import TextField from './text-field.vue'

/** Inserts a text at once, as pasting does. Returns the field's value, or undefined if it leaves the text to the browser. */
function insert(data: string, { type = 'text', isComposing = false, grouped = false } = {}) {
  const value = ref('')
  const page = document.createElement('div')
  const update = (typed: string) => (value.value = typed)
  createApp(() => h(TextField as Component, { type, grouped, modelValue: value.value, 'onUpdate:modelValue': update })).mount(
    page,
  )
  // Without `cancelable`, `preventDefault` would have no effect and `defaultPrevented` would stay
  // false.
  const event = new InputEvent('beforeinput', { data, isComposing, cancelable: true })
  page.querySelector('input')!.dispatchEvent(event)
  return event.defaultPrevented ? value.value : undefined
}

// The first text is wrapped in invisible direction marks, which must go along with the blanks and
// the hyphen. A text with a name in it and a landline number stay as they are.
test.each([
  ['\u202d138 0000-0001\u202c', '13800000001'],
  ['+86 13800000001', '13800000001'],
  ['320801 19900101 123x', '32080119900101123x'],
  ['9132 0800 MA1X 2B3C 4D', '91320800MA1X2B3C4D'],
  ['王小明 13800000001', undefined],
  ['0517-83912260', undefined],
])('of the pasted text %j the field takes %s; undefined leaves it to the browser', (copied, taken) =>
  expect(insert(copied)).toBe(taken),
)

// A lone blank is taken as an empty text, so nothing is inserted; a single digit needs no cleaning
// and is left to the browser.
test.each([
  [' ', ''],
  ['19900101 12', '1990010112'],
  ['1', undefined],
  ['6217 0012 1002 4456 217', '6217001210024456217'],
])('a number typed in groups: %j is taken as %j', (typed, taken) => expect(insert(typed, { grouped: true })).toBe(taken))

test.each([{ type: 'email' }, { isComposing: true }])('a pasted number is left to the browser with %o', (how) =>
  expect(insert('13800000001', how)).toBeUndefined(),
)
