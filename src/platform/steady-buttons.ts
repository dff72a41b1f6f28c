import { computed, onMounted, onScopeDispose, onUpdated, ref, watch, type WatchSource } from 'vue'

/** Two taps within so many milliseconds are a double tap. */
export const A_DOUBLE_TAP = 400
let tappedAt = -A_DOUBLE_TAP
/** The last tap that was heard: when, and in which screen or what lies over it. */
let heard: { at: number; layer: Element | null } | undefined

/** The second of two quick taps does nothing to a screen that the first has opened, nor to what lay below what it has closed. */
function hear(tap: MouseEvent) {
  tappedAt = performance.now()
  const layer = (tap.target as Element).closest('.screen, .van-overlay, [role=dialog], [role=alertdialog]')
  if (tap.detail > 1 && heard && layer !== heard.layer && tappedAt - heard.at < A_DOUBLE_TAP) tap.stopPropagation()
  else heard = { at: tappedAt, layer }
}
document.addEventListener('click', hear, { capture: true })

/**
 * Attributes (`v-bind`) that keep a double tap from pressing a button which only its first tap has brought up: whatever has just
 * appeared or changed takes no touches until the double tap would be over. `changes` take the place of the component's own
 * updates, where these say too much, or nothing of what stands in a slot.
 */
export function useSteadyButtons(...changes: WatchSource[]) {
  const isNew = ref(false)
  let wasNew = false
  let timer: ReturnType<typeof setTimeout>
  function settle() {
    const rest = tappedAt + A_DOUBLE_TAP - performance.now()
    if (rest <= 0) return
    clearTimeout(timer)
    isNew.value = true
    timer = setTimeout(() => (isNew.value = false), rest)
  }
  onMounted(settle)
  if (changes.length) watch(changes, settle, { flush: 'sync' })
  else
    onUpdated(() => {
      // What it changes itself is nothing new: a finger that taps on would wait for ever.
      if (wasNew === isNew.value) settle()
      wasNew = isNew.value
    })
  onScopeDispose(() => clearTimeout(timer))
  return computed(() => (isNew.value ? { style: { pointerEvents: 'none' as const } } : {}))
}
