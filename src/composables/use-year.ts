import { computed, ref } from 'vue'
import { todayDate, turnDate } from '@/records/dates'
import { rowsIn } from '@/services/util/paging'
import { usePresent } from './use-today'

/**
 * The year that a list shows: the one that the person chooses, and before that this one, or the last while only that has
 * something. December's wages are dealt with in January.
 */
export function useYear<Page extends { data: unknown }>(ask: (year: string, page: number) => Promise<Page | undefined>) {
  const first = usePresent(4)
  const chosen = ref<string>()
  const year = computed({ get: () => chosen.value ?? first.value, set: (year) => (chosen.value = year) })

  const isEmpty = ({ data }: Page) => !rowsIn(data).length
  async function load(page = 1, shown = year.value) {
    const reply = await ask(shown, page)
    if (page === 1 && !chosen.value && reply && isEmpty(reply)) {
      const lastYear = turnDate(todayDate().slice(0, 4), -1)
      const before = await ask(lastYear, page)
      if (before && !isEmpty(before)) first.value = lastYear
    }
    return reply
  }
  return { year, load }
}
