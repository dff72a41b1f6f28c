/** Temporary workers of companies: applications, engagements and attendance. */
import type { Code } from '../../src/api/index.ts'
import { Group } from '../../src/records/codes/accounts.ts'
import { EmploymentType } from '../../src/records/codes/employments.ts'
import { NoticeType } from '../../src/records/codes/notices.ts'
import { TempApplicationStatus, TempWorkerStatus } from '../../src/records/codes/temp-workers.ts'
import { RequestStatus } from '../../src/records/codes/work.ts'
import { Refusal } from '../refusal.ts'
import type { Account } from './accounts.ts'
import { ruleFor, versionOn, type AttendanceRule } from './attendance-rules.ts'
import { dateText, seconds } from './clock.ts'
import { nameOf, type Company } from './companies.ts'
import { departmentsOf } from './departments.ts'
import { byId, newIds } from './lists.ts'
import { notify } from './notices.ts'
import { isIdCard, isMobile } from './numbers.ts'
import { clockIn, clockOut, currentDay, makeUp, type WorkDay } from './work-days.ts'

/**
 * Holds what the applicant types in. applyAsTemp checks the four fields and copies them into the
 * application, so a repeated application replaces the earlier details.
 */
interface Form {
  name: string
  mobile: string
  /** 1 male, 2 female */
  gender: number
  id_card: string
}
/** The engagement of an accepted applicant. */
export interface TempWorker {
  id: number
  application: TempApplication
  /**
   * engage sets this and the rule id to 0, and assignTemps overwrites both in the same step.
   */
  department_id: number
  attendance_rule_id: number
  status: Code<typeof TempWorkerStatus>
  /** Each day keeps the attendance rule of that time. */
  days: (WorkDay & { rule?: AttendanceRule })[]
  /**
   * Seconds at which the current engagement began. assignTemps sets it again when an ended
   * engagement resumes, but not when an active worker only moves to another place.
   */
  createtime: number
}
/** One for each person and company. */
export interface TempApplication extends Form {
  id: number
  company: Company
  account: Account
  /**
   * Goes from waiting to accepted or refused, from accepted to assigned, and from assigned to
   * ended. Applying again takes a refused or ended application back to waiting.
   */
  status: Code<typeof TempApplicationStatus>
  audit_remark: string
  /** The engagement; stays after it has ended. */
  worker?: TempWorker
}
/**
 * New applications go to the front. One that is filed again keeps its id and its position.
 */
export const tempApplications: TempApplication[] = []
/**
 * Holds at most one engagement per application, because assignTemps calls engage only when the
 * application has no worker yet. Ended ones stay in the list.
 */
const tempWorkers: TempWorker[] = []
const [newId, newWorkerId] = [newIds(), newIds()]

/**
 * Ended engagements are included, so callers that want current ones must check the status.
 */
export const tempWorkersOf = (account: Account) => tempWorkers.filter(({ application }) => application.account === account)
export const tempWorkersAt = (company: Company) => tempWorkers.filter(({ application }) => application.company === company)
/**
 * There is at most one match, as applyAsTemp reuses the application it finds here.
 */
export const tempApplicationOf = (account: Account, company: Company) =>
  tempApplications.find((one) => one.account === account && one.company === company)

export const tempRuleOf = ({ application, attendance_rule_id }: TempWorker) =>
  ruleFor(application.company, attendance_rule_id, EmploymentType.temporary)
/**
 * The rule stored with the day wins over the worker's present one, so a later change of rule
 * doesn't alter how an old day is judged. The version is then picked by the day's date.
 */
export const ruleOn = (worker: TempWorker, day: TempWorker['days'][number]) => versionOn(day.rule ?? tempRuleOf(worker), day.date)
/**
 * Gives an empty text if the id isn't among the company's departments.
 */
export const departmentOf = ({ application, department_id }: TempWorker) =>
  byId(departmentsOf(application.company), department_id)?.name ?? ''

