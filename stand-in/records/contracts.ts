/** Contracts of employers and workers. Both sides sign online, or the company uploads a paper contract and confirms it. */
import type { Code } from '../../src/api/index.ts'
import { isOneOf } from '../../src/api/values.ts'
import { ContractStatus, SignType, VarsStatus } from '../../src/records/codes/contracts.ts'
import { EmploymentStatus, EmploymentType } from '../../src/records/codes/employments.ts'
import { EnrollStatus } from '../../src/records/codes/gigs.ts'
import { NoticeType } from '../../src/records/codes/notices.ts'
import { Refusal } from '../refusal.ts'
import type { Account } from './accounts.ts'
import { dateText, daysTo, seconds } from './clock.ts'
import { companies, legalNameOf } from './companies.ts'
import { setProbation, setOnboardingStep, type Employment } from './employments.ts'
import { newIds } from './lists.ts'
import { notify } from './notices.ts'
import { realNameOf } from './real-names.ts'
import { agreeLeaving, dropAgreement } from './resignations.ts'
import { nameOfPerson, resumeOf } from './resumes.ts'
import { workerNameIn, shareOf, termFrom, type Enrolment, type Task } from './tasks.ts'
import { valuesForTerm, PROBATION, reusedFields, templateWith, termIn, type Template, type VarRow } from './templates.ts'
import { yuanOf } from './wallets.ts'

/**
 * The values of a contract's fields by var_key. Code here replaces a contract's whole map instead
 * of changing entries, so contracts can share one.
 */
type Values = Record<string, string>
export type Side = 'company' | 'employee'

interface Terms {
  title: string
  contract_no: string
  /** `2026-11-02` */
  start_date: string
  /**
   * Empty for a contract without a fixed end.
   */
  end_date: string
}
type Status = Code<typeof ContractStatus>
export interface Contract extends Terms {
  id: number
  /** The employer's account; for gig work it can be a person's. */
  employer: Account
  worker: Account
  /**
   * createContract sets the employment and createGigContract the enrolment. Code that handles both
   * kinds checks which of the two is there.
   */
  employment?: Employment
  enrolment?: Enrolment
  /** Missing for a paper contract. */
  template?: Template
  sign_type: Code<typeof SignType>
  status: Status
  company_vars: Values
  employee_vars: Values
  /** Path of the uploaded paper contract. */
  offline_file: string
  /** Set once the e-signing service has the contract. */
  esign_flow_id: string
  /** The name of each side when it signed, or when a paper contract was confirmed; later changes of a name don't affect the contract. */
  signed_as: Partial<Record<Side, string>>
  createtime: number
  /**
   * Set by move when the contract comes into force, not at the first signature.
   */
  sign_time?: number
  /** The status that each account has last received. */
  seenStatus: Map<Account, number>
}
/**
 * The newest contract comes first, because add puts it at the front. Lookups with find rely on
 * this order to get the latest match.
 */
export const contracts: Contract[] = []
const newId = newIds()
/** A generated number, for a contract that the company hasn't numbered. */
const ownNumber = ({ id, createtime }: Contract) => `HT${dateText(createtime).replaceAll('-', '')}${id}`

export const contractsOf = (employment: Employment) => contracts.filter((contract) => contract.employment === employment)
/**
 * The template's scene decides if there is a template. A paper contract has none, so its title
 * decides: one that contains 离职 counts as an agreement on leaving, and changing the title can
 * change the answer.
 */
export const isLeaveAgreement = ({ title, template }: Contract) =>
  template?.scene === 'leave' || (!template && title.includes('离职'))
/**
 * Relies on void having a higher number than the other statuses.
 */
const isLive = ({ status }: Contract) => status < ContractStatus.void

const nameOrDefault = (person: Account) => nameOfPerson(resumeOf(person)) || '员工'
/**
 * The name recorded at signing comes first, then the one in the enrolment, then the one in the
 * resume.
 */
const nameOfWorker = ({ worker, enrolment, signed_as }: Contract) =>
  signed_as.employee ?? (enrolment ? workerNameIn(enrolment) : nameOrDefault(worker))
const companyBehind = (employer: Account) => companies.find(({ owner }) => owner === employer)
/**
 * An employer without a company is a person, as gig work allows, and is called by the name in the
 * resume.
 */
