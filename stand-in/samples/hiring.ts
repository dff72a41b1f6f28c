/** Applications, interviews and employments. Chen works at Yuncang, and has an interview there for a better job. */
import type { Code } from '../../src/api/index.ts'
import { SignType } from '../../src/records/codes/contracts.ts'
import { EmploymentType } from '../../src/records/codes/employments.ts'
import { WorkdayMode } from '../../src/records/codes/work.ts'
import type { Account } from '../records/accounts.ts'
import { apply, refuseApplication } from '../records/applications.ts'
import { dateText, daysAgo, seconds, today } from '../records/clock.ts'
import { beginSigning, createContract, fillEmployeeVars, valuesFromWorker, sign } from '../records/contracts.ts'
import { addRule } from '../records/attendance-rules.ts'
import { addDepartment, defaultDepartment, departmentsOf } from '../records/departments.ts'
import {
  abandonStart,
  acceptStart,
  confirmStart,
  declineStart,
  inviteToStart,
  passInterview,
  type Employment,
} from '../records/employments.ts'
import { acceptInvitation, declineInvitation, failInterview, invite, type Interview } from '../records/interviews.ts'
import { decideJob, publish, switchOff, type Job } from '../records/jobs.ts'
import { resumeOf } from '../records/resumes.ts'
import { chen, job, person, yuncang } from './cast.ts'

/** An invitation sent `days` days ago, for an interview two days later. */
export function inviteTo(wanted: Job, who: Account, days: number): Interview {
  // The contact and the address come from the job itself, which needs at least one location.
  const { contact_person, contact_phone, contact_email, locations } = wanted
  const contact = { contact: contact_person, contact_phone, contact_email, address: locations[0]!.address }
  return daysAgo(days, () => {
    // Two days after the invitation, at 14:00 local time. setHours returns milliseconds, so the
    // result is divided by 1000 for the record.
    const at = new Date((seconds() + 2 * 86400) * 1000).setHours(14, 0, 0, 0)
    return invite(wanted, resumeOf(who), { interview_time: at / 1000, ...contact, notice: '请携带身份证，到前台登记即可。' })
  })
}
/** An application sent `days` days ago, and an accepted interview. */
function addInterview(wanted: Job, who: Account, days: number): Interview {
  // With 5 days, the application is 5 days old, the invitation 4 and its acceptance 3.5. Fewer
  // than 1.5 days would put the acceptance in the future.
  daysAgo(days, () => apply(who, wanted))
  const interview = inviteTo(wanted, who, days - 1)
  daysAgo(days - 1.5, () => acceptInvitation(interview))
  return interview
}
/** Yuncang's departments, and the jobs in them. */
const places = { 仓储部: ['仓库管理员', '分拣员', '叉车司机'], 运输部: ['货车司机'] }
// The keys become departments, which addOffer later finds through the job name, so they have to be
// added before the first offer.
for (const name of Object.keys(places)) addDepartment(yuncang, name)
for (const [name, category] of [
  ['标准工时', 1],
  ['派遣员工考勤', 4],
] as const)
  daysAgo(420, () =>
    addRule(yuncang, {
      name,
      is_default: true,
      is_system: 1,
      category,
      work_start_time: '08:30',
      work_end_time: '17:30',
      need_gps: 1,
      gps_lat: 33.5521,
      gps_lng: 119.1412,
      gps_address: '云仓物流园3号库东门',
      workday_mode: WorkdayMode.oneDayOff,
      workdays: '1,2,3,4,5,6',
    }),
  )

/** An offer sent `days` days ago, to start five days later. */
const addOffer = (
  interview: Interview,
  days: number,
  probation_months: number,
  type: Code<typeof EmploymentType> = EmploymentType.fullTime,
): Employment =>
  daysAgo(days, () => {
    const { job, resume } = interview
    // Looks for the department whose jobs include this one. The empty array leaves `place`
    // undefined for a job that isn't listed, and the next line then falls back to the default
    // department, as it does for a company that has no department of that name.
    const [place] = Object.entries(places).find(([, jobs]) => jobs.includes(job.job_name)) ?? []
    const department = departmentsOf(job.company).find(({ name }) => name === place) ?? defaultDepartment(job.company, type)
    // The salary is the lower end of the job's range, and dispatched workers get another template.
    // The entry date counts from the moment of the offer. Attendance is switched on for yuncang
    // alone, the company that gets rules above.
    const terms = {
      type,
      probation_months,
      sign_type: SignType.online,
      template_id: type === EmploymentType.dispatched ? 2 : 1,
      entry_date: dateText(seconds() + 5 * 86400),
      salary_amount: `${job.salary_min}.00`,
      position: job.job_name,
      department_id: department.id,
      need_attendance: Number(job.company === yuncang),
    }
    return inviteToStart(job.company, resume, terms, interview)
  })
