/** Resignations in every status. */
import type { Code } from '../../src/api/index.ts'
import { isOneOf } from '../../src/api/values.ts'
import { SignType } from '../../src/records/codes/contracts.ts'
import { EmploymentStatus, EmploymentType } from '../../src/records/codes/employments.ts'
import type { Account } from '../records/accounts.ts'
import { dateText, daysAgo, seconds } from '../records/clock.ts'
import type { Company } from '../records/companies.ts'
import { beginSigning, createContract, sign, storePaper, type Side } from '../records/contracts.ts'
import { defaultDepartment, departmentsOf } from '../records/departments.ts'
import { acceptStart, confirmStart, employmentsAt, inviteToStart, type Employment } from '../records/employments.ts'
import {
  approveResignation,
  bindAgreement,
  completeLeaving,
  refuseResignation,
  requestResignation,
  takeBackResignation,
  type Resignation,
} from '../records/resignations.ts'
import { resumeOf } from '../records/resumes.ts'
import { chen, company, person, yuncang } from './cast.ts'
import { agree, leavers, sinceStart } from './hiring.ts'

/** An employment that began `days` days ago. */
function addEmployee(at: Company, who: Account, position: string, salary_amount: string, days: number): Employment {
  // Companies without a department of this name fall back to their default one for full-time
  // staff.
  const department = departmentsOf(at).find(({ name }) => name === '仓储部') ?? defaultDepartment(at, EmploymentType.fullTime)
  return daysAgo(days, () => {
    // seconds() is read inside the daysAgo callback, so the entry date is the day `days` days ago
    // and not today.
    const terms = { entry_date: dateText(seconds()), salary_amount, probation_months: 0, position }
    const employment = inviteToStart(at, resumeOf(who), {
      ...terms,
      template_id: 1,
      sign_type: SignType.online,
      department_id: department.id,
      need_attendance: Number(at === yuncang),
    })
    // The employee accepts, agree handles the step between, and then the start is confirmed. All
    // of it happens on the same past day.
    acceptStart(employment)
    agree(employment)
    confirmStart(employment)
    return employment
  })
}
/** A resignation that was requested `days` days ago, with two weeks' notice. */
const ask = (employment: Employment, days: number, reason: string): Resignation =>
  daysAgo(days, () => requestResignation(employment, dateText(seconds() + 14 * 86400), reason))
/**
 * Returns the resignation so that calls can be nested around ask. `days` counts back from today,
 * so it must be smaller than the number given to ask.
 */
function approve(resignation: Resignation, days: number): Resignation {
  daysAgo(days, () => approveResignation(resignation))
  return resignation
}
/** Creates the agreement on leaving, signed by the given sides. */
function agreeOnEnd(resignation: Resignation, days: number, sides: Side[], sign_type: Code<typeof SignType> = SignType.online) {
  return daysAgo(days, () => {
    // actual_date serves as both start and end of the agreement, and also goes into its variables.
    const { employment, actual_date } = resignation
    const company_vars = { xm03: employment.resume.personal.realname, lzrq07: actual_date, jsje11: '3200' }
    const terms = { title: '离职协议', start_date: actual_date, end_date: actual_date }
    const contract = createContract(employment, { template_id: 3, sign_type, company_vars, ...terms })
    // The agreement is tied to the resignation before the signatures, so this holds even when
    // `sides` is empty and nobody signs.
    bindAgreement(resignation, contract)
    for (const side of sides) {
      beginSigning(contract, side)
      sign(contract, side)
    }
    return contract
  })
}
const both: Side[] = ['company', 'employee']

const reasons = ['换了离家更近的工作', '照顾家里老人，无法继续上夜班', '参加焊工技能提升培训']
// With last = 10, the request is made 24 days ago for a date 14 days later, which is 10 days ago.
// Approval follows 23 days ago, the signed agreement 20 days ago, and leaving is completed on the
// requested day. Each leaver needs an entry in `reasons`.
for (const [i, [employment, last]] of leavers.entries()) {
  const resignation = approve(ask(employment, last + 14, reasons[i]!), last + 13)
  agreeOnEnd(resignation, last + 10, both)
  daysAgo(last, () => completeLeaving(resignation))
}

/**
 * The person must have a current employment at Yuncang, since the result is used without a check.
 */
const at = (name: string) =>
  employmentsAt(yuncang).find(
    ({ resume, status }) =>
      resume.owner === person(name) && isOneOf(status, EmploymentStatus.employed, EmploymentStatus.onProbation),
  )!
const refused = ask(at('朱建军'), 30, '想休息一段时间')
daysAgo(29, () => refuseResignation(refused, '旺季人手紧，春节后再谈，已为您安排调休。'))
const forgotten = ask(at('徐俊杰'), 6, '计划回老家发展')
daysAgo(5, () => takeBackResignation(forgotten))
// Requested 4.8 hours ago and given no further step, so it still awaits a decision.
ask(at('张志强'), 0.2, '长途驾驶身体吃不消，想换到市内线路，如无法调整则申请离职。')

// Approved, but without an agreement yet. The requested last day is 12 days from now.
approve(ask(addEmployee(yuncang, person('孙丽'), '分拣员', '5200.00', 160), 2, '孩子上学需要接送'), 1)
const sorter = addEmployee(yuncang, person('黄秀英'), '分拣员', '5000.00', 140)
// The empty list of sides leaves the agreement unsigned by both.
agreeOnEnd(approve(ask(sorter, 5, '搬家到苏州'), 4), 3, [])
const carpenter = addEmployee(yuncang, person('李国华'), '仓库管理员', '6000.00', 300)
/**
 * A paper agreement isn't signed through `sides`; its scan is stored one day later.
 */
const paper = agreeOnEnd(approve(ask(carpenter, 9, '到了退休年龄'), 8), 7, [], SignType.paper)
daysAgo(6, () => storePaper(paper, 'scenes/office.svg', {}))
const keeper = addEmployee(yuncang, person('吴迪'), '仓库管理员', '5800.00', 110)
// Both sides have signed and the notice ran out yesterday (15 - 14 = 1), but completeLeaving isn't
// called, so the last step remains open.
agreeOnEnd(approve(ask(keeper, 15, '准备自己开一家咖啡店'), 14), 12, both)

// Chen's former employer has signed the agreement on leaving, she hasn't yet.
const before = addEmployee(company('金湖电子'), chen, '仓库管理员', '5600.00', sinceStart + 70)
// The requested last day is sinceStart + 24 - 14, so sinceStart + 10 days ago. The agreement
// itself is dated yesterday, long after the approval.
agreeOnEnd(approve(ask(before, sinceStart + 24, '车间改为三班倒，家里照顾不过来'), sinceStart + 23), 1, ['company'])