export const nameOfEmployer = ({ employer, signed_as }: Contract) => {
  const company = companyBehind(employer)
  return signed_as.company ?? (company ? legalNameOf(company) : nameOrDefault(employer))
}

/** The contracts of an employment that aren't void, without agreements on leaving. */
export const liveContracts = (employment: Employment) =>
  contractsOf(employment).filter((one) => isLive(one) && !isLeaveAgreement(one))
/** The contract in force; if there is none, the latest one. */
export function currentContract(employment: Employment): Contract | undefined {
  const made = liveContracts(employment)
  // The list runs from new to old, so with two contracts in force, as after a signed renewal, this
  // picks the newer one.
  return made.find(({ status }) => status === ContractStatus.inForce) ?? made[0]
}

/** Updates the onboarding step of an employment after a change of its contracts. */
function updateOnboarding(employment: Employment): void {
  // Without a live contract, status is undefined, which the last line turns into waiting_contract.
  // The sign type is read from the contract and not from the employment.
  const { status, sign_type } = currentContract(employment) ?? {}
  // An unsigned contract and one signed by the employee alone both wait for the company.
  const online =
    status === ContractStatus.signedByCompany
      ? 'waiting_employee_sign'
      : status === ContractStatus.inForce
        ? 'ready_confirm'
        : 'waiting_company_sign'
  // A paper contract is ready as soon as a file has been uploaded, even before the company
  // confirms it.
  const paper = status !== ContractStatus.unsigned ? 'ready_confirm' : 'waiting_contract'
  setOnboardingStep(employment, status === undefined ? 'waiting_contract' : sign_type === SignType.paper ? paper : online)
}
/**
 * Status changes go through here, so that their effects on the resignation, the probation and the
 * onboarding aren't forgotten. The check comes first: a refused change leaves the contract as it
 * was.
 */
function move(contract: Contract, from: Status[], status: Status): void {
  if (!from.includes(contract.status)) throw new Refusal('合同状态已变化，请刷新')
  // The status has to be set before updateOnboarding runs, since that looks for the current
  // contract by its status.
  contract.status = status
  if (status === ContractStatus.inForce) {
    contract.sign_time = seconds()
    // Both name functions prefer a name that is already recorded. The side that signed first keeps
    // its name from that time, and the other side gets its present one.
    contract.signed_as = { company: nameOfEmployer(contract), employee: nameOfWorker(contract) }
    // This runs for each contract that comes into force, not just for agreements on leaving. The
    // id is what links a contract to a resignation, and the end date is passed on as the last day.
    agreeLeaving(contract.id, contract.end_date)
    if (contract.employment) setProbation(contract.employment, contract.company_vars[PROBATION])
  }
  // A void contract can no longer settle a leaving, so its link to a resignation is given up.
  if (status === ContractStatus.void) dropAgreement(contract.id)
  if (contract.employment) updateOnboarding(contract.employment)
}

/** The ids in a notice about the contract. They make it open the gig order, the onboarding or the contract. */
function noticeExtra({ id, employment, enrolment }: Contract): Record<string, number> {
  // The enrolment is checked first, since a gig contract has no employment to open.
  if (enrolment) return { enroll_id: enrolment.id }
  return employment?.status === EmploymentStatus.starting
    ? { contract_id: id, employment_id: employment.id, confirm_onboard: 1 }
    : { contract_id: id }
}
/**
 * The employer's name is put directly before the text, so the text has to go on from it, as in
 * 已确认您的线下合同.
 */
const tellWorker = (contract: Contract, what: string) =>
  notify(contract.worker, nameOfEmployer(contract) + what, { type: NoticeType.progress, extra: noticeExtra(contract) })

/**
 * Every new contract is made here. The values in rest override the defaults, and a missing number
 * or title is filled in afterwards.
 */
function add(employer: Account, worker: Account, rest: Partial<Contract>): Contract {
  const id = newId()
  const contract: Contract = {
    id,
    employer,
    worker,
    title: '',
    start_date: '',
    end_date: '',
    sign_type: SignType.online,
    status: ContractStatus.unsigned,
    company_vars: {},
    employee_vars: {},
    offline_file: '',
    esign_flow_id: '',
    signed_as: {},
    createtime: seconds(),
    seenStatus: new Map(),
    ...rest,
    contract_no: rest.contract_no ?? '',
  }
  // The number is built from the id and the creation time, so the contract object must exist
  // first. With id 12 and the day 2026-11-02 it is HT2026110212.
  contract.contract_no ||= ownNumber(contract)
  contract.title ||= contract.template?.name ?? '劳动合同'
  contracts.unshift(contract)
  // The contract has to be in the list by now, because updateOnboarding searches the list.
  if (contract.employment) updateOnboarding(contract.employment)
  return contract
}