/** Creates the first contract of an employment, signed by both sides. For shorter ones than three years, the law limits the probation. */
export function agree(employment: Employment): void {
  const { resume, entry_date, position, salary_amount, probation_months } = employment
  const [year = '', month, day] = entry_date.split('-')
  // Three years less one day: an entry on 2025-03-08 ends on 2028-03-07. Date months start at 0,
  // and a day of 0 rolls back to the end of the previous month, so 2025-03-01 ends on 2028-02-29.
  const end_date = dateText(new Date(Number(year) + 3, Number(month) - 1, Number(day) - 1).getTime() / 1000)
  // Number removes the leading zero, so month 03 is written as 3. A probation of 0 months leaves
  // its field blank instead of showing a zero.
  const company_vars = {
    staffname: resume.personal.realname,
    lxdh_staff: resume.owner.mobile,
    htxs_com14: '固定期限',
    htksrq_year: year,
    htksrq_month: String(Number(month)),
    htksrq_day: String(Number(day)),
    htjsrq: end_date,
    syq_com17: String(probation_months || ''),
    position1: position,
    position2: position,
    salary: salary_amount,
    payday: '10',
  }
  const terms = { template_id: 1, start_date: entry_date, end_date, company_vars }
  const contract = createContract(employment, terms)
  // Later entries win. The birth date and number at the top are defaults, which the worker's own
  // values replace; blank ones are filtered out so that they can't erase a default. The name,
  // address and contact at the end override both.
  fillEmployeeVars(contract, {
    emp_birth_year: '1990',
    emp_birth_month: '1',
    emp_birth_day: '1',
    emp_idcard: '320801199001011234',
    ...Object.fromEntries(Object.entries(valuesFromWorker(resume.owner)).filter(([, value]) => value)),
    emp_name: resume.personal.realname || resume.owner.mobile,
    emp_address: '淮安市清江浦区健康路18号',
    emp_contact: '王秀英',
    emp_contact_tel: '13800000099',
  })
  // Both parts of the contract are filled in before this, and the company signs first.
  for (const side of ['company', 'employee'] as const) {
    beginSigning(contract, side)
    sign(contract, side)
  }
}
/** An employment that began `days` days ago. */
function addEmployee(
  wanted: Job,
  who: Account,
  days: number,
  probation_months: number,
  type: Code<typeof EmploymentType> = EmploymentType.fullTime,
): Employment {
  // Counts back from the first day so that the dates fit together. For 200 days, the application
  // is 210 days old, the offer 205, its acceptance 204 and the contract 203. The offer sets its
  // entry date five days ahead, which is the day confirmStart runs.
  const employment = addOffer(addInterview(wanted, who, days + 10), days + 5, probation_months, type)
  daysAgo(days + 4, () => acceptStart(employment))
  daysAgo(days + 3, () => agree(employment))
  daysAgo(days, () => confirmStart(employment))
  return employment
}

export const keeper = job('云仓物流', '仓库管理员')
const sorter = job('云仓物流', '分拣员')
const driver = job('云仓物流', '货车司机')

/** Days since Chen began at Yuncang, on the 8th of the month before last. */
export const sinceStart = Math.round((today().getTime() - new Date(today()).setMonth(today().getMonth() - 2, 8)) / 86_400_000)
// On 15 May this employment began on 8 March, 68 days earlier. That day is less than three months
// back on every date, so the probation of three months is still running.
addEmployee(sorter, chen, sinceStart, 3)
daysAgo(3, () => apply(chen, keeper))
/**
 * Sent 0.2 days ago and not answered here, so it stays open for the person invited.
 */
export const invitation = inviteTo(keeper, chen, 0.2)

