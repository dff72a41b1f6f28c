/*
 * Checks that the unread notices and the total on the tab bar change together after a load, a
 * clear, a refusal and an outside change; each step builds on the state before it.
 */
import { effectScope } from 'vue'
import { expect, test, vi } from 'vitest'
import type { Userinfo } from '@/api'
import { notice } from '@/platform/dialogs'
import { Events, events } from '@/services/events'
import { globalData } from '@/services/global-data'
import { useNotices } from './use-notices'

const state = globalData.chat_config
const summary = (personal: number, activity: string) => ({ personal: { total: personal }, activity: { total: activity } })

test('the unread notices of the streams always match the number on the tab bar', async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  let answer: object = { code: 1, data: summary(7, '2') }
  vi.stubGlobal('fetch', async () => Response.json(answer))
  globalData.userinfo = { token: 'a', id: 1, group_id: 1 } as Userinfo
  state.chatUnread = 1
  const { hasFailed, load, clear } = effectScope().run(useNotices)!
  await load()
  // 7 + 2 notices and 1 unread chat message.
  expect(state.messageCount).toBe(10)

  const cleared = vi.fn()
  events.on(Events.ClearMessageCount, cleared)
  clear('personal')
  clear('personal')
  // The second `clear` finds no total, so the event is sent once, with 7.
  expect([cleared.mock.calls, state.sysMessageCount, state.messageCount]).toEqual([[[7]], 2, 3])

  answer = { code: 403, msg: '无权限', data: null }
  await load()
  expect([hasFailed.value, notice.value, state.sysMessageCount]).toEqual([true, undefined, 2])

  // A notice was read on another phone.
  answer = { code: 1, data: summary(0, '1') }
  // 1 differs from the 2 known notices, so the watcher loads again: 0 + 1 notices and 1 chat
  // message give 2.
  state.sysMessageCount = 1
  await expect.poll(() => state.messageCount).toBe(2)
})
