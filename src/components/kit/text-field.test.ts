import { createApp, h, ref, type Component } from 'vue'
import { expect, test } from 'vitest'
import TextField from './text-field.vue'

test.each([
  ['\u202d138 0000-0001\u202c', '13800000001'],
  ['+86 13800000001', '13800000001'],
  ['320801 19900101 123x', '32080119900101123x'],
  ['9132 0800 MA1X 2B3C 4D', '91320800MA1X2B3C4D'],
  ['王小明 13800000001', undefined],
  ['0517-83912260', undefined],
])('of what is pasted, %j, the field takes %s itself', (copied, taken) => {
  const value = ref('')
  const page = document.createElement('div')
  const update = (typed: string) => (value.value = typed)
  createApp(() => h(TextField as Component, { modelValue: value.value, 'onUpdate:modelValue': update })).mount(page)
  const isReplaced = (isComposing: boolean) => {
    const event = new InputEvent('beforeinput', { data: copied, cancelable: true, isComposing })
    page.querySelector('input')!.dispatchEvent(event)
    return event.defaultPrevented
  }
  expect([isReplaced(true), value.value]).toEqual([false, ''])
  expect([isReplaced(false), value.value]).toEqual([!!taken, taken ?? ''])
})
