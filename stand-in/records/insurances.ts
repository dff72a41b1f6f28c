/** Insurance policies of employees and gig workers. */
import { isOneOf } from '../../src/api/values.ts'
import { EmploymentStatus, PolicyStatus } from '../../src/records/codes/employments.ts'
import { Refusal } from '../refusal.ts'
import type { Account } from './accounts.ts'
import { dateText, daysTo, seconds } from './clock.ts'
import { nameOf, type Company } from './companies.ts'
import type { Employment } from './employments.ts'
import { newIds } from './lists.ts'
import { notify } from './notices.ts'
import { termFrom, type Enrolment } from './tasks.ts'

/**
 * Stores the policies of employees and gig workers in one list and works out their status from
 * today's date unless the company has fixed one. Employee policies come in through insure, which
 * checks the dates and the employment; gig policies come in through insureWork, which takes its
 * dates from the task. Both end in add, which gives the id and the creation time. Status and its
 * texts are computed on reading, so a policy starts and expires without any update of the record.
 */
export const types: Record<string, string> = { 1: '雇主责任险', 2: '团体意外险', 3: '社保', 4: '商业保险', 5: '其他' }
export const statuses: Record<string, string> = {
  [PolicyStatus.ahead]: '待生效',
  [PolicyStatus.inForce]: '生效中',
  [PolicyStatus.over]: '已到期',
  [PolicyStatus.surrendered]: '已退保',
}
/**
 * The type is a key of the table of types above; the premium is text in yuan with two decimals.
 */
export const products = [
  {
    id: 1,
    type: '2',
    name: '团体意外险（标准版）',
    description: '意外伤害身故、伤残最高 50 万元，意外医疗 5 万元。',
    period_months: 12,
    premium: '168.00',
  },
  {
    id: 2,
    type: '1',
    name: '雇主责任险',
    description: '工作期间的伤亡、职业病和误工，最高 80 万元。',
    period_months: 12,
    premium: '320.00',
  },
  { id: 3, type: '2', name: '短期意外险', description: '适合季节工，意外医疗 3 万元。', period_months: 3, premium: '58.00' },
]

/** The insurance for gig work, which the worker confirms after arriving. The platform pays it. */
export const gigProduct = {
  id: 4,
  type: '2',
  name: '团体意外险（零工）',
  description: '上岗期间有效，按天投保，保费由平台承担。伤残和身故按比例赔付。',
  coverage: '意外身故、伤残 50 万元，意外医疗 5 万元',
  period_months: 1,
  premium: '0.00',
}

export interface Policy {
  id: number
  insured: Account
  /** A policy has one of these: it covers an employment, or gig work. */
  employment?: Employment
  enrolment?: Enrolment
  type: string
  product?: (typeof products)[number] | typeof gigProduct
  start_date: string
  end_date: string
  /** The `PolicyStatus` that the company has set; without it, the status follows from the dates. */
  fixedStatus?: number
  policy_no: string
  policy_images: string[]
  createtime: number
}
export const policies: Policy[] = []
const newId = newIds()

export const policiesOf = (person: Account) => policies.filter(({ insured }) => insured === person)
/**
 * Gig policies have no employment, so they don't appear here, even if the task belongs to the
 * company.
 */
export const policiesAt = (company: Company) => policies.filter(({ employment }) => employment?.company === company)
export const policiesFor = (employment: Employment) => policies.filter((policy) => policy.employment === employment)

export function statusOf({ fixedStatus, start_date, end_date }: Policy): number {
  // Compares with undefined, so that a status code of 0 would count as set too.
  if (fixedStatus !== undefined) return fixedStatus
  const today = dateText(seconds())
  // Dates are compared as text, which needs the year first and months and days with leading zeros.
  // Both end days are covered: from 2026-03-01 to 2026-03-31, the policy is in force on the 1st
  // and on the 31st.
  return today < start_date ? PolicyStatus.ahead : today > end_date ? PolicyStatus.over : PolicyStatus.inForce
}
/** The status text for the company. */
export function statusTextOf(policy: Policy): string {
  const status = statusOf(policy)
  // Only a policy in force can be ending soon; 30 days left still count, 31 don't.
  const isEnding = status === PolicyStatus.inForce && daysTo(policy.end_date) <= 30
  return isEnding ? '即将到期' : status === PolicyStatus.inForce ? '保障中' : statuses[status]!
}

/**
 * Expects checked values. The generated fields come after the spread, and the newest policy goes
 * to the front.
 */
function add(rest: Omit<Policy, 'id' | 'policy_images' | 'createtime'>): Policy {
  const policy = { ...rest, id: newId(), policy_images: [], createtime: seconds() }
  policies.unshift(policy)
  return policy
}
/** Insures a gig worker until the end of the task. */
export function insureWork(enrolment: Enrolment): void {
  const { task, worker } = enrolment
  // The number joins the time in seconds and the enrolment's id, so two workers insured in the
  // same second get different numbers: G17600000007 for enrolment 7 at 1760000000.
  const term = { type: gigProduct.type, ...termFrom(task), policy_no: `G${seconds()}${enrolment.id}` }
  // No number is passed on to storePictures, so the one made above stays.
  storePictures(add({ ...term, insured: worker, enrolment, product: gigProduct }), ['policies/保险单.svg'])
}

type Term = Pick<Policy, 'type' | 'start_date' | 'end_date' | 'policy_no' | 'fixedStatus'>
/**
 * Refuses missing dates and an end before the start; a policy for a single day passes.
 */
function checkTerm({ start_date, end_date }: Term): void {
  if (!start_date || !end_date || end_date < start_date) throw new Refusal('保障日期不正确')
}
export function insure(employment: Employment, term: Term, product?: Policy['product']): Policy {
  checkTerm(term)
  // Before the onboarding is confirmed, and after the person has left, no policy can be added.
  if (!isOneOf(employment.status, EmploymentStatus.employed, EmploymentStatus.onProbation))
    throw new Refusal('确认入职后才能管理保险')
  const policy = add({ ...term, insured: employment.resume.owner, employment, product })
  const content = `${types[policy.type]}，保障期限 ${term.start_date} 至 ${term.end_date}。`
  notify(employment.resume.owner, `${nameOf(employment.company)}为您投保`, { content })
  return policy
}
export function changePolicy(policy: Policy, term: Term): void {
  checkTerm(term)
  // Relies on the order of the codes: over and those after it are final. The status is the
  // computed one, so a policy whose end date has passed is closed too, though nobody has set that.
  if (statusOf(policy) >= PolicyStatus.over) throw new Refusal('保单已结束，不能修改')
  Object.assign(policy, term)
}
/**
 * Replaces the whole set of pictures instead of adding to it. An empty number keeps the present
 * one.
 */
export function storePictures(policy: Policy, paths: string[], policy_no = ''): void {
  policy.policy_images = paths
  policy.policy_no = policy_no || policy.policy_no
}
