import { watch } from 'vue'
import type { Reply } from '@/api'
import { answerWith } from '@/api/values'
import { tell } from '@/platform/dialogs'
import { globalData } from '@/services/global-data'
import { useRecord } from './use-record'
import { useReturn } from './use-return'
import { useScreen } from './use-screen'

/**
 * Loads the record of a page that can be opened from a shared link, such as a job or a company. It is loaded again after a login or
 * logout, because the answer depends on who asks. Where there is no such record, whole or under its `name`, a dialog gives the
 * reason and the screen closes; for that, `ask` passes `fail` on to its request. While it `refuses` something to somebody, who may
 * have been verified since, it is also loaded when they come back.
 */
export function useSubject<Data, Name extends PropertyKey = never>(
  ask: (fail: (refusal?: Reply) => false) => Promise<Reply<Data> | undefined>,
  name?: Name,
  refuses = () => false,
) {
  const { back, isInSight } = useScreen()
  const { record, hasFailed, load } = useRecord(async () => {
    const reply = await ask(fail)
    const found = answerWith(reply, name)
    if (found === null) fail({ ...reply!, msg: reply!.msg || '内容不存在' })
    return found ?? undefined
  })

  /** Whoever has moved on is not disturbed; it is asked for again when they come back. */
  let isUntold = false
  function fail(refusal?: Reply): false {
    isUntold = !isInSight()
    if (!isUntold) void tell(refusal?.msg || '网络错误').then(() => record.value || back())
    return false
  }
  watch(() => globalData.userinfo?.token, load, { immediate: true })
  useReturn(() => (record.value ? refuses() : isUntold && hasFailed.value) && load())
  return record
}
