/*
 * Keeps track of where the phone is and turns that into what the punch screen shows. A repeating
 * lookup stores the position, from which the distance, the verdict and the address are computed
 * along with the rule. A punch asks for the position through the same object and starts a lookup
 * of its own only if none is known.
 */
import { computed, reactive, ref, shallowRef, watch, type Ref } from 'vue'
import type { AttendanceRule } from '@/api'
import { isOn } from '@/api/values'
import { useDelay } from '@/composables/use-delay'
import { useScreen } from '@/composables/use-screen'
import { loading } from '@/platform/dialogs'
import type { Position } from '@/platform/position'
import { calcDistance, distanceText, rangeOf } from '@/records/attendance'
import { core } from '@/services/core'

const INTERVAL = 5000

/**
 * The phone's position, and whether the rule allows clocking in there. If the rule has a geofence, the position is updated while
 * the screen is visible.
 */
export function usePunchPlace(rule: Ref<AttendanceRule | undefined>) {
  const { isInSight, onHide, onShow } = useScreen()
  const hasFence = computed(() => isOn(rule.value?.need_gps))
  const mayBeElsewhere = computed(() => isOn(rule.value?.allow_field_attendance))

  const position = shallowRef<Position>()
  const isLooking = ref(false)
  const hasFailed = ref(false)
  const { restart: lookAgain, cancel: stop } = useDelay(look, INTERVAL)
  async function look() {
    // The next round is scheduled before anything else, so the cycle survives an early return, and
    // hiding the screen during a slow lookup still cancels it.
    lookAgain()
    // A lookup that takes longer than the interval is not joined by a second one.
    if (!hasFence.value || isLooking.value) return
    isLooking.value = true
    const found = await core.getLatLng()
    isLooking.value = false
    hasFailed.value = !found
    // A failed lookup keeps the last position, but the failure flag hides the verdict and distance
    // until one succeeds.
    if (found) position.value = found
  }
  onShow(look)
  onHide(stop)
  // The rule may arrive after the screen is shown. Looking at once spares the user a wait of up to
  // one interval.
  watch(hasFence, () => isInSight() && look())

  /** The known position for a punch, or else a new one. */
  async function find(): Promise<Position | undefined> {
    if (position.value) return position.value
    const found = await loading.during('定位中...', () => core.getLatLng())
    // The repeating lookup may have stored a position during the wait; that one is kept, while the
    // caller gets the one found here.
    if (found && !position.value) {
      position.value = found
      hasFailed.value = false
    }
    return found
  }

  const distance = computed(() => position.value && rule.value && calcDistance(position.value, rule.value))
  // A distance exists only if there is a rule, so the assertion holds. Standing exactly at the
  // limit counts as near.
  const isNear = computed(() => (distance.value === undefined ? undefined : distance.value <= rangeOf(rule.value!)))
  const address = computed(() => {
    // An empty address makes room for the note.
    if (!position.value || !rule.value?.gps_address) return ''
    const { latitude, longitude } = position.value
    return isNear.value ? rule.value.gps_address : `当前位置 (${latitude.toFixed(4)}, ${longitude.toFixed(4)})`
  })
  // Refs are unwrapped here, so callers read the fields without `.value`; destructuring them would
  // lose the updates.
  return reactive({
    hasFence,
    mayBeElsewhere,
    /** Undefined while the position is unknown. */
    isWithin: computed(() => (hasFailed.value ? undefined : isNear.value)),
    distance: computed(() => (hasFailed.value ? '' : distanceText(distance.value))),
    address,
    /** Shown if there is no address. */
    note: computed(() => (isLooking.value && !position.value ? '定位中...' : hasFailed.value ? '定位失败，请检查权限' : '')),
    find,
    // Makes the next punch look up a new position instead of reusing this one.
    forget: () => void (position.value = undefined),
  })
}
export type PunchPlace = ReturnType<typeof usePunchPlace>
