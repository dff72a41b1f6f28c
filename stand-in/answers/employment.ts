/*
 * Answers employment requests from both sides of a hire: the employer lists staff, invites people
 * and files their terms, while the employee accepts, fills in details and follows the progress.
 * Handlers that act on an existing employment find it through a lookup tied to the caller, then
 * pass changes on to the employment and contract records, which hold the shared state. An
 * onboarding runs from invitation through acceptance and contract signing to the employer's final
 * confirmation, and either side can call it off until a contract is in force. One function turns
 * employments into responses, so both sides read the same fields.
 */
import type { Code, OnboardContractState } from '../../src/api/index.ts'
import { RealNameStatus } from '../../src/records/codes/accounts.ts'
import { ContractStatus, SignType, VarsStatus } from '../../src/records/codes/contracts.ts'
import { EmploymentStatus, EmploymentType, PolicyStatus, WagePeriod } from '../../src/records/codes/employments.ts'
import { JobType } from '../../src/records/codes/hiring.ts'
import { calcEndDateByMonths } from '../../src/records/dates.ts'
import type { Account } from '../records/accounts.ts'
import { agreementsAt, missingFor } from '../records/agreements.ts'
import { daysAt } from '../records/attendance.ts'
import { attendanceRulesOf } from '../records/attendance-rules.ts'
import { bindBankCard, defaultCardOf, shownBankCard } from '../records/bank-cards.ts'
import { dateText, seconds } from '../records/clock.ts'
import { certifiedCompany, companies, companyOf, legalNameOf, nameOf } from '../records/companies.ts'
import * as contractRecords from '../records/contracts.ts'
import { defaultDepartment, departmentsOf } from '../records/departments.ts'
import { categoryPath } from '../records/dictionaries.ts'
import * as record from '../records/employments.ts'
import {
  policiesFor,
  statuses as policyStatuses,
  statusOf as policyStatus,
  types as policyTypes,
  type Policy,
} from '../records/insurances.ts'
import { interviews, type Interview } from '../records/interviews.ts'
import { byId } from '../records/lists.ts'
import { isPaid, payslips, sumOf } from '../records/payrolls.ts'
import { realNameOf } from '../records/real-names.ts'
import { openResignationOf, resignations } from '../records/resignations.ts'
import { numberFor, personalFor } from '../records/recruitment.ts'
import { isPublic, resumes } from '../records/resumes.ts'
import { templateWith } from '../records/templates.ts'
import { Refusal } from '../refusal.ts'
import { answer, find, page } from '../service.ts'

type Employment = record.Employment

/** An employment by id: one at the caller's company, or the caller's own. Without an id, the one that is being onboarded. */
const employmentAt = (me: Account, id: string) => find(record.employments, id, ({ company }) => company === companyOf(me))
const ownEmployment = (me: Account, id: string) => {
  const current = record.employmentsOf(me).find(({ status }) => status === EmploymentStatus.starting)
  // An id that is empty, '0' or not a number counts as no id. If nothing is being onboarded, the
  // lookup still runs with the id as given, and `find` deals with the miss.
  return !Number(id) && current ? current : find(record.employments, id, ({ resume }) => resume.owner === me)
}

/**
 * Besides giving `shown` its type text, this map is sent whole by `type_options`, so an entry
 * added here also becomes a choice for the client.
 */
export const types: Record<number, string> = {
  [EmploymentType.fullTime]: '全职',
  [EmploymentType.gig]: '零工',
  [EmploymentType.partTime]: '兼职',
  [EmploymentType.dispatched]: '派遣工',
  [EmploymentType.temporary]: '临时工',
}
const statuses = {
  [EmploymentStatus.starting]: '待入职',
  [EmploymentStatus.employed]: '在职',
  [EmploymentStatus.onProbation]: '试用期',
  [EmploymentStatus.gone]: '已离职',
  [EmploymentStatus.leaving]: '离职中',
  [EmploymentStatus.calledOff]: '已取消',
}
/**
 * Typed by `sub_status`, so a new step without a text fails the type check. The empty key is for
 * an employment that has no step waiting.
 */
