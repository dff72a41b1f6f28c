import { useDelay } from './use-delay'

const HOLD = 400

/** For `v-bind`: what happens when a finger rests on something. The phone's own menu for pictures stays away. */
export function useHold(action: () => unknown) {
  const { restart, cancel } = useDelay(action, HOLD)
  return {
    onPointerdown: restart,
    onPointerup: cancel,
    onPointercancel: cancel,
    onPointerleave: cancel,
    onContextmenu: (event: Event) => event.preventDefault(),
  }
}