/**
 * The company's name goes directly before the text, so each text has to read on from it. The
 * notice carries the engagement's id only if the application already has its worker.
 */
const tell = ({ account, company, worker }: TempApplication, what: string, content = '') =>
  notify(account, nameOf(company) + what, {
    type: NoticeType.tempWork,
    content,
    extra: worker ? { temp_worker_id: worker.id } : {},
  })
/**
 * Guards each change of status: it throws unless the application is in one of the wanted states.
 */
function expect({ status }: TempApplication, ...wanted: Code<typeof TempApplicationStatus>[]): void {
  if (!wanted.includes(status)) throw new Refusal('申请状态已变化，请刷新')
}

export function applyAsTemp(account: Account, company: Company, form: Form): TempApplication {
  if (account.group_id === Group.company) throw new Refusal('请使用个人账号申请')
  if (!form.name.trim()) throw new Refusal('请填写姓名')
  if (!isMobile(form.mobile)) throw new Refusal('请填写正确的手机号')
  if (form.gender !== 1 && form.gender !== 2) throw new Refusal('请选择性别')
  if (!isIdCard(form.id_card)) throw new Refusal('请填写正确的身份证号')
  const known = tempApplicationOf(account, company)
  // Someone whose application is waiting, accepted or assigned can't file another one with this
  // company.
  if (known) expect(known, TempApplicationStatus.refused, TempApplicationStatus.ended)
  const application = known ?? { ...form, id: newId(), company, account, status: TempApplicationStatus.waiting, audit_remark: '' }
  // Needed for a known application, which gets the new details and loses the old remark. Its
  // worker is left in place, so that assignTemps can resume the same engagement with its recorded
  // days.
  Object.assign(application, form, { status: TempApplicationStatus.waiting, audit_remark: '' })
  if (!known) tempApplications.unshift(application)
  notify(company.owner, `${form.name}申请成为临时工`, { content: '请在“临时工管理”中审核。' })
  return application
}
/** Accepts or refuses all the applications, or none if one of them isn't waiting. */
export function auditTemps(applications: readonly TempApplication[], isPassed: boolean, audit_remark = ''): void {
  // All are checked before the first is changed, so a refusal leaves no application altered and
  // nobody notified.
  for (const application of applications) expect(application, TempApplicationStatus.waiting)
  for (const application of applications) {
    Object.assign(application, {
      status: isPassed ? TempApplicationStatus.accepted : TempApplicationStatus.refused,
      audit_remark,
    })
    tell(application, isPassed ? '通过了您的临时工申请' : '未通过您的临时工申请', audit_remark)
  }
}
/**
 * Creates a bare engagement. Only assignTemps calls it, and it fills in place and start time right
 * after.
 */
function engage(application: TempApplication): TempWorker {
  const place = { department_id: 0, attendance_rule_id: 0 }
  const worker = { id: newWorkerId(), application, ...place, status: TempWorkerStatus.active, days: [], createtime: 0 }
  tempWorkers.unshift(worker)
  return worker
}
type Place = Pick<TempWorker, 'department_id' | 'attendance_rule_id'>
/** Sets department and attendance rule. Starts or resumes the engagement; if it is active, past days keep their rule. */
export function assignTemps(applications: readonly TempApplication[], place: Place): void {
  for (const application of applications) expect(application, TempApplicationStatus.accepted, TempApplicationStatus.assigned)
  for (const application of applications) {
    // A worker who is already assigned only gets the new place: no notice is sent, and the start
    // time stays.
    if (application.status === TempApplicationStatus.assigned) {
      Object.assign(application.worker!, place)
      continue
    }
    const worker = application.worker ?? engage(application)
    Object.assign(worker, place, { status: TempWorkerStatus.active, createtime: seconds() })
    // The worker must be attached before tell runs, or the notice would lack the engagement's id.
    Object.assign(application, { status: TempApplicationStatus.assigned, worker })
    tell(application, '已为您完成考勤设置', '现在可以作为临时工打卡了。')
  }
}
/** Ends all the engagements, or none if one has already ended. */
export function endTemps(workers: readonly TempWorker[]): void {
  // One ended engagement stops the whole call before anything changes.
  if (workers.some(({ status }) => status !== TempWorkerStatus.active)) throw new Refusal('该临时工服务已结束')
  for (const worker of workers) {
    worker.status = TempWorkerStatus.ended
    // The ended status is what lets the person apply to this company again.
    worker.application.status = TempApplicationStatus.ended
    tell(worker.application, '结束了您的临时工服务')
  }
}

