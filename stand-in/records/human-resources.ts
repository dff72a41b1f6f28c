/** Companies that hire for others: their licences, their projects, and the agents who enter candidates for them. */
import type { Code } from '../../src/api/index.ts'
import { Group } from '../../src/records/codes/accounts.ts'
import {
  ChangeStatus,
  HrAgentStatus,
  HrCandidateStatus,
  HrProjectStatus,
  QualificationStatus,
} from '../../src/records/codes/human-resources.ts'
import { Refusal } from '../refusal.ts'
import type { Account } from './accounts.ts'
import { seconds } from './clock.ts'
import { nameOf, type Company } from './companies.ts'
import { newIds } from './lists.ts'
import { notify } from './notices.ts'
import { isIdCard, isMobile } from './numbers.ts'

/**
 * Holds licences, projects, agents and candidates in four lists in memory, linked by object
 * references. An agent can enter candidates once the company's licences are approved, the agent is
 * accepted and the project is on; projectsFor joins these three conditions. Functions that change
 * a record check its present status first where a step depends on it, then update the object in
 * place, so that linked records see the change. Decisions and candidate entries by agents are
 * followed by a notice to the person concerned.
 */
interface Papers {
  license_image: string
  dispatch_license_image: string
}
interface Qualification extends Papers {
  id: number
  company: Company
  status: Code<typeof QualificationStatus>
  audit_remark: string
  /** New licences that are to replace the approved ones. */
  change?: Papers & { status: Code<typeof ChangeStatus>; audit_remark: string }
}
export interface Project {
  id: number
  company: Company
  name: string
  remark: string
  /** An `HrProjectStatus`: new candidates need one that is on. */
  status: number
}
interface AgentForm {
  name: string
  mobile: string
  id_card: string
  bank_account: string
  bank_name: string
}
/** One for each person and company. */
export interface HrAgent extends AgentForm {
  id: number
  company: Company
  account: Account
  status: Code<typeof HrAgentStatus>
  audit_remark: string
}
interface CandidateForm {
  name: string
  mobile: string
  id_card: string
  /** `2026-11-02 09:00:00` */
  interview_time: string
}
export interface Candidate extends Omit<CandidateForm, 'interview_time'> {
  id: number
  project: Project
  /** Missing if the company entered the candidate itself. */
  agent?: HrAgent
  /**
   * Seconds since the epoch, converted from the form's text by checked.
   */
  interview_time: number
  status: Code<typeof HrCandidateStatus>
  createtime: number
}
/**
 * New records go to the front of this list and the three below, so the latest comes first.
 */
const qualifications: Qualification[] = []
export const projects: Project[] = []
export const hrAgents: HrAgent[] = []
export const candidates: Candidate[] = []
/**
 * The counters are separate, so a project and an agent can have the same id.
 */
const [newId, newProjectId, newAgentId, newCandidateId] = [newIds(), newIds(), newIds(), newIds()]

/* Licences */

export const qualificationOf = (company: Company) => qualifications.find((one) => one.company === company)
/**
 * Stays true while a change is under review or after it is refused, because the change has a
 * status of its own. A company without papers is not qualified.
 */
export const isQualified = (company: Company) => qualificationOf(company)?.status === QualificationStatus.approved

/**
 * Both pictures are needed, and nothing may be under review yet: neither the first licences nor a
 * change of approved ones. A company therefore has one open submission at a time.
 */
export function submitPapers(company: Company, papers: Papers): Qualification {
  if (!papers.license_image || !papers.dispatch_license_image) throw new Refusal('请上传两张许可证图片')
  const known = qualificationOf(company)
  if (known?.status === QualificationStatus.underReview) throw new Refusal('资质正在审核中')
  if (known?.change?.status === ChangeStatus.underReview) throw new Refusal('资质变更正在审核中')
  const sent = { ...papers, status: QualificationStatus.underReview, audit_remark: '' }
  // An approved record keeps its licences and gets the new ones as a change, which replaces an
  // earlier refused change. A refused record is overwritten and goes back under review, with its
  // old remark cleared.
  if (known) return Object.assign(known, known.status === QualificationStatus.approved ? { change: sent } : sent)
  const qualification = { id: newId(), company, ...sent }
  qualifications.unshift(qualification)
  return qualification
}
/** Decides on the new licences, if there are any, else on the first ones. Until approval the old ones stay valid. */
export function decidePapers(qualification: Qualification, isPassed: boolean, remark = ''): void {
  // The change is read before the updates, because approval removes it from the record and the
  // title of the notice still depends on it.
  const { change, company } = qualification
  // A refusal without a remark gets a standard reason, while an approval may have an empty one.
  const audit_remark = remark || (isPassed ? '' : '许可证图片不清晰，请重新拍摄')
  // There are three outcomes: first papers get their status directly; an approved change copies
  // its pictures over the old ones and is then cleared; a refused change is marked, and the record
  // around it stays as it is. In the second case the status comes after the spread, so that it
  // replaces the status of the change.
  if (!change)
    Object.assign(qualification, { status: isPassed ? QualificationStatus.approved : QualificationStatus.refused, audit_remark })
  else if (isPassed)
    Object.assign(qualification, { ...change, status: QualificationStatus.approved, audit_remark, change: undefined })
  else Object.assign(change, { status: ChangeStatus.refused, audit_remark })
  const what = change ? '人力资源资质变更' : '人力资源资质'
  notify(company.owner, `${what}${isPassed ? '已通过' : '未通过'}`, { content: audit_remark })
}
export const papersToDecide = () =>
  qualifications.filter(
    ({ status, change }) => status === QualificationStatus.underReview || change?.status === ChangeStatus.underReview,
  )

