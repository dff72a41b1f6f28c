/** The messages of one conversation, kept as they are at the service for as long as the chat is open. */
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
import { isForHere, isFromPeer, join, linesOf, renew, type Line } from './log-rules'

/** `answered` hears of each answer, and of whom it says that the other one is. */
export function useHistory(params: Partial<ChatParams>, answered: (peer?: ChatUser | null) => void) {
  const { isInSight } = useScreen()
  /** None until an answer has come. */
  const lines = shallowRef<Line[]>()
  /** Since the last question. */
  let later: Line[] = []
  /** The person may ask again. */
  const isLate = ref(false)
  const { restart: wait, cancel: stopWaiting } = useDelay(() => (isLate.value = true), 10_000)

  function ask(): void {
    const { receive_user_id = '', session_id, group_id, peer_group_id } = params
    if (!isInSight() || (!receive_user_id && !whole(session_id))) return
    later = []
    isLate.value = false
    wait()
    chatIM.get_msg_list(receive_user_id, 1, session_id || 0, text(group_id) || undefined, text(peer_group_id))
  }

  useEvent('msg_list_callback', ({ data, receive_user, asked_user_id }) => {
    if (asked_user_id !== text(params.receive_user_id)) return
    stopWaiting()
    lines.value = renew(join(linesOf(data), later), lines.value)
    answered(receive_user)
  })

  useEvent('new_msg_callback', (message) => {
    const me = globalData.userinfo
    if (!me || !isForHere(message, params, me)) return
    const added = linesOf(chatIM.handle_msg_data(message).data)
    later = join(later, added)
    lines.value = join(lines.value ?? [], added)
    if (isFromPeer(message, params) && isInSight()) markRead()
  })

  /** The service wants the other one's side here. */
  const markRead = (peer = params.receive_user_id) =>
    chatIM.setRead(peer, params.session_id, text(params.peer_group_id) || undefined)

  useEvent('del_chat', ({ id }) => {
    lines.value = lines.value?.filter(({ message }) => !isSameId(message.id, id))
    ask()
  })
  // Whatever was said while nobody listened.
  useEvent('ws_open', ask)
  useEvent('refresh_session', ask)
  useReturn(ask)
  // It may be about an invitation that stands here.
  useEvent(
    'refresh_notice_count',
    () => lines.value?.some(({ message }) => whole(message.type) === MessageType.interview) && ask(),
  )

  /** An invitation was answered here. */
  function settle(answered: ShownMessage, status: InterviewAnswer): void {
    const settled = { ...answered, message_text: { ...answered.message_text, status } }
    lines.value = lines.value?.map((line) => (line.message === answered ? { ...line, message: settled } : line))
  }

  return { lines, isLate, ask, settle, markRead }
}
