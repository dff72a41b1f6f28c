import { computed, reactive, ref, shallowRef, watch, type Ref } from 'vue'
import type { AttendanceRule } from '@/api'
import { isOn } from '@/api/values'
import { useDelay } from '@/composables/use-delay'
import { useScreen } from '@/composables/use-screen'
import { loading } from '@/platform/dialogs'
import type { Position } from '@/platform/position'
import { calcDistance, distanceText, rangeOf } from '@/records/attendance'
import { core } from '@/services/core'

const EVERY = 5000

/** Where the phone is, and whether the rule lets one clock in there. Where it matters, it is followed while the screen is in sight. */
export function usePunchPlace(rule: Ref<AttendanceRule | undefined>) {
  const { isInSight, onHide, onShow } = useScreen()
  const hasFence = computed(() => isOn(rule.value?.need_gps))
  const mayBeElsewhere = computed(() => isOn(rule.value?.allow_field_attendance))

  const fix = shallowRef<Position>()
  const isLooking = ref(false)
  const hasFailed = ref(false)
  const { restart: lookAgain, cancel: stop } = useDelay(look, EVERY)
  async function look() {
    lookAgain()
    if (!hasFence.value || isLooking.value) return
    isLooking.value = true
    const found = await core.getLatLng()
    isLooking.value = false
    hasFailed.value = !found
    if (found) fix.value = found
  }
  onShow(look)
  onHide(stop)
  watch(hasFence, () => isInSight() && look())

  /** The place that is known, or else is looked up for a punch. */
  async function find(): Promise<Position | undefined> {
    if (fix.value) return fix.value
    const found = await loading.during('定位中...', () => core.getLatLng())
    if (found && !fix.value) {
      fix.value = found
      hasFailed.value = false
    }
    return found
  }

  const distance = computed(() => fix.value && rule.value && calcDistance(fix.value, rule.value))
  const isNear = computed(() => (distance.value === undefined ? undefined : distance.value <= rangeOf(rule.value!)))
  const address = computed(() => {
    if (!fix.value || !rule.value?.gps_address) return ''
    const { latitude, longitude } = fix.value
    return isNear.value ? rule.value.gps_address : `当前位置 (${latitude.toFixed(4)}, ${longitude.toFixed(4)})`
  })
  return reactive({
    hasFence,
    mayBeElsewhere,
    /** No verdict while the position is not known. */
    isWithin: computed(() => (hasFailed.value ? undefined : isNear.value)),
    distance: computed(() => (hasFailed.value ? '' : distanceText(distance.value))),
    address,
    /** What stands in the place of an address. */
    note: computed(() => (isLooking.value && !fix.value ? '定位中...' : hasFailed.value ? '定位失败，请检查权限' : '')),
    find,
    forget: () => void (fix.value = undefined),
  })
}
export type PunchPlace = ReturnType<typeof usePunchPlace>
