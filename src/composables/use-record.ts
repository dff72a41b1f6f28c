import { computed, ref, type Ref } from 'vue'
import { setFailure } from '@/platform/failure'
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

  /** Resolves to whether the record has been loaded. */
  async function load(): Promise<boolean> {
    const isLatest = begin()
    failed.value = false
    const answer = await ask()
    if (!isLatest()) return false
    if (answer === null) setFailure({ reason: missing, picture: cdnurl('miniapp/icon_nothing.png') })
    failed.value = !answer
    if (answer) record.value = answer
    return !!answer
  }
  return {
    record,
    hasFailed: computed(() => failed.value && !record.value),
    isOld: computed(() => failed.value && !!record.value),
    load,
  }
}