const steps: Record<Employment['sub_status'], string> = {
  waiting_onboard: '待办理入职',
  waiting_accept: '待员工确认',
  ready_confirm: '待确认入职',
  waiting_contract: '待签署合同',
  waiting_company_sign: '待企业签署合同',
  waiting_employee_sign: '待员工签署合同',
  '': '',
}

/** The texts for the employee. */
const ownSteps: typeof steps = {
  ...steps,
  ready_confirm: '等待企业确认入职',
  waiting_contract: '等待企业发起合同',
  waiting_company_sign: '等待企业签署合同',
  waiting_employee_sign: '企业已签署合同，待您签署',
}

/** The fields of a job that prefill the terms of an offer. */
const offerOf = ({ job_name, type, salary_type, salary_min }: Interview['job']) => ({ job_name, type, salary_type, salary_min })
/**
 * Builds the response form of an employment for employer and employee alike. Contract, resignation
 * and policies are looked up anew on each call, so the result is a snapshot and must not be kept
 * as state.
 */
function shown(employment: Employment) {
  // Linked records are split off because the response exposes just chosen fields of them. The
  // returned object names its fields one by one, so a new field of an employment stays out of
  // responses until it is added there.
  const { company, resume, job, ...own } = employment
  const { id, type, position, department_id, need_attendance, attendance_rule_id, personal_info } = own
  const { salary_type, entry_date, report_time, sign_type, template_id } = own
  const { status, sub_status, user_accept, resign_date, resign_reason } = own
  const { id: user_id, nickname, avatar } = resume.owner
  const contract = contractRecords.currentContract(employment)
  const leaving = openResignationOf(employment)
  // While a resignation is open, its leave agreement is reported apart from the employment
  // contract. Without one, the sign type falls back to 0 and the status to null.
  const agreement = leaving && byId(contractRecords.contracts, leaving.leave_contract_id)
  // Keeps the statuses whose code is below `over`, so this relies on the numeric order of the
  // codes. The response then has null for no such policy, 0 if none of them is in force and 1 if
  // at least one is: a policy in force beside a waiting one gives 1.
  const insured = policiesFor(employment)
    .map(policyStatus)
    .filter((status) => status < PolicyStatus.over)
  // A contract is pending while its code is below `signedByCompany` and the employee hasn't
  // started. In other cases the three `pending_contract` fields are 0, which tells the client that
  // there is nothing to act on.
  const pending =
    contract && contract.status < ContractStatus.signedByCompany && employment.status === EmploymentStatus.starting
      ? contract
      : undefined
  const department_name = byId(departmentsOf(company), employment.department_id)?.name
  // `probation_days` carries months here, the same unit that `termsFrom` reads back from the
  // onboarding form. For a dispatched worker `work_company` is the place of work and `company` the
  // dispatcher; without a `work_company` both legal names are those of `company`. The phone number
  // depends on whether the offer has been accepted. `contract_status` is left undefined once the
  // employment is past the starting stage.
  return {
    id,
    type,
    position,
    department_id,
    need_attendance,
    attendance_rule_id,
    personal_info,
    salary_type,
    salary_amount: record.salaryIn(own),
    entry_date,
    report_time,
    sign_type,
    template_id,
    status,
    sub_status,
    user_accept,
    resign_reason,
    user_id,
    department_name,
    company_id: company.id,
    company_name: nameOf(company),
    company_logo: company.info.logo,
    user: {
      nickname,
      mobile: numberFor(resume, !!user_accept),
      avatar: resume.personal.avatar || avatar,
    },
    employee_name: record.employeeName(employment),
    job_id: job?.id ?? 0,
    job: job && offerOf(job),
    type_text: types[type],
    salary_type_text: record.periods[salary_type],
    entry_date_text: entry_date,
    probation_days: own.probation_months,
    probation_end_date_text: status === EmploymentStatus.onProbation ? calcEndDateByMonths(entry_date, own.probation_months) : '',
    contract_sign_type: contract?.sign_type ?? 0,
    contract_signed: contract?.status === ContractStatus.inForce,
    contract_status_text: contract && contractRecords.shownContract(contract).status_text,
    pending_contract_id: pending?.id ?? 0,
    pending_contract_sign_type: pending?.sign_type ?? 0,
    pending_contract_status: pending?.status ?? 0,
    // These two are copied into the contract.
    work_company_name: legalNameOf(own.work_company ?? company),
    dispatch_company_name: legalNameOf(company),
    is_dispatch: Number(type === EmploymentType.dispatched),
    dispatch_peer_name: own.work_company && nameOf(own.work_company),
    insurance_status: insured.length ? Number(insured.includes(PolicyStatus.inForce)) : null,
    insurance_status_text: insured.includes(PolicyStatus.inForce) ? '保障中' : insured.length ? '待生效' : '',
    status_text: statuses[status],
    sub_status_text: steps[sub_status],
    resign_date_text: resign_date,
    contract_status: status === EmploymentStatus.starting ? contractState(contract, sign_type) : undefined,
    resign_contract_sign_type: agreement?.sign_type ?? 0,
    resign_contract_status: agreement?.status ?? null,
  }
}

