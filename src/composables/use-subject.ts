import { watch } from 'vue'
import type { Reply } from '@/api'
import { answerWith } from '@/api/values'
import { tell, toast } from '@/platform/dialogs'
import { globalData } from '@/services/global-data'
import { useEvent } from './use-event'
import { useRecord } from './use-record'
import { useReturn } from './use-return'
import { useScreen } from './use-screen'

/**
 * Loads the record of a page that can be opened from a shared link, such as a job or a company. It reloads after a login or logout,
 * because the response depends on the user. If there is no record in the response, or in its field `name`, a dialog gives the reason
 * and the screen closes; for that, `ask` must pass `fail` on to its request. While `refuses` returns true, it also reloads
 * when the user returns to the screen or gets a notice: they may have been verified in the meantime.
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

  /** The request has failed while another screen was on top: there was no dialog, and it is repeated when the user comes back. */
  let isUntold = false
  function fail(refusal?: Reply): false {
    isUntold = !isInSight()
    if (isUntold) return false
    const reason = refusal?.msg || '网络错误'
    // The page may have reloaded by itself. As long as there is a record to show, the user can go on with it.
    if (record.value) toast(reason)
    else void tell(reason).then(() => record.value || back())
    return false
  }
  watch(() => globalData.userinfo?.token, load, { immediate: true })
  useReturn(() => (record.value ? refuses() : isUntold && hasFailed.value) && load())
  useEvent('refresh_notice_count', () => void (record.value && refuses() && load()))
  return record
}
