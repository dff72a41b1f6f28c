import { computed, onMounted, onScopeDispose, onUpdated, ref, watch, type WatchSource } from 'vue'

/** Two taps within so many milliseconds are a double tap. */
export const A_DOUBLE_TAP = 400
let tappedAt = -A_DOUBLE_TAP
document.addEventListener('click', () => (tappedAt = performance.now()), { capture: true })

/**
 * Attributes (`v-bind`) that keep a double tap from pressing a button which only its first tap has brought up: whatever has just
 * appeared or changed takes no touches until the double tap would be over. The component's own updates count by themselves; new
 * content in its slot doesn't update it, so `changes` name what that depends on.
 */
export function useSteadyButtons(...changes: WatchSource[]) {
  const isNew = ref(false)
  let timer: ReturnType<typeof setTimeout>
  function settle() {
    const rest = tappedAt + A_DOUBLE_TAP - performance.now()
    if (isNew.value || rest <= 0) return
    isNew.value = true
    timer = setTimeout(() => (isNew.value = false), rest)
  }
  watch(changes, settle, { flush: 'sync' })
  onMounted(settle)
  onUpdated(settle)
  onScopeDispose(() => clearTimeout(timer))
  return computed(() => (isNew.value ? { style: { pointerEvents: 'none' as const } } : {}))
}