/**
 * The status is worked out by `policyStatus` rather than read from the policy. A policy without a
 * product has no product name, and one without images gets an empty image path.
 */
const shownPolicy = (policy: Policy) => ({
  id: policy.id,
  type_text: policyTypes[policy.type],
  product_name: policy.product?.name,
  status: policyStatus(policy),
  status_text: policyStatuses[policyStatus(policy)],
  start_date_text: policy.start_date,
  end_date_text: policy.end_date,
  policy_image: policy.policy_images[0] ?? '',
})

// Keyword and type narrow the list first and the status comes last. The counts need the result of
// that first stage, so the order of the two matters.
answer('ASK', 'dedozoda.employment/company_list', ({ status, keyword, type, ...query }, { me }) => {
  const word = keyword.trim()
  // The search runs on the shown name and number, so an employer can match just the digits that
  // the list displays to them. An empty word matches everyone, because every string includes the
  // empty one.
  const found = record.employmentsAt(companyOf(me)).filter((employment) => {
    const { employee_name, user } = shown(employment)
    return (employee_name.includes(word) || user.mobile.includes(word)) && (!type || String(employment.type) === type)
  })
  const inStatus = (...wanted: number[]) => found.filter((employment) => wanted.includes(employment.status))
  // '-1' stands for no status filter. Asking for employed people also brings those on probation;
  // other codes match exactly.
  const listed =
    status === '-1'
      ? found
      : Number(status) === EmploymentStatus.employed
        ? inStatus(EmploymentStatus.employed, EmploymentStatus.onProbation)
        : inStatus(Number(status))
  // Counts from `found`, not from `listed`, so the numbers stay the same whichever status is
  // selected.
  const count = (status: Code<typeof EmploymentStatus>) => inStatus(status).length
  return {
    list: page(listed.map(shown), query),
    counts: {
      all: found.length,
      pending: count(EmploymentStatus.starting),
      employed: count(EmploymentStatus.employed),
      probation: count(EmploymentStatus.onProbation),
      resigned: count(EmploymentStatus.gone),
      cancelled: count(EmploymentStatus.calledOff),
    },
  }
})
answer('ASK', 'dedozoda.employment/company_detail', ({ id }, { me }) => {
  const employment = employmentAt(me, id)
  const contracts = contractRecords.contractsOf(employment).map((contract) => {
    // A contract that serves as a leave agreement is labelled with the side that started the
    // resignation. For other contracts nothing is found and the label stays undefined.
    const leaving = resignations.find(({ leave_contract_id }) => leave_contract_id === contract.id)
    const resignation_initiate_type_text = leaving && (leaving.byCompany ? '企业' : '员工')
    return { ...contractRecords.shownContract(contract), resignation_initiate_type_text }
  })
  // Attendance covers the current month: the first seven characters of today's date, such as
  // 2024-05, must open the date of a counted day. The payroll total takes in paid payslips alone,
  // matched by the employment object itself and not by its id.
  return {
    employment: { ...shown(employment), contracts, insurances: policiesFor(employment).map(shownPolicy) },
    attendance_count: daysAt(employment).filter(({ date }) => date.startsWith(dateText(seconds()).slice(0, 7))).length,
    payroll_total: sumOf(payslips.filter((payslip) => payslip.employment === employment && isPaid(payslip))),
  }
})
// Takes no target status: whatever else the form holds, the one change made here is the end of the
// probation.
answer('POST', 'dedozoda.employment/change_status', ({ id }, { me }) => record.endProbation(employmentAt(me, id)))

