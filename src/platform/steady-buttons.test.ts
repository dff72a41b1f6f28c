import { createApp, defineComponent, h, nextTick, ref } from 'vue'
import { expect, test, vi } from 'vitest'
import { useSteadyButtons } from './steady-buttons'

test('what a tap brings up takes taps after a moment, however often an impatient finger taps meanwhile', async () => {
  vi.useFakeTimers()
  const name = ref('提交')
  const Buttons = defineComponent(() => {
    const steady = useSteadyButtons()
    return () => h('footer', steady.value, name.value)
  })
  document.body.click()
  const root = document.createElement('div')
  createApp(Buttons).mount(root)
  const isHeld = async (ms: number) => {
    vi.advanceTimersByTime(ms)
    await nextTick()
    return (root.firstChild as HTMLElement).style.pointerEvents === 'none'
  }
  expect(await isHeld(300)).toBe(true)
  document.body.click()
  expect(await isHeld(100)).toBe(false)
  expect(await isHeld(0)).toBe(false)

  document.body.click()
  name.value = '撤回'
  expect(await isHeld(0)).toBe(true)
  expect(await isHeld(400)).toBe(false)
})