/* Projects */

export const projectsOf = (company: Company) => projects.filter((project) => project.company === company)
/**
 * With a known project this edits it in place, so candidates that refer to it see the new name and
 * status at once. The company applies just to new projects.
 */
export function saveProject(company: Company, form: Pick<Project, 'name' | 'remark' | 'status'>, known?: Project): Project {
  if (!form.name.trim()) throw new Refusal('请填写项目名称')
  if (known) return Object.assign(known, form)
  const project = { id: newProjectId(), company, ...form }
  projects.unshift(project)
  return project
}

/* Agents */

export const hrAgentsAt = (company: Company) => hrAgents.filter((agent) => agent.company === company)
export const hrAgentOf = (account: Account, company: Company) => hrAgentsAt(company).find((agent) => agent.account === account)

/**
 * Guards the steps of an agent: it throws unless the present status is one of the wanted ones, for
 * example when the same application is decided a second time.
 */
function expect({ status }: HrAgent, ...wanted: Code<typeof HrAgentStatus>[]): void {
  if (!wanted.includes(status)) throw new Refusal('代理人状态已变化，请刷新')
}
/**
 * The text follows the company's name without a space, so it has to start with the verb.
 */
const tell = ({ account, company }: HrAgent, what: string, content = '') => notify(account, nameOf(company) + what, { content })

export function applyAsHrAgent(account: Account, company: Company, form: AgentForm): HrAgent {
  if (account.group_id === Group.company) throw new Refusal('请使用个人账号申请')
  if (!form.name.trim()) throw new Refusal('请填写真实姓名')
  if (!isMobile(form.mobile)) throw new Refusal('请填写正确的手机号')
  if (!isIdCard(form.id_card)) throw new Refusal('请填写正确的身份证号')
  // Takes 12 to 19 digits without spaces or other separators.
  if (!/^\d{12,19}$/.test(form.bank_account)) throw new Refusal('请填写正确的银行卡号')
  if (!form.bank_name.trim()) throw new Refusal('请填写开户行')
  const known = hrAgentOf(account, company)
  // Applying again is possible only after a refusal; waiting, accepted and disabled agents are
  // turned away.
  if (known) expect(known, HrAgentStatus.refused)
  const sent = { ...form, status: HrAgentStatus.waiting, audit_remark: '' }
  // A second application reuses the old record with its id, so there is still one agent for this
  // account and company.
  const agent = known ? Object.assign(known, sent) : { id: newAgentId(), company, account, ...sent }
  if (!known) hrAgents.unshift(agent)
  notify(company.owner, `${form.name}申请成为人力资源代理人`, { content: '请在“人力资源管理”中审核。' })
  return agent
}
export function auditHrAgent(agent: HrAgent, isPassed: boolean, audit_remark = ''): void {
  // Must come before the update, so that a decision can't be overturned by a second one.
  expect(agent, HrAgentStatus.waiting)
  Object.assign(agent, { status: isPassed ? HrAgentStatus.accepted : HrAgentStatus.refused, audit_remark })
  tell(agent, isPassed ? '通过了您的代理人申请' : '未通过您的代理人申请', audit_remark)
}
export function enableHrAgent(agent: HrAgent, isOn: boolean): void {
  // The switch moves between accepted and disabled. A waiting or refused applicant therefore can't
  // become active by this way, past the audit.
  expect(agent, isOn ? HrAgentStatus.disabled : HrAgentStatus.accepted)
  agent.status = isOn ? HrAgentStatus.accepted : HrAgentStatus.disabled
  tell(agent, isOn ? '恢复了您的代理人权限' : '停用了您的代理人权限')
}
/** The open projects for which the account can enter candidates. */
export const projectsFor = (account: Account) =>
  projects.filter(
    ({ company, status }) =>
      status === HrProjectStatus.on && isQualified(company) && hrAgentOf(account, company)?.status === HrAgentStatus.accepted,
  )