/**
 * Gathers what the onboarding form needs. `employment` may be undefined, when an interview hasn't
 * led to one yet; the form is then prefilled from the interview. If no interview is passed, the
 * one linked to the employment is used.
 */
const infoFor = (me: Account, employment?: Employment, interview: Interview | undefined = employment?.interview) => {
  const company = companyOf(me)
  // The job of the employment wins over that of the interview. With neither, the position is empty
  // and the default department is the one for full-time staff; a dispatch job selects the one for
  // dispatched staff.
  const job = employment?.job ?? interview?.job
  return {
    employment: employment && shown(employment),
    company_id: company.id,
    departments: departmentsOf(company).map(({ id, name, is_system }) => ({ id, name, is_system })),
    attendance_rules: attendanceRulesOf(company).map(({ id, name, is_default, category }) => ({
      id,
      name,
      is_default,
      category,
    })),
    personal_info: employment?.personal_info,
    interview: interview && {
      job: offerOf(interview.job),
      resume: {
        personal: { realname: interview.resume.personal.realname, phone: numberFor(interview.resume) },
      },
      user: { avatar: interview.resume.owner.avatar },
    },
    default_position: job?.job_name ?? '',
    default_department_id: defaultDepartment(
      company,
      job?.type === JobType.dispatch ? EmploymentType.dispatched : EmploymentType.fullTime,
    ).id,
    need_attendance: 1,
  }
}
answer('ASK', 'dedozoda.employment/onboard_info', ({ id }, { me }) => infoFor(me, employmentAt(me, id)))
/**
 * An interview belongs to a company through its job, so this check keeps employers to interviews
 * for their own jobs.
 */
const interviewAt = (me: Account, id: string) => find(interviews, id, ({ job }) => job.company === companyOf(me))
answer('ASK', 'dedozoda.employment/onboard_info_by_interview', ({ interview_id }, { me }) => {
  const interview = interviewAt(me, interview_id)
  return infoFor(me, record.employmentFrom(interview), interview)
})

/**
 * Form values arrive as text and `termsFrom` converts them. The fields in the partial group may be
 * missing, and each of them gets a default there.
 */
type Filed = Record<'entry_date' | 'salary_amount' | 'type' | 'sign_type' | 'template_id' | 'agreement_ids', string> &
  Partial<Record<'report_time' | 'position' | 'probation_days' | 'department_id', string>> &
  Record<'attendance_rule_id' | 'need_attendance' | 'salary_type', string>
/** The terms in a submitted form. `position` is the default if the form has none. */
function termsFrom(me: Account, filed: Filed, position = ''): record.Terms {
  const type = Number(filed.type) as Code<typeof EmploymentType>
  const sign_type = Number(filed.sign_type) as Code<typeof SignType>
  // The amount stays text and must be digits with at most two decimals: '950' and '950.50' pass,
  // while '', '-1', '.5' and '9.505' are refused.
  if (!filed.entry_date || !/^\d+(\.\d{1,2})?$/.test(filed.salary_amount)) throw new Refusal('请填写入职日期和薪资')
  // A paper contract needs no template. For other sign types the template must exist, because the
  // contract fields come from it.
  if (sign_type !== SignType.paper && !templateWith(filed.template_id)) throw new Refusal('请选择合同模板')
  // `probation_days` is taken as months here, without conversion. A department of 0 or an empty
  // one gives the default for the employment type. Empty parts of `agreement_ids` are dropped
  // before the conversion, since Number('') is 0 and would add a false id: '3,5,' becomes 3 and 5,
  // and '' becomes an empty list.
  return {
    entry_date: filed.entry_date,
    report_time: filed.report_time ?? '',
    salary_amount: filed.salary_amount,
    salary_type: Number(filed.salary_type) as Code<typeof WagePeriod>,
    probation_months: Number(filed.probation_days ?? 0),
    position: filed.position || position,
    type,
    sign_type,
    template_id: Number(filed.template_id),
    department_id: Number(filed.department_id) || defaultDepartment(companyOf(me), type).id,
    need_attendance: Number(filed.need_attendance),
    attendance_rule_id: Number(filed.attendance_rule_id),
    agreement_ids: filed.agreement_ids.split(',').filter(Boolean).map(Number),
  }
}
answer('POST', 'dedozoda.employment/onboard', ({ id, ...filed }, { me }) => {
  const employment = employmentAt(me, id)
  // Files the terms on an employment that already exists; its current position stays if the form
  // leaves the position empty.
  record.fileTerms(employment, termsFrom(me, filed, employment.position))
})
answer('POST', 'dedozoda.employment/onboard_from_interview', ({ interview_id, ...filed }, { me }) => {
  const interview = interviewAt(me, interview_id)
  const { job, resume } = interview
  // Creates the invitation and its full terms in one step. The company comes from the job, which
  // `interviewAt` has already matched to the caller's company.
  record.inviteToStart(job.company, resume, termsFrom(me, filed, job.job_name), interview)
})

