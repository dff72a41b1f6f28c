import { computed, ref, type Ref } from 'vue'
import { toast } from '@/platform/dialogs'
import { setFailure } from '@/platform/failure'
import { settleNewest } from '@/platform/tasks'
import { cdnurl } from '@/services/view'
import { useLatest } from './use-latest'

/**
 * Loads the record that a screen shows. After a failure, `hasFailed` is true if there is no record to show, and `load-failed` offers a
 * retry; `isOld` is true if the previous one is still shown.
 * `ask` resolves to undefined if the request fails, and to null if the record doesn't exist: then `load-failed` shows the text
 * `missing`. Only the newest of several requests counts.
 */
export function useRecord<Content>(ask: () => Promise<Content | null | undefined>, missing = '内容不存在') {
  const record = ref() as Ref<Content | undefined>
  const failed = ref(false)
  const begin = useLatest()
  let newest = Promise.resolve(false)

  /** Resolves to whether the record has been loaded; false also if a newer request has replaced this one, or the screen has closed. */
  const load = (): Promise<boolean> => (newest = request())
  async function request(): Promise<boolean> {
    const isLatest = begin()
    failed.value = false
    const answer = await ask()
    if (!isLatest()) return false
    if (answer === null) {
      setFailure({ reason: missing, picture: cdnurl('miniapp/icon_nothing.png') })
      // The old record stays on the screen, and the tap that has reloaded it has no other effect.
      if (record.value) toast(missing)
    }
    failed.value = !answer
    if (answer) record.value = answer
    return !!answer
  }
  /**
   * Like `load`, for what must not go on with an old record, such as saving or paying: if the screen reloads the record meanwhile,
   * waits for that.
   */
  function renew(): Promise<boolean> {
    void load()
    return settleNewest(() => newest)
  }
  return {
    record,
    hasFailed: computed(() => failed.value && !record.value),
    isOld: computed(() => failed.value && !!record.value),
    load,
    renew,
  }
}
