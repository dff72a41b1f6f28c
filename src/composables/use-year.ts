import { computed, ref } from 'vue'
import { todayDate, shiftDate } from '@/records/dates'
import { rowsIn } from '@/services/util/paging'
import { useShownPeriod } from './use-today'

/**
 * The year that a list shows: the current one until the user chooses another. Last year is shown as long as only that has records:
 * in January, the wages of December are still being paid.
 */
export function useYear<Page extends { data: unknown }>(ask: (year: string, page: number) => Promise<Page | undefined>) {
  const first = useShownPeriod(4)
  const chosen = ref<string>()
  const year = computed({ get: () => chosen.value ?? first.value, set: (year) => (chosen.value = year) })

  const isEmpty = ({ data }: Page) => !rowsIn(data).length
  async function load(page = 1, shown = year.value) {
    const reply = await ask(shown, page)
    const present = todayDate().slice(0, 4)
    const isLast = shown < present
    if (page === 1 && !chosen.value && reply && (isLast || isEmpty(reply))) {
      const other = isLast ? present : shiftDate(present, -1)
      const found = await ask(other, page)
      if (found && !isEmpty(found)) first.value = other
    }
    return reply
  }
  return { year, load }
}
