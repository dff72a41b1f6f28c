import { computed, ref, shallowRef, watch } from 'vue'
import type { Gives, NoticeStream } from '@/api'
import { whole } from '@/api/values'
import { core } from '@/services/core'
import { Events, events } from '@/services/events'
import { globalData } from '@/services/global-data'
import { chatIM } from '@/services/chat'
import { useLatest } from './use-latest'

/** The three notice streams. The tab bar's badge includes their unread notices, and both are updated together. */
export function useNotices() {
  const streams = shallowRef<Gives<'dedozoda.message/summary'>>({})
  /** Undefined until the first request has ended. */
  const hasFailed = ref<boolean>()
  const unread = computed(() => Object.values(streams.value).reduce((sum, stream) => sum + whole(stream?.total), 0))
  const state = globalData.chat_config
  const begin = useLatest()

  function setStreams(next: typeof streams.value) {
    streams.value = next
    state.sysMessageCount = unread.value
  }

  async function load() {
    const isLatest = begin()
    const group_id = globalData.userinfo?.group_id
    if (!group_id) {
      hasFailed.value = false
      return void (streams.value = {})
    }
    const fail = (refusal?: { code: number }) => refusal?.code !== 403
    const reply = await core.get({ url: 'dedozoda.message/summary', data: { group_id }, loading: false, fail })
    if (!isLatest()) return
    hasFailed.value = !reply
    if (reply) setStreams(reply.data)
  }

  /** Marks a stream as read when it is opened, without waiting for the service. */
  function clear(stream: NoticeStream) {
    const { total, message } = streams.value[stream] ?? {}
    if (whole(total) <= 0) return
    setStreams({ ...streams.value, [stream]: { message } })
    events.emit(Events.ClearMessageCount, whole(total))
  }

  watch(
    () => state.sysMessageCount,
    (now) => now !== unread.value && load(),
  )
  watch(chatIM.currentIdentity, load)
  return { streams, hasFailed, load, clear }
}
