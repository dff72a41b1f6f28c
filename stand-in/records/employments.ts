/** Employments, from the offer to the last day. One begins when an interview is passed, or with an offer. */
import type { Code } from '../../src/api/index.ts'
import { isOneOf } from '../../src/api/values.ts'
import { SignType } from '../../src/records/codes/contracts.ts'
import { EmploymentStatus, EmploymentType, WagePeriod } from '../../src/records/codes/employments.ts'
import { NoticeType } from '../../src/records/codes/notices.ts'
import { Refusal } from '../refusal.ts'
import type { Account } from './accounts.ts'
import { dateText, seconds } from './clock.ts'
import { nameOf, type Company } from './companies.ts'
import { declinePost, hire, pass, type Interview } from './interviews.ts'
import type { Job } from './jobs.ts'
import { newIds } from './lists.ts'
import { notify } from './notices.ts'
import { rewardFor } from './referrals.ts'
import { nameOfPerson, type Resume } from './resumes.ts'

export interface Terms {
  /** `2026-11-02` */
  entry_date: string
  /** `2026-11-02 09:00`: when to report on the first day. */
  report_time?: string
  /** Decimal text, for each period of `salary_type`. */
  salary_amount: string
  salary_type?: Code<typeof WagePeriod>
  probation_months: number
  position: string
  type?: Code<typeof EmploymentType>
  /** How the contract is signed; 0 if not chosen yet. */
  sign_type?: Code<typeof SignType> | 0
  /** The template of the contract. */
  template_id?: number
  /** 0 for none. */
  department_id?: number
  need_attendance?: number
  attendance_rule_id?: number
  /** Agreements that the person has to accept with the offer. */
  agreement_ids?: number[]
  /** Dispatched employees only: the company where they work, and the period. */
  work_company?: Company
  dispatch_start?: string
  dispatch_end?: string
}

export const periods = {
  [WagePeriod.month]: '月',
  [WagePeriod.day]: '天',
  [WagePeriod.week]: '周',
  [WagePeriod.hour]: '小时',
}
/** The salary without `.00`. */
export const salaryIn = ({ salary_amount }: Pick<Terms, 'salary_amount'>): string => salary_amount.replace(/\.00$/, '')

/** Personal data that the employee has confirmed to the company. */
export interface PersonalInfo {
  realname: string
  phone: string
  /** `idcard` or `other` */
  cert_type: string
  id_card: string
  other_cert_name: string
  other_cert_no: string
  address: string
  gender: number
  emergency_contact: string
  emergency_phone: string
}

export interface Employment extends Required<Omit<Terms, 'work_company'>>, Pick<Terms, 'work_company'> {
  id: number
  company: Company
  resume: Resume
  job?: Job
  interview?: Interview
  status: Code<typeof EmploymentStatus>
  /** The status before the notice, restored if the employee stays. */
  statusBeforeNotice?: Code<typeof EmploymentStatus>
  /** Notice periods. One without `to` is still running, or ended with the employment. */
  noticePeriods: { from: string; to?: string }[]
  /** The onboarding step; empty unless the status is `starting`. */
  sub_status:
    | 'waiting_onboard'
    | 'waiting_accept'
    | 'ready_confirm'
    | 'waiting_contract'
    | 'waiting_company_sign'
    | 'waiting_employee_sign'
    | ''
  user_accept: number
  personal_info?: PersonalInfo
  /** The contract fields that the employee has filled in, by key. */
  employee_vars: Record<string, string>
  /** Last day and reason of leaving; or when and why the onboarding was called off. */
  resign_date: string
  resign_reason: string
  createtime: number
  /** When the employment ended. */
  endtime?: number
}
export const employments: Employment[] = []
const newId = newIds()

export const employmentsOf = (person: Account) => employments.filter(({ resume }) => resume.owner === person)
export const employmentsAt = (company: Company) => employments.filter((employment) => employment.company === company)
/** The employment that an interview has led to, unless it was called off: the next offer creates another. */
export const employmentFrom = ({ employment }: Interview) =>
  employment?.status === EmploymentStatus.calledOff ? undefined : employment