export function clockTemp(worker: TempWorker, side: 'in' | 'out', photo: string): void {
  if (worker.status !== TempWorkerStatus.active) throw new Refusal('您已不是该企业的临时工')
  const rule = tempRuleOf(worker)
  if (rule.need_photo && !photo) throw new Refusal('请先拍照')
  const clock = side === 'in' ? clockIn : clockOut
  // They scan a QR code at the workplace, so its location counts as theirs.
  clock(worker.days, { lat: rule.gps_lat, lng: rule.gps_lng, photo }, rule)
  // Has to follow the punch, as the assertion relies on there being a current day by then.
  const day: TempWorker['days'][number] = currentDay(worker.days, rule)!
  // Only the first punch of a day stores the rule. If someone clocks in under rule A and is moved
  // to rule B before clocking out, the day keeps A.
  day.rule ??= rule
}

export function askMakeUp(worker: TempWorker, date: string, side: 'in' | 'out', time: string, reason: string): void {
  if (worker.status !== TempWorkerStatus.active) throw new Refusal('您已不是该企业的临时工')
  // Compares the dates as text, which works for year-first, zero-padded dates such as 2024-05-09.
  // Today itself is allowed.
  if (date > dateText(seconds())) throw new Refusal('不能为将来的日期补卡')
  const known = worker.days.find((day) => day.date === date)
  // A day without any punches gets a record of its own, with the rule that applies when the
  // request is made.
  const day: TempWorker['days'][number] = known ?? { date, rule: tempRuleOf(worker) }
  if (day[side]) throw new Refusal('该时段已打卡')
  if (day[`makeup_${side}`]?.status === RequestStatus.waiting) throw new Refusal('该补卡申请正在审核')
  // Replaces an earlier request for the same side that has been decided, so a refused worker can
  // ask again.
  day[`makeup_${side}`] = { status: RequestStatus.waiting, time, reason, audit_remark: '' }
  if (known) return
  worker.days.push(day)
  // Keeps the newest day first after a past date was added at the end.
  worker.days.sort((a, b) => b.date.localeCompare(a.date))
}
/** Missed punches that workers have asked to add, and that nobody has decided on. */
export const openMakeUps = () =>
  tempWorkers.flatMap((worker) =>
    worker.days.flatMap((day) =>
      (['in', 'out'] as const).flatMap((side, i) => {
        // Joins worker id, date and side (0 in, 1 out): worker 12 asking for the out punch of
        // 2024-05-09 gets 12202405091. The last nine digits have a fixed meaning, so two requests
        // can't share an id.
        const id = Number(`${worker.id}${day.date.replaceAll('-', '')}${i}`)
        return day[`makeup_${side}`]?.status === RequestStatus.waiting ? [{ id, worker, day, side }] : []
      }),
    ),
  )
/**
 * Takes an item of openMakeUps, whose day is the stored object itself. Changing the request here
 * therefore also removes it from that list.
 */
export function decideMakeUp({ worker, day, side }: ReturnType<typeof openMakeUps>[number], yes: boolean, remark = ''): void {
  const request = day[`makeup_${side}`]!
  Object.assign(request, { status: yes ? RequestStatus.accepted : RequestStatus.refused, audit_remark: remark })
  // Adds the punch under the rule of that day, not the one that applies when the decision is made.
  if (yes) makeUp(worker.days, day.date, side, request.time, ruleOn(worker, day))
  tell(worker.application, yes ? '通过了您的补卡申请' : '未通过您的补卡申请', remark)
}
