import { computed, onMounted, onUpdated, ref } from 'vue'
import { useDelay } from './use-delay'

const A_DOUBLE_TAP = 400
/** When such a button was last tapped, on whichever screen. */
let tappedAt = 0

/**
 * For buttons that may give way to others, with `v-bind` on what they stand in: the second of two quick taps is for the button that
 * was there at the first, and not for the one that has taken its place.
 */
export function useSteadyButtons() {
  const isNew = ref(false)
  const { restart } = useDelay(() => (isNew.value = false), A_DOUBLE_TAP)
  function settle() {
    if (isNew.value || performance.now() - tappedAt > A_DOUBLE_TAP) return
    isNew.value = true
    restart()
  }
  onMounted(settle)
  onUpdated(settle)
  return computed(() => ({
    style: isNew.value ? { pointerEvents: 'none' as const } : undefined,
    onClickCapture: () => void (tappedAt = performance.now()),
  }))
}
