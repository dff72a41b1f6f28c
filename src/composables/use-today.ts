import { ref, watch, type Ref } from 'vue'
import { todayDate } from '@/records/dates'
import { useScreen } from './use-screen'

/** Today's date. It is updated by the screen's show hooks, which also run at midnight. */
export function useToday(): Readonly<Ref<string>> {
  const today = ref(todayDate())
  useScreen().onShow(() => (today.value = todayDate()))
  return today
}

/**
 * The day, month or year that a screen shows, depending on the length of the date string. It follows the current date until the user
 * selects another.
 */
export function useShownPeriod(length: 4 | 7 | 10 = 10): Ref<string> {
  const today = useToday()
  const shown = ref(today.value.slice(0, length))
  watch(today, (now, before) => {
    if (shown.value === before.slice(0, length)) shown.value = now.slice(0, length)
  })
  return shown
}