// Chen's applications at other companies have every possible status.
daysAgo(12, () => refuseApplication(apply(chen, job('清江纺织', '仓库管理员'))))
daysAgo(1, () => apply(chen, job('盱眙绿野农业', '配送员')))
// Invited one day ago and accepted half a day ago, so the interview is still to come, tomorrow at
// 14:00.
addInterview(job('苏盐机械', '质检员'), chen, 2)
// The offer is half a day old and gets no answer here.
addOffer(addInterview(job('洪泽湖食品', '质检员'), chen, 5), 0.5, 2)
const failed = addInterview(job('运河酒店', '前台接待'), chen, 9)
// The invitation went out 8 days ago for a date 6 days ago, so the result follows a day after the
// interview.
daysAgo(5, () => failInterview(failed))
/** An invitation that the person has declined. */
function addDeclinedInterview(wanted: Job, who: Account, days: number): void {
  daysAgo(days, () => apply(who, wanted))
  const declined = inviteTo(wanted, who, days - 1)
  // Has the timing of addInterview, with a refusal in place of the acceptance.
  daysAgo(days - 1.5, () => declineInvitation(declined))
}
addDeclinedInterview(job('翔宇职业培训', '行政专员'), chen, 15)
/**
 * The offer follows four days after the application and is declined a day later.
 */
const farAway = addOffer(addInterview(job('盱眙绿野农业', '包装工'), chen, 30), 26, 1)
daysAgo(25, () => declineStart(farAway, '往返通勤要三个小时，暂时没有合适的班车。'))

/** Employments that are to be ended; `last` is the number of days since the last day. */
export const leavers: [who: Employment, last: number][] = [
  [addEmployee(job('安澜保洁', '客服专员'), chen, sinceStart + 160, 0, EmploymentType.partTime), sinceStart + 75],
  [addEmployee(sorter, person('马红梅'), 120, 0), 19],
  [addEmployee(sorter, person('高峰'), 90, 0), 12],
]

// Yuncang's other employees and applicants are at different steps.
addEmployee(job('云仓物流', '叉车司机'), person('朱建军'), 200, 0)
addEmployee(driver, person('张志强'), 40, 3)
addEmployee(sorter, person('徐俊杰'), 70, 0, EmploymentType.dispatched)
addOffer(addInterview(driver, person('罗大勇'), 8), 1, 3)
/**
 * Offered 3 days ago to start 5 days after that, so the accepted start lies 2 days ahead, and
 * neither a contract nor a first day is recorded here.
 */
const accepted = addOffer(addInterview(sorter, person('郑凯'), 9), 3, 1)
daysAgo(2, () => acceptStart(accepted))
const calledOff = addOffer(addInterview(sorter, person('林小雨'), 12), 6, 0)
// Here the company's side ends the offer, while declineStart below is the candidate's answer.
daysAgo(5, () => abandonStart(calledOff, '学校课程与排班冲突，双方商定暂不入职。'))
const declined = addOffer(addInterview(driver, person('冯建国'), 14), 10, 2)
daysAgo(9, () => declineStart(declined, '家里不同意跑夜班长途。'))
const passed = addInterview(sorter, person('许晨'), 5)
// The interview was 2 days ago; passing it sends no offer here.
daysAgo(1, () => passInterview(passed))
const notPassed = addInterview(job('云仓物流', '叉车司机'), person('段宏伟'), 10)
daysAgo(6, () => failInterview(notPassed))
addDeclinedInterview(keeper, person('邱磊'), 8)
daysAgo(4, () => apply(person('韦秀兰'), sorter))
// An invitation without an answer, in contrast to the accepted and declined ones around it.
inviteTo(sorter, person('韦秀兰'), 0.6)
daysAgo(6, () => refuseApplication(apply(person('王磊'), driver)))
addInterview(keeper, person('何静'), 4)
// These four applications get no reaction here, so they remain as they were sent.
daysAgo(2, () => apply(person('赵敏'), sorter))
daysAgo(0.9, () => apply(person('曹玲'), keeper))
daysAgo(0.4, () => apply(person('丁伟'), sorter))
daysAgo(0.1, () => apply(person('祁志远'), sorter))

/** Yuncang's other jobs: one closed, one refused, one under review. */
const publishJob = (job_name: string, responsibility: string, num: number) =>
  publish(yuncang, { ...sorter, job_name, responsibility, num, red_packet: 0 })
const loader = daysAgo(75, () => publishJob('装卸工', '双十一期间卸车、码垛，有叉车配合，按天排班。', 12))
// A job is decided after it is published, and this one has to be approved before it is switched
// off 44 days later.
daysAgo(74, () => decideJob(loader, true))
daysAgo(30, () => switchOff(loader))
const unclear = daysAgo(4, () => publishJob('仓库文员', '详情面谈。', 1))
daysAgo(3, () => decideJob(unclear, false, '请写明工作内容、时间和地点'))
// No decision follows, which leaves this job waiting.
daysAgo(0.2, () => publishJob('夜班分拣组长', '带领八人小组完成夜间分拣，安排岗位，交接班次，处理异常件。', 2))