/**
 * For an online contract, a date given here can be overridden by one in company_vars.
 */
interface Form extends Partial<Terms> {
  template_id?: number | string
  sign_type?: Code<typeof SignType>
  company_vars?: Values
}
export function createContract(
  employment: Employment,
  { template_id, sign_type = SignType.online, company_vars = {}, ...terms }: Form,
): Contract {
  const { company, resume, status, user_accept, employee_vars } = employment
  if (status === EmploymentStatus.gone || status === EmploymentStatus.calledOff) throw new Refusal('该员工已离职或已取消入职')
  // This check applies before the start of work. For an employee who has started, user_accept
  // doesn't matter.
  if (status === EmploymentStatus.starting && !user_accept)
    throw new Refusal('员工尚未确认入职意向和个人资料，暂不能发起或签署合同。')
  // A paper contract ignores template_id. An online one needs a template that exists, or the next
  // line refuses.
  const template = sign_type === SignType.paper ? undefined : templateWith(template_id)
  if (sign_type !== SignType.paper && !template) throw new Refusal('请选择合同模板')
  // The order matters: the term found in company_vars comes after the form's dates and overrides
  // them. An open-ended contract thus gets an empty end date even if the form sent one. The
  // employee's values are copied, so the contract has a map of its own.
  const rest = {
    ...terms,
    ...termIn(company_vars),
    employment,
    template,
    sign_type,
    company_vars,
    employee_vars: { ...employee_vars },
  }
  return add(company.owner, resume.owner, rest)
}

/** Creates the contract of an enrolment, or rewrites it as long as nobody has signed. */
export function createGigContract(enrolment: Enrolment, template: Template, company_vars: Values): Contract {
  // Void contracts are passed over, so an enrolment whose contract was voided can get a new one.
  const known = contracts.find((contract) => contract.enrolment === enrolment && isLive(contract))
  // An unsigned contract has status 0, which counts as false here. Any other live status means
  // that at least one side has signed.
  if (known?.status) throw new Refusal('合同已有签署记录，无法修改')
  // Rewriting swaps the template and the values but keeps the id, the number and the place in the
  // list.
  if (known) return Object.assign(known, { template, company_vars })
  // Reached just for a new contract; rewriting an existing one doesn't ask again whether the
  // worker has arrived.
  if (enrolment.status !== EnrollStatus.arrived) throw new Refusal('零工到岗后才能签署合同')
  const { task, worker } = enrolment
  return add(task.employer, worker, { enrolment, template, company_vars, ...termFrom(task) })
}

/** The latest contract that isn't void. Until somebody has signed it, the company can change it instead of adding another. */
export const existingContract = (about: Employment | Enrolment) =>
  contracts.find((one) => (one.employment === about || one.enrolment === about) && isLive(one) && !isLeaveAgreement(one))

/**
 * The new values replace the old ones as a whole. The term is worked out again from them, so that
 * the dates on the contract and in its fields agree.
 */
export function changeCompanyVars(contract: Contract, company_vars: Values): void {
  if (contract.status !== ContractStatus.unsigned) throw new Refusal('合同已有签署记录，无法修改', 0, { can_update: false })
  Object.assign(contract, { company_vars, ...termIn(company_vars) })
}

/** Contract fields that are known from the task. */
export const valuesFromTask = (task: Task): Values => ({
  gznr01: task.requirement,
  gzdd02: task.address,
  bc03: yuanOf(shareOf(task)),
  lxdh04: task.employer.mobile,
})
/** Contract fields that are known from the worker's verification and resume. */
export function valuesFromWorker(worker: Account): Values {
  // Without a verification form these are empty, and the name and date of birth come from the
  // resume.
  const { username, idcard, address } = realNameOf(worker).form ?? { username: '', idcard: '', address: '' }
  // An identity number holds the date of birth from its seventh to its fourteenth digit: 19900305
  // there gives 1990, 03 and 05.
  const birth = idcard ? [idcard.slice(6, 10), idcard.slice(10, 12), idcard.slice(12, 14)] : []
  // The defaults cover a resume without a birthdate: splitting an empty text gives one empty part,
  // and month and day would be undefined.
  const [emp_birth_year = '', month = '', day = ''] = birth.length
    ? birth
    : (resumeOf(worker).personal.birthdate || '').split('-')
  // Number removes the leading zero, so 03 becomes 3. The check before it keeps an empty month or
  // day empty; otherwise it would turn into 0.
  return {
    emp_name: username || resumeOf(worker).personal.realname,
    emp_idcard: idcard,
    emp_address: address,
    emp_birth_year,
    emp_birth_month: month && String(Number(month)),
    emp_birth_day: day && String(Number(day)),
  }
}
/**
 * An empty value falls back to the row's own one. The rows are copied, so those of the template
 * stay unchanged.
 */
