/*
 * Answers both sides of temporary work: a company gives out QR codes, decides on applications,
 * places workers and reads their attendance, while a person applies, punches and asks for make-up
 * punches. An application comes first, and its optional `worker` carries the department, rule and
 * days. Handlers narrow each list to the caller's company or account before looking up an id, then
 * leave the changes to the functions in `record`. The only state kept here is the pair of QR code
 * counts.
 */
import { AuditStatus, Group } from '../../src/records/codes/accounts.ts'
import { EmploymentType } from '../../src/records/codes/employments.ts'
import { TempApplicationStatus } from '../../src/records/codes/temp-workers.ts'
import { codeFor } from '../outside/pictures.ts'
import type { Account } from '../records/accounts.ts'
import { attendanceRulesOf } from '../records/attendance-rules.ts'
import { certifiedCompany, companies, companyOf, nameOf } from '../records/companies.ts'
import { departmentsOf } from '../records/departments.ts'
import { byId } from '../records/lists.ts'
import * as record from '../records/temp-workers.ts'
import { hoursOf, shownDay } from '../records/work-days.ts'
import { Refusal } from '../refusal.ts'
import { answer, find, page, type Caller } from '../service.ts'
import { dayUnder, monthSummary } from './attendance.ts'

const { tempApplications, tempWorkersAt, tempWorkersOf } = record
type TempWorker = record.TempWorker
/**
 * Searches only the caller's own workers, so the punch, make-up and attendance endpoints can't
 * reach another person's worker by its id.
 */
const own = (me: Account, id: string) => find(tempWorkersOf(me), id)

/* The company's side */

/** Counts the QR codes. It is part of their address, so that a new code isn't hidden by the cached old one. */
const codeCounts = { tw: 0, twp: 0 }
/**
 * The first call fixes the key and route, and the function it returns is the endpoint's handler.
 * That lets one body serve both kinds of code.
 */
const code =
  (key: 'tw' | 'twp', route: 'pages/user/temp_worker_apply' | 'pages/user/attendance') =>
  ({ regenerate }: { regenerate?: string }, { me, origin }: Caller) => {
    const company = companyOf(me)
    // Any non-empty `regenerate` raises the count, and the raised count goes into the address at
    // once: the first renewal turns v=0 into v=1. The count belongs to the key, not to a company,
    // so a renewal changes the address for all companies.
    if (regenerate) codeCounts[key]++
    return { qrcode: `${codeFor(origin, route, company.id, key)}&v=${codeCounts[key]}`, company_name: nameOf(company) }
  }
const applicationCode = code('tw', 'pages/user/temp_worker_apply')
answer('ASK', 'dedozoda.temp_worker/qrcode', (data, caller) => {
  // Called for its check alone, as the result is dropped. It has to run before the code is made,
  // and the punch code below does without it.
  certifiedCompany(caller.me, '招收临时工')
  return applicationCode(data, caller)
})
answer('ASK', 'dedozoda.temp_worker/punch_qrcode', code('twp', 'pages/user/attendance'))

const shownApplication = (application: record.TempApplication) => {
  const { id, company, name, mobile, gender, id_card, status, audit_remark, worker } = application
  // An application without a worker has no rule either. Ids then become 0 and names become empty
  // text, so the client gets the same fields at each stage.
  const rule = worker && record.tempRuleOf(worker)
  return {
    id,
    company_id: company.id,
    name,
    mobile,
    gender,
    id_card,
    status,
    audit_remark,
    temp_worker_id: worker?.id ?? 0,
    department_id: worker?.department_id ?? 0,
    department_name: worker ? record.departmentOf(worker) : '',
    attendance_rule_id: rule?.id ?? 0,
    attendance_rule_name: rule?.name ?? '',
  }
}
const applicationsAt = (me: Account) => tempApplications.filter(({ company }) => company === companyOf(me))
/**
 * Turns "3,5" into the items with ids 3 and 5, in that order. The ids are looked up in the list
 * passed in, so callers must pass one already narrowed to the company.
 */
const findAll = <T extends { id: number }>(list: readonly T[], ids: string) => ids.split(',').map((id) => find(list, id))

