/** Rules of the clock-in screen: the employer to clock in for, and the label of the day. */
import type { AttendanceDay, Employment, TempWorker } from '@/api'
import { byId, isOn, isOneOf, isSameId, listOf, recordOf, whole } from '@/api/values'
import { EmploymentStatus } from '@/records/codes/employments'
import { TempWorkerStatus } from '@/records/codes/temp-workers'
import { SpecialDateType, WorkdayMode } from '@/records/codes/work'
import { readEncodedScene } from '@/records/scene'
import { genderText } from '@/records/temp-worker'

export interface Target {
  employmentId: number
  tempWorkerId: number
}
/** The employer that the query asks for, if any. */
interface RequestedTarget extends Target {
  preferTempWorker: boolean
  tempWorkerCompanyId: number
}
const NO_TARGET: Target = { employmentId: 0, tempWorkerId: 0 }

type Query = Partial<Record<'employment_id' | 'temp_worker' | 'temp_worker_id' | 'temp_worker_company_id' | 'scene', string>>
export function requestedTarget(query: Query): RequestedTarget {
  const tempWorkerCompanyId = whole(query.temp_worker_company_id ?? readEncodedScene(query.scene).twp)
  return {
    employmentId: whole(query.employment_id),
    tempWorkerId: whole(query.temp_worker_id),
    preferTempWorker: query.temp_worker === '1' || !!tempWorkerCompanyId,
    tempWorkerCompanyId,
  }
}

export const isActive = ({ status }: Employment): boolean =>
  isOneOf(status, EmploymentStatus.employed, EmploymentStatus.onProbation)
export const isEngaged = ({ status }: TempWorker): boolean => whole(status) === TempWorkerStatus.active

/**
 * The employer to clock in for: the requested one if the person works there, else the likeliest. `isRefused`: the person scanned
 * the code of a company where they are no temporary worker. Undefined if `workers` are missing, but may hold the right one.
 */
export function chooseTarget(
  request: RequestedTarget,
  employments: Employment[],
  workers?: TempWorker[],
): (Target & { isRefused?: boolean }) | undefined {
  const { employmentId, tempWorkerId, preferTempWorker, tempWorkerCompanyId } = request
  const active = employments.filter(isActive)
  if (!workers && (preferTempWorker || tempWorkerId || !active.length)) return
  const engaged = listOf(workers).filter(isEngaged)
  const workersHere = tempWorkerCompanyId ? engaged.filter((one) => isSameId(one.company_id, tempWorkerCompanyId)) : engaged
  const asWorker = (worker: { id: number | string }) => ({ ...NO_TARGET, tempWorkerId: whole(worker.id) })
  const requestedWorker = byId(workersHere, tempWorkerId)
  if (preferTempWorker && workersHere.length) return asWorker(requestedWorker ?? workersHere[0]!)
  const isRefused = preferTempWorker && !!tempWorkerCompanyId
  if (requestedWorker) return asWorker(requestedWorker)
  const employment = byId(active, employmentId) ?? active[0]
  if (!employment && engaged[0]) return { ...asWorker(engaged[0]), isRefused }
  const any = employment ?? employments[0]
  if (any) return { ...NO_TARGET, employmentId: whole(any.id), isRefused }
  return isRefused ? { ...NO_TARGET, isRefused } : { employmentId, tempWorkerId }
}

export const workerName = ({ company_name, gender }: TempWorker): string =>
  `${company_name || '企业'}（临时工 · ${genderText(gender)}）`
const isDispatched = ({ is_dispatch, work_company_name }: Employment) => isOn(is_dispatch) && !!work_company_name
export const employerName = (employment: Employment): string =>
  (isDispatched(employment) ? employment.work_company_name : employment.company_name) || '企业'
/** The name in the list of employers to choose from. */
export const choiceName = (employment: Employment): string =>
  employerName(employment) + (isDispatched(employment) ? '（派遣）' : '')

/** Marks a day that is not an ordinary working day. */
export function dayTag({ is_workday, workday_mode, ...day }: AttendanceDay): string {
  const special_date = recordOf(day.special_date)
  if (is_workday === false) return special_date ? special_date.name || '休息日' : '非工作日'
  if (special_date) return whole(special_date.type) === SpecialDateType.workday ? `补班 ${special_date.name ?? ''}`.trim() : ''
  return whole(workday_mode) === WorkdayMode.inTurns ? '大小周' : ''
}