export const withValues = (rows: VarRow[], values: Values): VarRow[] =>
  rows.map((row) => ({ ...row, value: values[row.var_key] || row.value || '' }))

/**
 * Converting is_required lets both 1 and the text "1" mark a required field. An empty text counts
 * as missing.
 */
const firstMissing = (rows: VarRow[], values: Values) =>
  rows.find(({ var_key, is_required }) => Number(is_required) === 1 && !values[var_key])
export function varsStatus({ template, employee_vars }: Contract): Code<typeof VarsStatus> {
  // Covers paper contracts, which have no template, and templates that ask the employee for
  // nothing.
  if (!template?.staff.length) return VarsStatus.none
  return firstMissing(template.staff, employee_vars) ? VarsStatus.missing : VarsStatus.filled
}
/**
 * The employee can fill in the fields until they sign, also after the company has signed. The void
 * status is checked first so that it gets its own message instead of the one about signing.
 */
export function fillEmployeeVars(contract: Contract, values: Values): void {
  if (contract.status > ContractStatus.inForce) throw new Refusal('合同已作废')
  if (contract.status !== ContractStatus.unsigned && contract.status !== ContractStatus.signedByCompany)
    throw new Refusal('您已签署合同，信息不可再修改')
  // Checked before anything is stored, so a refusal keeps the earlier values.
  const missing = firstMissing(contract.template?.staff ?? [], values)
  if (missing) throw new Refusal(`请填写${missing.var_label}`)
  contract.employee_vars = values
}

/** Reusable values of the employer's last contract with this template. */
export function earlierValues(employer: Account, template: Template): Values {
  // Void contracts count too, and the template must be the same object, not just an equal one. If
  // there is no such contract, the result is empty.
  const last = contracts.find((contract) => contract.employer === employer && contract.template === template)
  return Object.fromEntries(Object.entries(last?.company_vars ?? {}).filter(([key]) => reusedFields.includes(key)))
}

const signedBy = { company: ContractStatus.signedByCompany, employee: ContractStatus.signedByEmployee }
/**
 * A side has signed if the status is its own or the contract is in force, which takes both
 * signatures.
 */
export const hasSigned = ({ status }: Contract, side: Side): boolean => isOneOf(status, signedBy[side], ContractStatus.inForce)
/** Hands the contract to the e-signing service; refuses if it isn't this side's turn. */
export function beginSigning(contract: Contract, side: Side): void {
  // It is a side's turn while the contract is unsigned or signed by the other side alone. Paper
  // contracts are excluded at any status.
  const isDue =
    contract.sign_type === SignType.online &&
    isOneOf(contract.status, ContractStatus.unsigned, signedBy[side === 'company' ? 'employee' : 'company'])
  if (!isDue) throw new Refusal('合同状态已变化，请刷新')
  // The id is kept once set, so the second side continues the flow that the first one began.
  contract.esign_flow_id ||= `flow-${contract.id}`
}
export function sign(contract: Contract, side: Side): void {
  const other = signedBy[side === 'company' ? 'employee' : 'company']
  // If the other side has signed, this signature brings the contract into force; otherwise it sets
  // this side's own status. A second signature by the same side fails, because its own status
  // isn't in the list.
  move(contract, [ContractStatus.unsigned, other], contract.status === other ? ContractStatus.inForce : signedBy[side])
  // Needed for the first signature, when move records no names yet. For the second it sets the
  // same name again.
  contract.signed_as[side] = side === 'company' ? nameOfEmployer(contract) : nameOfWorker(contract)
  // Read after move, so it tells whether this signature was the last one needed.
  const isDone = contract.status === ContractStatus.inForce
  if (side === 'company') tellWorker(contract, `已在合同上盖章${isDone ? '，合同已生效' : '，请您签署'}`)
  else {
    // The side that hasn't just signed gets the notice: it learns that the contract is in force,
    // or that its own signature is due.
    const what = isDone ? '，合同已生效' : '，请您盖章'
    notify(contract.employer, `${nameOfWorker(contract)}已签署合同${what}`, {
      type: NoticeType.progress,
      extra: noticeExtra(contract),
    })
  }
}

