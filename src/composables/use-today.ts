import { ref, type Ref } from 'vue'
import { todayDate } from '@/records/dates'
import { useDelay } from './use-delay'

const EVERY = 10_000

/** Today's date, also on a screen that stays open past midnight. */
export function useToday(): Readonly<Ref<string>> {
  const today = ref(todayDate())
  const { restart } = useDelay(() => {
    today.value = todayDate()
    restart()
  }, EVERY)
  restart()
  return today
}