answer('ASK', 'dedozoda.temp_worker/company_list', ({ status, ...query }, { me }) => {
  // `status` is a comma-separated list, such as "0,1". Splitting it compares whole values, so that
  // 1 wouldn't match 10.
  const found = applicationsAt(me).filter((one) => status.split(',').includes(String(one.status)))
  const { data, total } = page(found.map(shownApplication), query)
  return { list: data, total }
})
// Only "1" approves; any other value counts as a refusal of all the given applications.
answer('POST', 'dedozoda.temp_worker/company_audit', ({ ids, passed, remark }, { me }) =>
  record.auditTemps(findAll(applicationsAt(me), ids), passed === '1', remark),
)
answer('ASK', 'dedozoda.temp_worker/company_departments', (_, { me }) => ({
  list: departmentsOf(companyOf(me)).map(({ id, name }) => ({ id, name })),
}))
/**
 * Offers only the company's rules for temporary work. The assignment below searches the same list,
 * so a rule of another category can't be assigned by its id.
 */
const rulesAt = (me: Account) => attendanceRulesOf(companyOf(me)).filter(({ category }) => category === EmploymentType.temporary)
answer('ASK', 'dedozoda.temp_worker/company_rules', (_, { me }) => ({
  list: rulesAt(me).map(({ id, name }) => ({ id, name })),
}))
answer('POST', 'dedozoda.temp_worker/company_assign', ({ ids, department_id, attendance_rule_id }, { me }) => {
  // A department of 0 or empty text means none and skips the lookup, because `Number` gives 0 and
  // `&&` stops there. Another id must belong to the caller's company. The rule has no such way out
  // and is looked up each time. Both are resolved before `assignTemps` changes anything.
  const place = {
    department_id: Number(department_id) && find(departmentsOf(companyOf(me)), department_id).id,
    attendance_rule_id: find(rulesAt(me), attendance_rule_id).id,
  }
  record.assignTemps(findAll(applicationsAt(me), ids), place)
})
answer('POST', 'dedozoda.temp_worker/company_worker_status', ({ ids }, { me }) =>
  record.endTemps(findAll(tempWorkersAt(companyOf(me)), ids)),
)

/** A unique id for a day of a worker. */
const idOf = (worker: TempWorker, { date }: { date: string }) => worker.id * 100_000 + Date.parse(date) / 86_400_000
/**
 * Keeps the days with a punch in or out, so one punch is enough for a day to count as attended.
 */
const punched = (worker: TempWorker) => worker.days.filter((day) => day.in ?? day.out)
answer('ASK', 'dedozoda.temp_worker/company_attendance', ({ date, ...query }, { me }) => {
  const days = tempWorkersAt(companyOf(me)).flatMap((worker) =>
    punched(worker)
      .filter((day) => !date || day.date === date)
      .map((day) => {
        // Uses the rule that applied to the worker on that day, which needn't be the current one.
        const { date: attendance_date, ...shown } = shownDay(day, record.ruleOn(worker, day))
        return { ...shown, attendance_date, id: idOf(worker, day), name: worker.application.name }
      }),
  )
  // Sorted before paging, so that the newest days of all workers come first and not just those
  // within a page. Dates are year-first text, so comparing them as text gives calendar order.
  const { data, total } = page(
    days.sort((a, b) => b.attendance_date.localeCompare(a.attendance_date)),
    query,
  )
  return { list: data, total }
})

/* The person's side */

const companyWith = (company_id: string) => {
  const company = byId(companies, company_id)
  // An unknown company and an uncertified one get the same refusal. Scanning, checking and
  // applying all pass through here, so an application can't be made to a company that has lost its
  // certification.
  if (!company || company.audit_status !== AuditStatus.certified) throw new Refusal('二维码已失效，请联系企业重新获取')
  return company
}
answer('ASK', 'dedozoda.temp_worker/scan_info', ({ company_id }, { me }) => {
  if (me.group_id === Group.company) throw new Refusal('请使用个人账号申请')
  return { company_name: nameOf(companyWith(company_id)) }
})
answer('ASK', 'dedozoda.temp_worker/my_apply', ({ company_id }, { me }) => {
  const application = record.tempApplicationOf(me, companyWith(company_id))
  return { apply: application ? shownApplication(application) : null }
})
answer('POST', 'dedozoda.temp_worker/apply', ({ company_id, gender, ...form }, { me }) => {
  // `gender` comes after the spread and is a number here, while the other form fields stay text.
  record.applyAsTemp(me, companyWith(company_id), { ...form, gender: Number(gender) })
})