/** Whether the status has changed since the account last asked; remembers the current one. */
export function hasChangedFor(asker: Account, { status, seenStatus }: Contract): boolean {
  // An account that hasn't asked before is treated as if it had last seen an unsigned contract
  // (0). Its first question gives false for an unsigned contract and true for one that has been
  // signed.
  const before = seenStatus.get(asker) ?? 0
  seenStatus.set(asker, status)
  return status !== before
}

/** Stores a paper contract and its terms. Empty values change nothing, but an empty number brings back the generated one. */
export function storePaper(contract: Contract, offline_file: string, terms: Partial<Terms>): void {
  if (contract.sign_type !== SignType.paper) throw new Refusal('线上合同无需上传文件')
  // Empty values are left out here, so they can't overwrite what the contract has.
  const given = Object.entries({ offline_file, ...terms }).filter(([, value]) => value)
  // A new file moves the contract to the status that waits for the company's confirmation. Without
  // a file the status stays, but move still refuses a contract that is in force or void, before
  // any of the terms are changed.
  move(
    contract,
    [ContractStatus.unsigned, ContractStatus.signedByEmployee, ContractStatus.signedByCompany],
    offline_file ? ContractStatus.signedByEmployee : contract.status,
  )
  Object.assign(contract, Object.fromEntries(given))
  // This must compare with the empty text: a number that is left out arrives as undefined and has
  // to leave the present one alone.
  if (terms.contract_no === '') contract.contract_no = ownNumber(contract)
}
export function confirmPaper(contract: Contract): void {
  // The file is checked separately because the status alone doesn't prove it: move below also
  // accepts an unsigned contract.
  if (!contract.offline_file) throw new Refusal('请先上传合同文件')
  move(
    contract,
    [ContractStatus.unsigned, ContractStatus.signedByEmployee, ContractStatus.signedByCompany],
    ContractStatus.inForce,
  )
  tellWorker(contract, '已确认您的线下合同')
}
export function voidContract(contract: Contract): void {
  // A contract in force can't be voided, and one that is already void is refused as well, so the
  // worker isn't told twice.
  move(contract, [ContractStatus.unsigned, ContractStatus.signedByEmployee, ContractStatus.signedByCompany], ContractStatus.void)
  tellWorker(contract, `已作废合同“${contract.title}”`)
}
/** Voids the contracts that aren't signed by both sides, after their employment or enrolment has ended. */
export function dropContracts(about: Employment | Enrolment): void {
  // voidContract changes the status but doesn't remove the contract, so the list can be walked
  // safely meanwhile.
  for (const contract of contracts)
    if ((contract.employment === about || contract.enrolment === about) && contract.status < ContractStatus.inForce)
      voidContract(contract)
}

/** Switches between online and paper. Contracts begun in the other way become void. */
export function switchSignType(employment: Employment, sign_type: Code<typeof SignType>): void {
  if (employment.status !== EmploymentStatus.starting) throw new Refusal('员工已入职，无法切换签署方式')
  const made = liveContracts(employment)
  // Checked before the loop, so a refusal comes before any contract has been voided.
  if (made.some(({ status }) => status === ContractStatus.inForce)) throw new Refusal('合同已生效，无法切换签署方式')
  for (const contract of made) if (contract.sign_type !== sign_type) voidContract(contract)
  employment.sign_type = sign_type
  // Needed even if the loop voids nothing, for instance when there is no contract yet.
  updateOnboarding(employment)
}

