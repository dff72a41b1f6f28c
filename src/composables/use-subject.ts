import { watch } from 'vue'
import type { Reply } from '@/api'
import { confirm } from '@/platform/dialogs'
import { globalData } from '@/tamsi/global-data'
import { useRecord } from './use-record'
import { useScreen } from './use-screen'

/**
 * What a page is about that others may have shared. It comes at once, and anew for whoever signs in or out. Where there is none the
 * person is told why, and goes back; `ask` passes `fail` on to its request.
 */
export function useSubject<Content>(ask: (fail: (refusal?: Reply) => false) => Promise<Reply<Content> | undefined>) {
  const { back } = useScreen()
  const { record, load } = useRecord(async () => {
    const reply = await ask(fail)
    if (reply && !Object.keys(Object(reply.data)).length) return void fail({ ...reply, msg: reply.msg || '内容不存在' })
    return reply?.data
  })

  function fail(refusal?: Reply): false {
    void confirm({ title: '提示', content: refusal?.msg || '网络错误', showCancel: false }).then(() => record.value || back())
    return false
  }
  watch(() => globalData.userinfo?.token, load, { immediate: true })
  return record
}
