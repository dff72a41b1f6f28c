import { onScopeDispose } from 'vue'

/** Runs `action` once `ms` have passed since the last restart, unless the screen or component has been closed. */
export function useDelay(action: () => unknown, ms: number) {
  let timer: ReturnType<typeof setTimeout>
  const cancel = () => clearTimeout(timer)
  onScopeDispose(cancel)
  function restart() {
    cancel()
    timer = setTimeout(action, ms)
  }
  return { restart, cancel }
}