export function renewContract(old: Contract, terms: Partial<Terms>): Contract {
  const { start_date, end_date } = terms
  // The old contract stays in force; the renewal is a new, unsigned one next to it. Gig contracts
  // have no employment and are refused here.
  if (old.status !== ContractStatus.inForce || !old.employment || isLeaveAgreement(old))
    throw new Refusal('只有已生效的劳动合同可以续签')
  // Dates in the form 2026-11-02 sort correctly as text. Equal dates are refused too.
  if (!start_date || !end_date || end_date <= start_date) throw new Refusal('截止日期必须晚于起始日期')
  const { employer, worker, employment, template, sign_type, company_vars, employee_vars } = old
  const rest = { employment, template, sign_type, employee_vars }
  // The template, the sign type and the employee's values carry over. The company's values are
  // adapted to the new term, so that no old dates stay in the text. Number and title are new
  // unless the terms give them.
  return add(employer, worker, { ...terms, ...rest, company_vars: valuesForTerm({ start_date, end_date }, company_vars) })
}

/** The last day of the contract; after a leaving, that of the employment. Empty if there is none. */
function lastDayOf({ end_date, employment }: Contract): string {
  const hasLeft = employment?.status === EmploymentStatus.gone
  // After a leaving, the earlier date counts. With an end date of 2027-11-01 and a last day of
  // 2026-11-20 the result is 2026-11-20; a contract that ended before the leaving keeps its own
  // date. One without an end takes the last day of the employment.
  return hasLeft && (!end_date || employment.resign_date < end_date) ? employment.resign_date : end_date
}
/** Whether a contract in force has expired, or will within 30 days. */
export function termOf(contract: Contract): 'active' | 'expiring' | 'expired' | undefined {
  if (contract.status !== ContractStatus.inForce || isLeaveAgreement(contract)) return
  const left = daysTo(lastDayOf(contract))
  // Both 0 and 30 days left count as expiring, 31 as active, and a negative number as expired.
  return left < 0 ? 'expired' : left <= 30 ? 'expiring' : 'active'
}

const statusTexts: Record<number, string> = {
  [ContractStatus.unsigned]: '待签署',
  [ContractStatus.signedByEmployee]: '待企业签',
  [ContractStatus.signedByCompany]: '待员工签',
  [ContractStatus.inForce]: '合同生效',
  [ContractStatus.void]: '已作废',
}
/**
 * Uses the online texts except for the three statuses before the contract is in force. Both
 * one-sided statuses read 待确认, since a paper contract just waits for the company.
 */
const paperStatusTexts: Record<number, string> = {
  ...statusTexts,
  [ContractStatus.unsigned]: '待上传',
  [ContractStatus.signedByEmployee]: '待确认',
  [ContractStatus.signedByCompany]: '待确认',
}
/**
 * Builds a flat view for display and leaves the contract unchanged. Some values appear under two
 * names, such as employee_name and user_name, and optional parts become 0 or an empty text.
 */
export function shownContract(contract: Contract) {
  const { worker, employment, enrolment, template, start_date, status } = contract
  // Can be earlier than the contract's own end date, or replace a missing one, once the employee
  // has left.
  const end_date = lastDayOf(contract)
  const { id, title, contract_no, sign_type, offline_file, esign_flow_id, createtime, sign_time } = contract
  const [employee_name, company_name] = [nameOfWorker(contract), nameOfEmployer(contract)]
  // Without a template, as on paper, the type follows from the title by way of isLeaveAgreement.
  const contract_type = template?.type_text ?? (isLeaveAgreement(contract) ? '离职协议' : '劳动合同')
  const { mobile, nickname, avatar } = worker
  return {
    id,
    title,
    contract_no,
    sign_type,
    offline_file,
    esign_flow_id,
    createtime,
    sign_time,
    status,
    start_date,
    end_date,
    template: template && { name: template.name, type_text: template.type_text },
    template_name: template?.name ?? '',
    contract_type,
    contract_type_text: contract_type,
    start_date_text: start_date,
    end_date_text: end_date,
    status_text: (sign_type === SignType.paper ? paperStatusTexts : statusTexts)[status] ?? '',
    vars_status: varsStatus(contract),
    employment_id: employment?.id ?? 0,
    task_enroll_id: enrolment?.id ?? 0,
    user_id: worker.id,
    employee_name,
    user: { mobile, nickname, avatar },
    user_name: employee_name,
    avatar,
    company_name,
    parties: `${company_name} 与 ${employee_name}`,
    employee_type: employment?.type ?? EmploymentType.gig,
  }
}
/** Contracts in which the account is the employer. */
export const contractsBy = (employer: Account) => contracts.filter((contract) => contract.employer === employer)
/**
 * Like the list above it, this includes void contracts and runs from new to old.
 */
export const contractsWith = (worker: Account) => contracts.filter((contract) => contract.worker === worker)
