/*
 * Mounts the chat input on a detached element and checks what becomes of a text whose sending
 * failed. `open` stands in for a user who types, submits and leaves, with a `send` that reports
 * failure. Unsent texts outlive the component, so the cases share that state through the chat's
 * user id.
 */
import { createApp, nextTick } from 'vue'
import { expect, test } from 'vitest'
import { relaunch, SCREEN, top } from '@/platform/screens'
import { pause } from '@/platform/tasks'
import { events } from '@/services/events'
import ChatWrite from './chat-write.vue'

/**
 * The default `send` resolves to false, so the submitted text returns to the input. `relaunch`
 * must come first, because `top()` supplies the screen to the component.
 */
function open(receive_user_id: number, send = async () => false) {
  relaunch('pages/public/index')
  const root = document.createElement('div')
  const app = createApp(ChatWrite, { params: { receive_user_id }, send }).provide(SCREEN, top()!)
  app.mount(root)
  const field = root.querySelector('input')!
  const type = (text: string) => {
    field.value = text
    field.dispatchEvent(new Event('input'))
  }
  const submit = () => root.querySelector('form')!.dispatchEvent(new Event('submit'))
  return { field, type, submit, leave: () => app.unmount() }
}

test.each([
  ['if it is unchanged', '好', 5, ''],
  ['if more was typed after it', '好 明天见', 5, '明天见'],
  ['but not if it was edited', '好的', 5, '好的'],
  ['but not if it was saved in another chat', '好', 6, '好'],
])(
  'a text whose response was lost, but which was saved, is removed from the input: %s',
  async (_, written, receive_user_id, left) => {
    const { field, type, submit, leave } = open(5)
    type('好')
    submit()
    await pause(5)
    expect(field.value).toBe('好')
    type(written)
    events.emit('saved_unanswered', { receive_user_id, content: '好' })
    await nextTick()
    expect(field.value).toBe(left)
    // Clearing the input keeps this text from being restored in the next case, which opens the
    // same chat.
    type('')
    leave()
  },
)

test('unsent texts are restored when the user returns to the chat', async () => {
  let fail = () => {}
  // The response stays open until `fail` is called, here only after the user has left the chat.
  const before = open(5, () => new Promise((resolve) => (fail = () => resolve(false))))
  before.type('明天见')
  before.submit()
  before.type('带上')
  before.leave()
  fail()
  await pause(5)
  const other = open(6)
  await nextTick()
  expect(other.field.value).toBe('')
  const after = open(5)
  await nextTick()
  expect(after.field.value).toBe('带上 明天见')
})
