import { ref, shallowRef, watch } from 'vue'
import type { Id } from '@/api'
import { isSameId, whole } from '@/api/values'
import { useDelay } from '@/composables/use-delay'
import { useEvent } from '@/composables/use-event'
import { toast } from '@/platform/dialogs'
import { globalData } from '@/services/global-data'
import { chatIM } from '@/services/chat'
import { normalizeSessionList, type Talk } from './conversation-rows'

interface Deleted {
  session_id?: Id
  session_ids?: Id[]
  receive_user_id?: Id
}

/** The conversations of the signed-in account. */
export function useSessions({ id: me }: { id: Id }) {
  const group_id = chatIM.currentGroupId()
  /** Undefined until the first list has loaded. */
  const sessionList = shallowRef<Talk[]>()
  const hasFailed = ref(false)

  async function request() {
    chatIM.connectSocket()
    await chatIM.requestSessionList({ page: 1, pagesize: 50, group_id })
    hasFailed.value = !sessionList.value
  }
  /** Debounced: several events in a row cause one request. */
  const { restart: refresh } = useDelay(request, 250)

  useEvent('session_list_callback', ({ data, group_id: side = group_id }) => {
    if (side === group_id) sessionList.value = normalizeSessionList(data, group_id, me)
  })
  useEvent('ws_open', () => sessionList.value?.length || request())

  /** If the global unread count differs, messages were read elsewhere: in the chat or on another phone. */
  const unread = () => sessionList.value?.reduce((sum, talk) => sum + talk.unread, 0)
  watch(
    () => globalData.chat_config.chatUnread,
    (now) => now !== unread() && refresh(),
  )

  function drop({ session_id, session_ids, receive_user_id }: Deleted) {
    const ids = (session_ids?.length ? session_ids : [session_id]).map(whole).filter(Boolean)
    const isGone = ({ id, peer }: Talk) => (ids.length ? ids.includes(id) : isSameId(peer.id, receive_user_id))
    sessionList.value = sessionList.value?.filter((talk) => !isGone(talk))
    chatIM.setMessageBadge()
    // The response to a pending request may still contain it.
    refresh()
  }
  useEvent('del_session', drop)

  /** Removes the row at once, and restores it if the service refuses. */
  async function remove(talk: Talk) {
    if (!whole(talk.peer.id) || !talk.id) return toast('删除失败：会话信息不完整')
    const isSame = ({ id }: Talk) => id === talk.id
    const before = sessionList.value ?? []
    const at = before.findIndex(isSame)
    sessionList.value = before.filter((one) => !isSame(one))
    const deleted = await chatIM.deleteSession(talk.peer.id, group_id, talk.id)
    if (deleted) {
      drop(deleted)
      toast('已删除', { type: 'success' })
    } else if (at >= 0 && !sessionList.value.some(isSame)) {
      sessionList.value = [...sessionList.value.slice(0, at), talk, ...sessionList.value.slice(at)]
    }
  }
  return { sessionList, hasFailed, request, refresh, remove }
}
