/*
 * Replays a race between deleting a conversation and a list response that still contains it. The
 * chat service is mocked, so lists arrive only through the event that the composable listens to.
 */
import { effectScope } from 'vue'
import { expect, test, vi } from 'vitest'
import type { Conversation } from '@/api'
import { chatIM } from '@/services/chat'
import { events } from '@/services/events'
import { globalData } from '@/services/global-data'
import { useSessions } from './use-sessions'

test('a deleted conversation does not come back with the response to an earlier request', async () => {
  vi.useFakeTimers()
  globalData.userinfo = { token: 'a', id: 1, group_id: 1, mobile: '', nickname: '' }
  const talk = (id: number) => ({ id, send_user_id: 1, receive_user_id: id }) as Conversation
  const answer = (...ids: number[]) => events.emit('session_list_callback', { data: ids.map(talk) })
  vi.spyOn(chatIM, 'connectSocket').mockReturnValue(false)
  vi.spyOn(chatIM, 'setMessageBadge').mockReturnValue()
  // Requests made after the deletion get a list without conversation 3.
  vi.spyOn(chatIM, 'requestSessionList').mockImplementation(async () => answer(2))
  vi.spyOn(chatIM, 'deleteSession').mockResolvedValue({ session_id: 3, session_ids: [3], receive_user_id: 3, group_id: 1 })
  const scope = effectScope()
  const { sessionList, remove } = scope.run(() => useSessions({ id: 1 }))!
  answer(2, 3)
  await remove(sessionList.value!.find(({ id }) => id === 3)!)
  // The late response brings 3 back for a moment. The deletion has already scheduled a refresh
  // after 250 ms, whose answer removes it again.
  answer(2, 3)
  await vi.advanceTimersByTimeAsync(1000)
  expect(sessionList.value!.map(({ id }) => id)).toEqual([2])
  scope.stop()
  vi.useRealTimers()
})