/** Creates an employment; its terms can follow. */
export function addEmployment(company: Company, resume: Resume, rest: Partial<Employment>): Employment {
  const employment: Employment = {
    id: newId(),
    company,
    resume,
    status: EmploymentStatus.starting,
    sub_status: 'waiting_onboard',
    user_accept: 0,
    createtime: seconds(),
    entry_date: '',
    report_time: '',
    salary_amount: '',
    salary_type: WagePeriod.month,
    probation_months: 0,
    position: rest.job?.job_name ?? '',
    type: EmploymentType.fullTime,
    sign_type: 0,
    template_id: 0,
    department_id: 0,
    need_attendance: 1,
    attendance_rule_id: 0,
    agreement_ids: [],
    dispatch_start: '',
    dispatch_end: '',
    employee_vars: {},
    resign_date: '',
    resign_reason: '',
    noticePeriods: [],
    ...rest,
  }
  employments.unshift(employment)
  if (rest.interview) rest.interview.employment = employment
  return employment
}

/** Passes the interview and creates the employment. The company has yet to send an offer with the terms. */
export function passInterview(interview: Interview): Employment {
  pass(interview)
  const { job, resume } = interview
  notify(resume.owner, `您已通过“${job.job_name}”的面试`, {
    type: NoticeType.interviewResult,
    content: '企业会向您发出入职邀请，请留意通知。',
  })
  return employmentFrom(interview) ?? addEmployment(job.company, resume, { job, interview })
}

/** Refuses if the person already works for the company or has an open offer from it. */
function checkFree(company: Company, resume: Resume, known?: Employment): void {
  const others = employmentsAt(company).filter((one) => one !== known && one.resume === resume)
  if (others.some(isOnStaff)) throw new Refusal('该人才已在职')
  if (others.some(({ status, sub_status }) => status === EmploymentStatus.starting && sub_status !== 'waiting_onboard'))
    throw new Refusal('已邀请该人才入职，请等待对方答复')
}
/** Offers the person an employment, which they can accept or decline. */
export function inviteToStart(company: Company, resume: Resume, terms: Terms, interview?: Interview): Employment {
  const known = interview && employmentFrom(interview)
  checkFree(company, resume, known)
  if (interview) hire(interview)
  const employment = known ?? addEmployment(company, resume, { job: interview?.job, interview })
  fileTerms(employment, terms)
  return employment
}
export function fileTerms(employment: Employment, terms: Terms): void {
  if (employment.status !== EmploymentStatus.starting || employment.user_accept) throw new Refusal('入职状态已变化，请刷新')
  checkFree(employment.company, employment.resume, employment)
  Object.assign(employment, terms, { sub_status: 'waiting_accept' })
  const { company, resume, position, entry_date, salary_type } = employment
  notify(resume.owner, `${nameOf(company)}邀请您入职“${position}”`, {
    type: NoticeType.startOffered,
    content: `入职日期 ${entry_date}，薪资 ${salaryIn(employment)}元/${periods[salary_type]}。请确认资料后答复。`,
    extra: { employment_id: employment.id },
  })
}

function expect(employment: Employment, sub_status: Employment['sub_status']): void {
  if (employment.status !== EmploymentStatus.starting || employment.sub_status !== sub_status)
    throw new Refusal('入职状态已变化，请刷新')
}
/** The name that the employee has confirmed to the company, else that of the resume. */
export const employeeName = ({ personal_info, resume }: Employment): string => personal_info?.realname || nameOfPerson(resume)

/** Stores the employee's personal data. They can correct it until they have started. */
export function confirmPersonalInfo(employment: Employment, personal_info: PersonalInfo): void {
  if (employment.status !== EmploymentStatus.starting || employment.sub_status === 'waiting_onboard')
    throw new Refusal('入职状态已变化，请刷新')
  employment.personal_info = personal_info
}
export function acceptStart(employment: Employment, employee_vars: Record<string, string> = {}): void {
  expect(employment, 'waiting_accept')
  Object.assign(employment, { sub_status: 'ready_confirm', user_accept: 1, employee_vars })
  notify(employment.company.owner, `${employeeName(employment)}接受了入职邀请`, {
    type: NoticeType.startAnswered,
    content: '请办理合同，然后确认入职。',
    extra: { employment_id: employment.id },
  })
}

