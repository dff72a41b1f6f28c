import { computed, ref } from 'vue'
import type { Id } from '@/api'
import { byId, isOn, listOf, text } from '@/api/values'
import { core } from '@/services/core'
import { useRecord } from './use-record'
import { useScreen } from './use-screen'

/**
 * The account's invoice titles, loaded each time the screen is shown. The default title is selected at first; the user's own choice
 * stays until titles are added or removed.
 */
export function useInvoiceTitles() {
  const {
    record: titles,
    hasFailed,
    load: ask,
  } = useRecord(async () => {
    const reply = await core.get({ url: 'dedozoda.invoice/title_lists', loading: false })
    return reply && listOf(reply.data.list)
  })
  const chosen = ref<Id>(0)
  const title = computed(() => byId(titles.value, chosen.value))
  const ids = () => titles.value?.map(({ id }) => text(id)).join()

  async function load() {
    const known = ids()
    if (!(await ask()) || ids() === known) return
    const usual = titles.value!.find(({ is_default }) => isOn(is_default)) ?? titles.value![0]
    chosen.value = usual?.id ?? 0
  }
  useScreen().onShow(load)
  return { titles, hasFailed, load, chosen, title }
}
