import { ref, watch, type Ref } from 'vue'
import { todayDate } from '@/records/dates'
import { useScreen } from './use-screen'

/** Today's date, also on a screen that stays open past midnight, when it counts as shown anew. */
export function useToday(): Readonly<Ref<string>> {
  const today = ref(todayDate())
  useScreen().onShow(() => (today.value = todayDate()))
  return today
}

/** The day, month or year that a screen shows, by the length of its date: the present one, until the person turns to another. */
export function usePresent(length: 4 | 7 | 10 = 10): Ref<string> {
  const today = useToday()
  const shown = ref(today.value.slice(0, length))
  watch(today, (now, before) => {
    if (shown.value === before.slice(0, length)) shown.value = now.slice(0, length)
  })
  return shown
}