answer('POST', 'dedozoda.employment/confirm_onboard_final', ({ id }, { me, setMessage }) => {
  const employment = employmentAt(me, id)
  const contract = contractRecords.currentContract(employment)
  // Either a contract in force or an uploaded paper file is enough. With no contract at all both
  // tests fail, so the start is refused as well.
  if (contract?.status !== ContractStatus.inForce && !contract?.offline_file) throw new Refusal('请先完成合同签署')
  record.confirmStart(employment)
  setMessage('入职确认成功')
})

/** Calls off an onboarding and voids its contracts; refuses if one is in force. */
function callOff(employment: Employment, move: () => void): void {
  // The contracts are collected and checked before `move` runs and voided after it. If `move`
  // throws, the contracts stay as they were.
  const contracts = contractRecords.liveContracts(employment)
  if (contracts.some(({ status }) => status === ContractStatus.inForce)) throw new Refusal('合同已生效，不能取消入职')
  move()
  contracts.forEach(contractRecords.voidContract)
}
answer('POST', 'dedozoda.employment/abandon_onboard', ({ id, reason }, { me, setMessage }) => {
  const employment = employmentAt(me, id)
  callOff(employment, () => record.abandonStart(employment, reason))
  setMessage('入职已取消')
})
/** Leaves out ended and called-off employments; `my_list` has them. */
answer('ASK', 'dedozoda.employment/my_employment', (_, { me }) => ({
  employments: record
    .employmentsOf(me)
    .filter(({ status }) => status !== EmploymentStatus.gone && status !== EmploymentStatus.calledOff)
    .map((employment) => ({ ...shown(employment), sub_status_text: ownSteps[employment.sub_status] })),
}))
answer('ASK', 'dedozoda.employment/my_list', (query, { me }) => ({
  list: page(record.employmentsOf(me).map(shown), query),
}))
answer('POST', 'dedozoda.employment/reject_offer', ({ id, reason }, { me, setMessage }) => {
  const employment = ownEmployment(me, id)
  // The message is picked before `callOff` runs, so it reflects the answer given until then:
  // backing out after acceptance reads as a cancellation, otherwise as a rejection.
  const answered = employment.user_accept ? '入职已取消' : '已拒绝入职'
  callOff(employment, () => record.declineStart(employment, reason))
  setMessage(answered)
})