function callOff(employment: Employment, resign_reason: string): void {
  if (employment.status !== EmploymentStatus.starting) throw new Refusal('入职状态已变化，请刷新')
  Object.assign(employment, {
    status: EmploymentStatus.calledOff,
    sub_status: '',
    resign_date: dateText(seconds()),
    resign_reason,
  })
}
/** The person declines the offer, or changes their mind after accepting it. */
export function declineStart(employment: Employment, reason = ''): void {
  const answer = employment.user_accept ? '取消了入职' : '拒绝了入职邀请'
  callOff(employment, reason)
  declinePost(employment.interview)
  notify(employment.company.owner, `${employeeName(employment)}${answer}`, { type: NoticeType.employment, content: reason })
}
/** The company withdraws the offer. */
export function abandonStart(employment: Employment, reason: string): void {
  callOff(employment, reason)
  notify(employment.resume.owner, '企业取消了入职安排', { content: `${nameOf(employment.company)}：${reason}` })
}
export function confirmStart(employment: Employment): void {
  expect(employment, 'ready_confirm')
  Object.assign(employment, {
    status: employment.probation_months ? EmploymentStatus.onProbation : EmploymentStatus.employed,
    sub_status: '',
  })
  if (employmentsOf(employment.resume.owner).filter(hasStarted).length === 1) rewardFor(employment.resume.owner)
  notify(employment.resume.owner, `欢迎入职${nameOf(employment.company)}`, { type: NoticeType.employment })
}
export function endProbation(employment: Employment): void {
  if (employment.status !== EmploymentStatus.onProbation) throw new Refusal('员工状态已变化，请刷新')
  employment.status = EmploymentStatus.employed
  notify(employment.resume.owner, `您已转为${nameOf(employment.company)}的正式员工`, { type: NoticeType.employment })
}

/** Sets the onboarding step according to the state of the contract. */
export function setOnboardingStep(employment: Employment, sub_status: Employment['sub_status']): void {
  if (employment.status === EmploymentStatus.starting && employment.user_accept) employment.sub_status = sub_status
}
/** Takes over the probation period of the first contract, if that names one. */
export function setProbation(employment: Employment, months?: string): void {
  if (employment.status === EmploymentStatus.starting && months) employment.probation_months = Number(months)
}
/** Employed, on probation, or leaving. */
export const isOnStaff = ({ status }: Employment) =>
  isOneOf(status, EmploymentStatus.employed, EmploymentStatus.onProbation, EmploymentStatus.leaving)
const hasStarted = (employment: Employment) => isOnStaff(employment) || employment.status === EmploymentStatus.gone
/** Whether the date lies between the first and the last day; it can be in the future. */
export function isEmployedOn(employment: Employment, date: string): boolean {
  const { entry_date, resign_date } = employment
  return hasStarted(employment) && date >= entry_date && (!resign_date || date <= resign_date)
}
export const isEmployed = ({ status }: Employment) =>
  status === EmploymentStatus.employed || status === EmploymentStatus.onProbation
export function beginLeaving(employment: Employment, resign_date: string, resign_reason: string): void {
  if (!isEmployed(employment)) throw new Refusal('员工状态已变化，请刷新')
  Object.assign(employment, {
    status: EmploymentStatus.leaving,
    statusBeforeNotice: employment.status,
    resign_date,
    resign_reason,
  })
  employment.noticePeriods.unshift({ from: dateText(seconds()) })
}
/** Withdraws the notice: the employee stays. */
export function withdrawNotice(employment: Employment): void {
  if (employment.status !== EmploymentStatus.leaving) throw new Refusal('员工状态已变化，请刷新')
  Object.assign(employment, { status: employment.statusBeforeNotice, resign_date: '', resign_reason: '' })
  employment.noticePeriods[0]!.to = dateText(seconds())
}
/** Ends the employment, and asks both sides for a review. */
export function endEmployment(employment: Employment): void {
  if (!isOnStaff(employment)) throw new Refusal('员工状态已变化，请刷新')
  Object.assign(employment, {
    status: EmploymentStatus.gone,
    endtime: seconds(),
    resign_date: employment.resign_date || dateText(seconds()),
  })
  notify(employment.resume.owner, `您已从${nameOf(employment.company)}离职`, { content: '欢迎评价这段工作经历。' })
  notify(employment.company.owner, `${employeeName(employment)}已离职`, { content: '欢迎评价这位员工。' })
}