const shownWorker = (worker: TempWorker) => {
  const { company, name, gender } = worker.application
  const { id, status } = worker
  return {
    id,
    company_id: company.id,
    company_name: nameOf(company),
    name,
    gender,
    department_name: record.departmentOf(worker),
    status,
  }
}
answer('ASK', 'dedozoda.temp_worker/my_workers', (_, { me }) => ({ list: tempWorkersOf(me).map(shownWorker) }))
answer('ASK', 'dedozoda.temp_worker/my_records', (_, { me }) => ({
  list: tempApplications
    .filter(({ account }) => account === me)
    .map((application) => {
      const { id, company, status, gender, worker } = application
      // `map` makes a new array, so the sort below doesn't reorder the worker's own days. With
      // 2024-05-02 and 2024-05-01 the last date becomes "20240502"; without days it is empty text.
      const days = worker ? punched(worker).map(({ date }) => date) : []
      return {
        id,
        company_id: company.id,
        company_name: nameOf(company),
        status,
        gender,
        can_punch: Number(status === TempApplicationStatus.assigned),
        entry_time: worker?.createtime ?? 0,
        department_name: worker ? record.departmentOf(worker) : '',
        attendance_rule_name: worker ? record.tempRuleOf(worker).name : '',
        worker_id: worker?.id ?? 0,
        attendance_count: days.length,
        last_attendance_date: (days.sort().at(-1) ?? '').replaceAll('-', ''),
      }
    }),
}))

const shownDays = (worker: TempWorker, days = worker.days) =>
  days.map((day) => {
    // Missing make-up requests become null, because JSON would drop an undefined field.
    const { makeup_in = null, makeup_out = null } = day
    const rule = record.ruleOn(worker, day)
    return { ...shownDay(day, rule), id: idOf(worker, day), attendance_rule_name: rule.name, makeup_in, makeup_out }
  })
answer('ASK', 'dedozoda.temp_worker/my_attendance', ({ temp_worker_id, month }, { me }) => {
  const worker = own(me, temp_worker_id)
  // `month` is a date prefix: "2024-05" keeps 2024-05-17. Only the summary and records are limited
  // to it; `dayUnder` gets all the days with the current rule.
  const [rule, days] = [record.tempRuleOf(worker), worker.days.filter(({ date }) => date.startsWith(month))]
  const summary = monthSummary(days, (day) => record.ruleOn(worker, day))
  return { ...dayUnder(rule, worker.days), summary, records: shownDays(worker, days) }
})
answer('ASK', 'dedozoda.temp_worker/my_attendance_records', ({ temp_worker_id }, { me }) => {
  const worker = own(me, temp_worker_id)
  const days = punched(worker)
  // Rounds the total, not each day, to one decimal: 7.25 and 8 hours give 15.25, then 152.5, 153
  // and finally 15.3.
  const work_hours = Math.round(days.reduce((sum, day) => sum + hoursOf(day), 0) * 10) / 10
  return {
    worker: shownWorker(worker),
    summary: { attendance_count: days.length, work_days: days.length, work_hours },
    records: shownDays(worker),
    work_end_time: record.tempRuleOf(worker).work_end_time,
  }
})
answer('POST', 'dedozoda.temp_worker/punch', ({ temp_worker_id, type, photo = '' }, { me, setMessage }) => {
  // The punch is recorded first, so a refusal thrown there leaves no success message set.
  record.clockTemp(own(me, temp_worker_id), type, photo)
  setMessage(type === 'in' ? '上班打卡成功' : '下班打卡成功')
})
answer('POST', 'dedozoda.temp_worker/makeup_apply', ({ temp_worker_id, date, type, time, reason }, { me, setMessage }) => {
  // Turns "20240517" into "2024-05-17", the form in which days are stored. Text that isn't exactly
  // eight characters long passes unchanged.
  record.askMakeUp(own(me, temp_worker_id), date.replace(/^(.{4})(..)(..)$/, '$1-$2-$3'), type, time, reason)
  setMessage('补卡申请已提交，等待企业审核')
})