/* Candidates */

export const candidatesAt = (company: Company) => candidates.filter(({ project }) => project.company === company)
/**
 * Covers the person's entries at different companies. Candidates that a company entered itself
 * have no agent and don't match.
 */
export const candidatesBy = (account: Account) => candidates.filter(({ agent }) => agent?.account === account)

/**
 * Checks the form and returns the fields to store, with the interview time in seconds. When
 * editing, the caller passes the candidate as known, or it would be found as its own duplicate.
 */
function checked(project: Project, { interview_time, name, mobile, id_card }: CandidateForm, known?: Candidate) {
  const form = { name, mobile, id_card }
  if (!form.name.trim()) throw new Refusal('请填写姓名')
  if (!isMobile(form.mobile)) throw new Refusal('请填写正确的手机号')
  if (!isIdCard(form.id_card)) throw new Refusal('请填写正确的身份证号')
  // "2026-11-02 09:00:00" becomes "2026-11-02T09:00:00", which is read in the local time zone of
  // the process because it names none. Unreadable or empty text gives NaN, which the next line
  // refuses.
  const time = Date.parse(interview_time.replace(' ', 'T')) / 1000
  if (!time) throw new Refusal('请选择面试日期')
  // The last character of a card number may be a small or a capital X, so both sides are compared
  // in capitals. The same person may be in another project.
  const isSame = (one: Candidate) =>
    one !== known && one.project === project && one.id_card.toUpperCase() === form.id_card.toUpperCase()
  if (candidates.some(isSame)) throw new Refusal('该身份证号已录入此项目，请勿重复录入')
  return { ...form, project, interview_time: time }
}
/**
 * Without an agent the company itself is acting, and only the project is checked.
 */
function expectOpen({ status }: Project, agent?: HrAgent): void {
  if (status !== HrProjectStatus.on) throw new Refusal('该项目已停用，请选择其他项目')
  if (agent && agent.status !== HrAgentStatus.accepted) throw new Refusal('代理人已停用，不能录入人员')
}
export function enterCandidate(project: Project, form: CandidateForm, agent?: HrAgent): Candidate {
  // Comes first, so a closed project or a disabled agent is reported before mistakes in the form.
  expectOpen(project, agent)
  const candidate = {
    ...checked(project, form),
    id: newCandidateId(),
    agent,
    status: HrCandidateStatus.toInterview,
    createtime: seconds(),
  }
  candidates.unshift(candidate)
  // The company gets no notice about candidates that it entered itself.
  if (agent) notify(project.company.owner, `“${project.name}”新增了${candidate.name}`, { content: `代理人：${agent.name}` })
  return candidate
}
export function editCandidate(candidate: Candidate, project: Project, form: CandidateForm): void {
  // Relies on the order of the status codes: those above passed are closed for edits.
  if (candidate.status > HrCandidateStatus.passed) throw new Refusal('该人员状态已变化，不能再修改')
  // An account has a separate agent record at each company.
  const agent = candidate.agent && hrAgentOf(candidate.agent.account, project.company)
  // A candidate can stay in a project that no longer takes new ones.
  if (project !== candidate.project) expectOpen(project, agent)
  // The check runs before anything is assigned, so a refused form leaves the candidate unchanged.
  // The result includes the project, which is how a candidate moves to another one; the agent is
  // replaced by the record at that project's company.
  Object.assign(candidate, checked(project, form, candidate), { agent })
}
/**
 * Texts for the notice to the agent; the type of the status makes the lookup in moveCandidate need
 * an entry for each code.
 */
const outcomes = {
  [HrCandidateStatus.toInterview]: '待面试',
  [HrCandidateStatus.notPassed]: '面试未通过',
  [HrCandidateStatus.passed]: '面试通过',
  [HrCandidateStatus.employed]: '在职',
  [HrCandidateStatus.gone]: '离职',
  [HrCandidateStatus.lapsed]: '已失效',
}
export function moveCandidate(candidate: Candidate, status: Code<typeof HrCandidateStatus>): void {
  candidate.status = status
  // A candidate whom the company entered has no agent to be told.
  if (candidate.agent) tell(candidate.agent, `更新了${candidate.name}的状态`, outcomes[status])
}
