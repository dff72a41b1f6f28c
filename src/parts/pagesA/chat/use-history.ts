/** The messages of one conversation, kept in sync with the service while the chat is open. */
import { ref, shallowRef } from 'vue'
import type { ChatUser } from '@/api'
import { isSameId, text, whole } from '@/api/values'
import { useDelay } from '@/composables/use-delay'
import { useEvent } from '@/composables/use-event'
import { useReturn } from '@/composables/use-return'
import { useScreen } from '@/composables/use-screen'
import type { ChatParams } from '@/records/chat-params'
import { MessageType } from '@/records/codes/chat'
import { type InterviewAnswer } from '@/records/codes/hiring'
import { globalData } from '@/services/global-data'
import { chatIM } from '@/services/chat'
import type { ShownMessage } from '@/services/chat/history'
import { belongsToChat, isFromPeer, appendNew, linesOf, reuseLines, type Line } from './log-rules'

/** `answered` is called after each response, with the other party's record. */
export function useHistory(params: Partial<ChatParams>, answered: (peer?: ChatUser | null) => void) {
  const { isInSight } = useScreen()
  /** Undefined until the first response or new message. */
  const lines = shallowRef<Line[]>()
  /** Messages that have arrived since the last request. */
  let newSinceRequest: Line[] = []
  /** There is no response after ten seconds, so the screen offers a retry. */
  const isLate = ref(false)
  const { restart: wait, cancel: stopWaiting } = useDelay(() => (isLate.value = true), 10_000)

  function ask(): void {
    const { receive_user_id = '', session_id, group_id, peer_group_id } = params
    if (!isInSight() || (!receive_user_id && !whole(session_id))) return
    newSinceRequest = []
    isLate.value = false
    wait()
    chatIM.get_msg_list(receive_user_id, 1, session_id || 0, text(group_id) || undefined, text(peer_group_id))
  }

  useEvent('msg_list_callback', ({ data, receive_user, asked_user_id }) => {
    if (asked_user_id !== text(params.receive_user_id)) return
    stopWaiting()
    lines.value = reuseLines(appendNew(linesOf(data), newSinceRequest), lines.value)
    answered(receive_user)
  })

  useEvent('new_msg_callback', (message) => {
    const me = globalData.userinfo
    if (!me || !belongsToChat(message, params, me)) return
    const added = linesOf(chatIM.handle_msg_data(message).data)
    newSinceRequest = appendNew(newSinceRequest, added)
    lines.value = appendNew(lines.value ?? [], added)
    if (isFromPeer(message, params) && isInSight()) markRead()
  })

  /** Here the service expects the other party's account type, not the user's. */
  const markRead = (peer = params.receive_user_id) =>
    chatIM.setRead(peer, params.session_id, text(params.peer_group_id) || undefined)

  useEvent('del_chat', ({ id }) => {
    lines.value = lines.value?.filter(({ message }) => !isSameId(message.id, id))
    ask()
  })
  // Messages may have been missed while the app was offline or showed another screen.
  useEvent('ws_open', ask)
  useEvent('refresh_session', ask)
  useReturn(ask)
  // The notice may be about an invitation that this chat shows.
  useEvent(
    'refresh_notice_count',
    () => lines.value?.some(({ message }) => whole(message.type) === MessageType.interview) && ask(),
  )

  /** Updates the card of an invitation that the user has just answered. */
  function settle(answered: ShownMessage, status: InterviewAnswer): void {
    const settled = { ...answered, message_text: { ...answered.message_text, status } }
    lines.value = lines.value?.map((line) => (line.message === answered ? { ...line, message: settled } : line))
  }

  return { lines, isLate, ask, settle, markRead }
}
