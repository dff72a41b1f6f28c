import { useDelay } from './use-delay'

const HOLD = 400

/** For `v-bind`: what happens when a finger rests on something. */
export function useHold(action: () => unknown) {
  const { restart, cancel } = useDelay(action, HOLD)
  return {
    onPointerdown: restart,
    onPointerup: cancel,
    onPointercancel: cancel,
    onPointerleave: cancel,
  }
}