/** The status of the contract for the employee. */
const onlineStates: Partial<Record<number, OnboardContractState>> = {
  [ContractStatus.unsigned]: 'waiting_company',
  [ContractStatus.signedByEmployee]: 'user_signed',
  [ContractStatus.signedByCompany]: 'pending',
  [ContractStatus.inForce]: 'signed',
}
function contractState(contract: contractRecords.Contract | undefined, sign_type: number): OnboardContractState {
  // Paper signing depends on the uploaded file alone, so it waits even when there is no contract
  // record yet. In the online case a missing contract and a status without an entry in the map
  // both give 'none'.
  if (sign_type === SignType.paper) return contract?.offline_file ? 'offline' : 'offline_waiting'
  return (contract && onlineStates[contract.status]) ?? 'none'
}
answer('ASK', 'dedozoda.employment/get_onboard_progress', ({ id }, { me }) => {
  const employment = ownEmployment(me, id)
  const { company, resume, user_accept, status } = employment
  const contract = contractRecords.currentContract(employment)
  // The contract's own sign type wins, since it tells how that contract is really being signed.
  // The employment's value serves until a contract exists.
  const sign_type = contract?.sign_type ?? employment.sign_type
  const { form, status: verified } = realNameOf(me)
  // The name in the real-name form goes before the one in the resume. `||` also skips an empty
  // name, which `??` would keep.
  const known = { realname: form?.username || resume.personal.realname, phone: me.mobile, gender: resume.personal.gender }
  const all_done = status === EmploymentStatus.employed || status === EmploymentStatus.onProbation
  // Personal info that was confirmed earlier replaces the whole prefill and isn't merged with it.
  // The step is 1 before the offer is accepted, 2 after that, and 4 once the person is employed or
  // on probation; 3 isn't sent from here.
  return {
    employment: shown(employment),
    company_info: { id: company.id, logo: company.info.logo, company_name: nameOf(company) },
    steps: {
      step1: { done: !!user_accept },
      step2: {
        status: contractState(contract, sign_type),
        need_fill_vars: !!contract && contractRecords.varsStatus(contract) === VarsStatus.missing,
        contract_id: contract?.id ?? 0,
        sign_type,
      },
    },
    prefill_info: employment.personal_info ?? { ...known, id_card: form?.idcard ?? '', address: form?.address ?? '' },
    is_realname_auth: verified === RealNameStatus.verified,
    all_done,
    current_step: all_done ? 4 : user_accept ? 2 : 1,
  }
})
answer('ASK', 'dedozoda.employment/get_employee_contract_vars', ({ id }, { me }) => {
  const { template_id, employee_vars } = ownEmployment(me, id)
  const card = defaultCardOf(me)
  // The later spread wins, so values the employee has already entered override those known from
  // the account. If the template no longer exists, the list of fields is empty.
  return {
    vars: contractRecords.withValues(templateWith(template_id)?.staff ?? [], {
      ...contractRecords.valuesFromWorker(me),
      ...employee_vars,
    }),
    bank_card: card && shownBankCard(card),
  }
})
answer('POST', 'dedozoda.employment/confirm_personal_info', (data, { me }) => {
  // The card fields and the id are taken out here, because the rest in `info` is stored as the
  // employee's personal info.
  const { id, bank_card_id, bank_card_holder: card_holder, bank_card_no: card_no, bank_name, gender, ...info } = data
  const employment = ownEmployment(me, id)
  if (!info.realname || !info.phone) throw new Refusal('请填写姓名和手机号')
  // Without a card id the form describes a new card, which is bound to the account. This comes
  // after the check of name and phone, so a refused form leaves no card behind.
  if (!Number(bank_card_id)) bindBankCard(me, { card_holder, card_no, bank_name })
  record.confirmPersonalInfo(employment, { ...info, gender: Number(gender) })
})
answer('POST', 'dedozoda.employment/accept_offer', ({ id, employee_vars }, { me }) => {
  const employment = ownEmployment(me, id)
  // Asks for the agreements that were attached to this employment and that the company still has.
  // The ids are converted because `agreement_ids` holds numbers.
  const asked = agreementsAt(employment.company).filter((one) => employment.agreement_ids.includes(Number(one.id)))
  if (missingFor(me, {}, asked).length) throw new Refusal('请先确认入职协议')
  const vars = JSON.parse(employee_vars || '{}')
  // The first acceptance ends here. Later calls go on to the correction below and don't accept a
  // second time.
  if (!employment.user_accept) return record.acceptStart(employment, vars)
  // The offer is already accepted: the employee corrects the contract fields.
  const contract = contractRecords.currentContract(employment)
  // Merged over the present values, so contract fields that the employee didn't send again are
  // kept.
  if (contract) contractRecords.fillEmployeeVars(contract, { ...contract.employee_vars, ...vars })
  employment.employee_vars = vars
})

answer('GET', 'dedozoda.employment/type_options', () => ({
  type_list: types,
  salary_type_list: { 1: '月结', 2: '日结', 3: '周结', 4: '时结' },
}))
/** Offers and dispatches send the probation period in days, but an employment has it in months. */
const monthsOf = (days: string) => (Number(days) > 0 ? Math.max(1, Math.round(Number(days) / 30)) : 0)
/**
 * Terms common to an offer and a dispatch. They hold no template, agreements or attendance rule;
 * `onboard` can file those later. Unlike in `termsFrom`, a missing entry date isn't refused but
 * becomes today.
 */
