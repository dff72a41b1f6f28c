import { computed, ref, type Ref } from 'vue'
import { tellFailure } from '@/platform/failure'
import { cdnurl } from '@/services/view'
import { useLatest } from './use-latest'

/**
 * What a screen shows once it has come; `hasFailed` while there is nothing to show for `load-failed` to ask again, `isOld` while
 * what shows could not be loaded once more.
 * `ask` resolves to nothing when no answer came, and to null where there is no such record: then `load-failed` says what is `missing`.
 * Of several requests the newest counts, and a failed one leaves the record as it is.
 */
export function useRecord<Content>(ask: () => Promise<Content | null | undefined>, missing = '内容不存在') {
  const record = ref() as Ref<Content | undefined>
  const failed = ref(false)
  const begin = useLatest()

  /** Resolves to whether the record has come. */
  async function load(): Promise<boolean> {
    const isLatest = begin()
    failed.value = false
    const answer = await ask()
    if (!isLatest()) return false
    if (answer === null) tellFailure({ reason: missing, picture: cdnurl('miniapp/icon_nothing.png') })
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
