import { useDelay } from './use-delay'

/** How long a press must last (ms). */
const HOLD = 400

/** Long press: the event handlers for `v-bind`. */
export function useHold(action: () => unknown) {
  const { restart, cancel } = useDelay(action, HOLD)
  return {
    onPointerdown: restart,
    onPointerup: cancel,
    onPointercancel: cancel,
    onPointerleave: cancel,
  }
}
