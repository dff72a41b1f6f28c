/*
 * Checks which buttons show a spinner while a submit is running. The buttons of a group share one
 * `busy`, so that value alone can't tell which of them was tapped. The submits stay pending until
 * the test resolves them, which lets it look at the state in between.
 */
import { createApp, h, nextTick } from 'vue'
import { expect, test } from 'vitest'
import { useSubmit } from '@/composables/use-submit'
import SendButton from './send-button.vue'

test('of several buttons that are busy together, only the tapped one shows a spinner', async () => {
  const list = document.createElement('div')
  let answer = () => {}
  // Each submit stores its own `resolve` in `answer`, so calling `answer` ends the latest one.
  const { busy, submit } = useSubmit(() => new Promise<void>((resolve) => (answer = resolve)))
  createApp(() => [1, 2, 3].map(() => h(SendButton, { busy: busy.value, onClick: () => submit() }))).mount(list)
  const turning = () => [...list.querySelectorAll('button')].map((button) => !!button.querySelector('.spinner'))

  list.querySelectorAll('button')[1]!.click()
  await nextTick()
  expect(turning()).toEqual([false, true, false])
  answer()
  // Lets the promise callbacks run and the buttons be drawn again before they are counted.
  await new Promise((resolve) => setTimeout(resolve))
  expect(turning()).toEqual([false, false, false])

  // A submit that no tap has started shows the spinner on all of them.
  void submit()
  await nextTick()
  expect(turning()).toEqual([true, true, true])
})

test('a tap in another group of buttons starts no other spinner in the first group', async () => {
  const list = document.createElement('div')
  const answers: (() => void)[] = []
  const groups = [1, 2].map(() => useSubmit(() => new Promise<void>((resolve) => answers.push(resolve))))
  // The buttons alternate between the groups: invite, refuse, invite, refuse. Tapping the first
  // two makes both groups busy, yet the last two must not turn.
  const rows = () =>
    [1, 2].flatMap(() => groups.map(({ busy, submit }) => h(SendButton, { busy: busy.value, onClick: () => submit() })))
  createApp(rows).mount(list)
  const turning = () => [...list.querySelectorAll('button')].map((button) => !!button.querySelector('.spinner'))

  const [invite, refuse] = list.querySelectorAll('button')
  invite!.click()
  refuse!.click()
  await nextTick()
  expect(turning()).toEqual([true, true, false, false])
  // The refusal was submitted second, so index 1 ends it while the invitation goes on.
  answers[1]!()
  await new Promise((resolve) => setTimeout(resolve))
  expect(turning()).toEqual([true, false, false, false])
})
