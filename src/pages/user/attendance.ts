/** For whom somebody clocks in, and what today is. */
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
/** What the screen was opened for. */
interface Wanted extends Target {
  preferTempWorker: boolean
  tempWorkerCompanyId: number
}
const NOTHING: Target = { employmentId: 0, tempWorkerId: 0 }

type Query = Partial<Record<'employment_id' | 'temp_worker' | 'temp_worker_id' | 'temp_worker_company_id' | 'scene', string>>
export function wantedBy(query: Query): Wanted {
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
 * The one that was asked for where it is there, else the likeliest; `isRefused` where a company's code is not for this person. None
 * where it could be one of the `workers`, and these did not come.
 */
export function chooseTarget(
  wanted: Wanted,
  employments: Employment[],
  workers?: TempWorker[],
): (Target & { isRefused?: boolean }) | undefined {
  const { employmentId, tempWorkerId, preferTempWorker, tempWorkerCompanyId } = wanted
  const active = employments.filter(isActive)
  if (!workers && (preferTempWorker || tempWorkerId || !active.length)) return
  const engaged = listOf(workers).filter(isEngaged)
  const here = tempWorkerCompanyId ? engaged.filter((one) => isSameId(one.company_id, tempWorkerCompanyId)) : engaged
  const asHelper = (worker: { id: number | string }) => ({ ...NOTHING, tempWorkerId: whole(worker.id) })
  const asked = byId(here, tempWorkerId)
  if (preferTempWorker && here.length) return asHelper(asked ?? here[0]!)
  const isRefused = preferTempWorker && !!tempWorkerCompanyId
  if (asked) return asHelper(asked)
  const employment = byId(active, employmentId) ?? active[0]
  if (!employment && engaged[0]) return { ...asHelper(engaged[0]), isRefused }
  const any = employment ?? employments[0]
  if (any) return { ...NOTHING, employmentId: whole(any.id), isRefused }
  return isRefused ? { ...NOTHING, isRefused } : { employmentId, tempWorkerId }
}

export const workerName = ({ company_name, gender }: TempWorker): string =>
  `${company_name || '企业'}（临时工 · ${genderText(gender)}）`
const isSentOut = ({ is_dispatch, work_company_name }: Employment) => isOn(is_dispatch) && !!work_company_name
export const employerName = (employment: Employment): string =>
  (isSentOut(employment) ? employment.work_company_name : employment.company_name) || '企业'
/** Where one of several is chosen. */
export const choiceName = (employment: Employment): string => employerName(employment) + (isSentOut(employment) ? '（派遣）' : '')

/** What is out of the ordinary about today. */
export function dayTag({ is_workday, workday_mode, ...day }: AttendanceDay): string {
  const special_date = recordOf(day.special_date)
  if (is_workday === false) return special_date ? special_date.name || '休息日' : '非工作日'
  if (special_date) return whole(special_date.type) === SpecialDateType.workday ? `补班 ${special_date.name ?? ''}`.trim() : ''
  return whole(workday_mode) === WorkdayMode.inTurns ? '大小周' : ''
}
