import { createApp, nextTick } from 'vue'
import { expect, test } from 'vitest'
import { relaunch, SCREEN, top } from '@/platform/screens'
import { pause } from '@/platform/tasks'
import { events } from '@/services/events'
import ChatWrite from './chat-write.vue'

test.each([
  ['as it came back', '好', 5, ''],
  ['with more behind it', '好 明天见', 5, '明天见'],
  ['as the beginning of something else', '好的', 5, '好的'],
  ['but it was saved for somebody else', '好', 6, '好'],
])('a text that was saved after all leaves the field: %s', async (_, written, receive_user_id, left) => {
  relaunch('pages/public/index')
  const root = document.createElement('div')
  const app = createApp(ChatWrite, { params: { receive_user_id: 5 }, send: async () => false }).provide(SCREEN, top()!)
  app.mount(root)
  const field = root.querySelector('input')!
  const type = (text: string) => {
    field.value = text
    field.dispatchEvent(new Event('input'))
  }
  type('好')
  root.querySelector('form')!.dispatchEvent(new Event('submit'))
  await pause(5)
  expect(field.value).toBe('好')
  type(written)
  events.emit('saved_unanswered', { receive_user_id, content: '好' })
  await nextTick()
  expect(field.value).toBe(left)
  app.unmount()
})