const termsOfOffer = (filed: Record<'entry_date' | 'salary_amount' | 'salary_type' | 'position' | 'probation_days', string>) => {
  if (!/^\d+(\.\d{1,2})?$/.test(filed.salary_amount)) throw new Refusal('请填写薪资金额')
  // An empty or zero salary type means monthly pay. `monthsOf` rounds to the nearest month but
  // never drops a real probation to nothing: 90 days give 3, 45 give 2, 10 give 1, and 0 or an
  // empty value gives 0.
  return {
    entry_date: filed.entry_date || dateText(seconds()),
    salary_amount: filed.salary_amount,
    salary_type: (Number(filed.salary_type) || WagePeriod.month) as Code<typeof WagePeriod>,
    probation_months: monthsOf(filed.probation_days),
    position: filed.position,
    sign_type: SignType.online,
  }
}
answer('POST', 'dedozoda.employment/offer', ({ interview_id, department_id, ...filed }, { me }) => {
  const interview = interviewAt(me, interview_id)
  // A department that is empty or 0 falls back to the default one for full-time staff.
  const terms = {
    ...termsOfOffer(filed),
    department_id: Number(department_id) || defaultDepartment(companyOf(me), EmploymentType.fullTime).id,
  }
  record.inviteToStart(interview.job.company, interview.resume, terms, interview)
})

answer('ASK', 'dedozoda.employment/dispatch_candidates', ({ keyword = '', mobile, ...query }, { me }) => {
  const company = companyOf(me)
  const word = keyword.trim()
  // A phone number and a keyword search by different rules. The number must match exactly and
  // finds people whose resume isn't public, except where they have blocked this company. The
  // keyword search covers public resumes whose owners are willing to be dispatched, and an empty
  // word lists all of these.
  const found = resumes.filter((resume) => {
    // The last entry of a category path is the most specific one. These names are joined so that
    // the keyword can match a wanted job as well as a person's name.
    const wanted = resume.job_intention.map(({ fav_category_id }) => categoryPath(fav_category_id).at(-1)?.category_name).join()
    return mobile
      ? resume.owner.mobile === mobile && !resume.blocked.includes(company)
      : isPublic(resume, me) && !!resume.personal.willing_dispatch && `${resume.personal.realname}${wanted}`.includes(word)
  })
  const rows = found.map((resume) => {
    const { realname, avatar, willing_dispatch, ...personal } = personalFor(resume, company)
    // `id` is the account's id, not that of the resume, because `dispatch_create` looks the person
    // up by the owner.
    return {
      id: resume.owner.id,
      realname,
      nickname: resume.owner.nickname,
      avatar,
      // A search by phone number returns the full number.
      mobile: mobile || personal.mobile,
      willing_dispatch,
      post_name: categoryPath(resume.job_intention[0]?.fav_category_id ?? 0).at(-1)?.category_name ?? '',
    }
  })
  return { list: page(rows, query) }
})
answer('POST', 'dedozoda.employment/dispatch_create', ({ user_id, work_company_id, ...filed }, { me }) => {
  // Two companies take part: this one is where the person will work, and the caller's company
  // below is the employer that sends them there.
  const work_company = find(companies, work_company_id)
  const resume = resumes.find(({ owner }) => String(owner.id) === user_id)
  if (!resume) throw new Refusal('候选人不存在')
  const company = certifiedCompany(me, '发起派遣')
  const { dispatch_start, dispatch_end } = filed
  // The type is set here because `termsOfOffer` has none. The form can't choose a department:
  // dispatched staff go to the default one for their type.
  const terms = {
    ...termsOfOffer(filed),
    type: EmploymentType.dispatched,
    department_id: defaultDepartment(company, EmploymentType.dispatched).id,
  }
  // Unlike in `offer`, no interview is passed, since a dispatch starts from a resume.
  record.inviteToStart(company, resume, { ...terms, work_company, dispatch_start, dispatch_end })
})
