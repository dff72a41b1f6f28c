/*
 * Answers the requests about contracts for both parties: choosing a template, filling in its
 * values, signing online or on paper, renewing, voiding and viewing. Each handler first fetches
 * the record through a helper that ties it to the calling account, then leaves the change itself
 * to the contracts records and returns a reduced view. Online contracts go from creation to a
 * signing page for each party, while paper ones go through a stored file and a confirmation. The
 * PDF route stands apart, as it is registered on app directly and checks the session itself.
 */
import type { Code } from '../../src/api/index.ts'
import { isOneOf } from '../../src/api/values.ts'
import { RealNameStatus } from '../../src/records/codes/accounts.ts'
import { ContractStatus, SignType, VarsStatus } from '../../src/records/codes/contracts.ts'
import { EmploymentType } from '../../src/records/codes/employments.ts'
import { signingPage } from '../outside/esign.ts'
import { storeFile } from '../outside/files.ts'
import { sessions, type Account } from '../records/accounts.ts'
import { companyOf } from '../records/companies.ts'
import { contractText } from '../records/contract-text.ts'
import * as record from '../records/contracts.ts'
import { employments } from '../records/employments.ts'
import { byId, matchesFilter } from '../records/lists.ts'
import { realNameOf } from '../records/real-names.ts'
import { enrolments } from '../records/tasks.ts'
import { templates, templateWith, type Template } from '../records/templates.ts'
import { pdf } from '../pdf.ts'
import { Refusal } from '../refusal.ts'
import { answer, app, find, page } from '../service.ts'

const { contracts, contractsBy, contractsWith, shownContract } = record

/**
 * This and the next three helpers carry the ownership rule: the condition passed to find ties the
 * record to the caller. They compare by identity, so accounts and companies must be the very
 * objects held in the records.
 */
const employmentOf = (me: Account, id: string | undefined) => find(employments, id, ({ company }) => company === companyOf(me))
const enrolmentOf = (me: Account, id: string | undefined) => find(enrolments, id, ({ task }) => task.employer === me)
const madeBy = (me: Account, id: string | undefined) => find(contracts, id, ({ employer }) => employer === me)
const madeWith = (me: Account, id: string | undefined) => find(contracts, id, ({ worker }) => worker === me)
/**
 * The values arrive as JSON text; a missing or empty text counts as no values, while malformed
 * JSON makes this throw.
 */
const read = (json: string | undefined): Record<string, string> => JSON.parse(json || '{}')

const listed = ({ id, name, description }: Template) => ({ id, name, description })
answer('ASK', 'dedozoda.contract/template_list', ({ scene, type }) => {
  // The leave scene wins over type. Without a type both kinds of employment template are offered,
  // and a type other than dispatched is treated as full time.
  const wanted: Template['scene'][] =
    scene === 'leave'
      ? ['leave']
      : type
        ? [Number(type) === EmploymentType.dispatched ? EmploymentType.dispatched : EmploymentType.fullTime]
        : [EmploymentType.fullTime, EmploymentType.dispatched]
  return { templates: templates.filter((template) => wanted.includes(template.scene)).map(listed) }
})
answer('ASK', 'dedozoda.contract/gig_template_list', ({ enroll_id }, { me }) => {
  // The result is not used; the call is here for its ownership condition.
  enrolmentOf(me, enroll_id)
  return { templates: templates.filter(({ scene }) => scene === 'gig').map(listed) }
})

/**
 * Puts together the company's part of a template from two sources. Values in known win over those
 * from earlier contracts: earlier a=1, b=2 with known b=3 gives a=1, b=3. has_defaults looks at
 * the earlier values alone, so values taken from a task do not set it.
 */
function varsFor(me: Account, template_id: string, known: Record<string, string> = {}) {
  const template = templateWith(template_id)
  if (!template) throw new Refusal('模板不存在')
  const earlier = record.earlierValues(me, template)
  return { vars: record.withValues(template.company, { ...earlier, ...known }), has_defaults: Object.keys(earlier).length > 0 }
}
answer('ASK', 'dedozoda.contract/get_template_vars', ({ template_id }, { me }) => varsFor(me, template_id))
answer('ASK', 'dedozoda.contract/gig_get_template_vars', ({ template_id, enroll_id }, { me }) =>
  varsFor(me, template_id, record.valuesFromTask(enrolmentOf(me, enroll_id).task)),
)

answer('ASK', 'dedozoda.contract/check_existing', ({ contract_id, employment_id, enroll_id }, { me }) => {
  // An enroll_id that is missing or "0" means the question is about an employment.
  const about = Number(enroll_id) ? enrolmentOf(me, enroll_id) : employmentOf(me, employment_id)
  // A contract named by id comes first, provided the caller made it and its status is below void.
  // Otherwise the search falls back to the one existing for this employment or enrolment. The test
  // depends on the numeric order of the status codes.
  const asked = contractsBy(me).find((contract) => String(contract.id) === contract_id && contract.status < ContractStatus.void)
  const known = asked ?? record.existingContract(about)
  if (!known) return { existing_contract: null }
  // Only a contract that nobody has signed can still be updated. A template_id of 0 tells the
  // client that the contract has no template.
  const { id, status, template, company_vars } = known
  return {
    existing_contract: {
      id,
      can_update: status === ContractStatus.unsigned,
      template_id: template?.id ?? 0,
      company_vars,
    },
  }
})
answer('POST', 'dedozoda.contract/switch_sign_type', ({ employment_id, sign_type }, { me }) =>
  record.switchSignType(employmentOf(me, employment_id), Number(sign_type) as Code<typeof SignType>),
)
answer('POST', 'dedozoda.contract/create', ({ employment_id, sign_type, company_vars, ...form }, { me }) => {
  // A request without sign_type creates an online contract; the other form fields pass through as
  // they came.
  const values = {
    ...form,
    sign_type: Number(sign_type ?? SignType.online) as Code<typeof SignType>,
    company_vars: read(company_vars),
  }
  return { contract: { id: record.createContract(employmentOf(me, employment_id), values).id } }
})
answer('POST', 'dedozoda.contract/gig_create_contract', ({ enroll_id, template_id, company_vars }, { me, origin }) => {
  const template = templateWith(template_id)
  if (!template) throw new Refusal('请选择合同模板')
  const contract = record.createGigContract(enrolmentOf(me, enroll_id), template, read(company_vars))
  // signingPage returns a path, so the origin goes in front. The company is the first to be sent
  // to sign here, directly after creation.
  return { contract_id: contract.id, sign_url: origin + signingPage(contract, 'company') }
})
answer('POST', 'dedozoda.contract/update_and_resign', ({ contract_id, company_vars }, { me }) => {
  record.changeCompanyVars(madeBy(me, contract_id), read(company_vars))
  return { contract_id: Number(contract_id) }
})

answer('POST', 'dedozoda.contract/company_sign', ({ contract_id }, { me, origin }) => ({
  sign_url: origin + signingPage(madeBy(me, contract_id), 'company'),
}))
answer('POST', 'dedozoda.contract/sign', ({ contract_id, employment_id }, { me, origin, setMessage }) => {
  // Used when the request names no contract: the caller's first online contract for this
  // employment that still lacks the employee's signature. The ids are compared as text because the
  // request holds text.
  const due = contractsWith(me).find(
    ({ employment, status, sign_type }) =>
      String(employment?.id) === employment_id &&
      sign_type === SignType.online &&
      isOneOf(status, ContractStatus.unsigned, ContractStatus.signedByCompany),
  )
  const contract = Number(contract_id) ? madeWith(me, contract_id) : due
  if (!contract) throw new Refusal('暂无待签署的合同')
  // Holds the first obstacle as a message, or false. The real name is checked before the personal
  // details, so a worker who lacks both is told about the name first.
  const isMissing =
    (realNameOf(me).status !== RealNameStatus.verified && '请先完成实名认证') ||
    (record.varsStatus(contract) === VarsStatus.missing && '请先填写个人信息')
  // A missing requirement is not a refusal: the request succeeds with a message and without a
  // sign_url. Having no contract to sign, by contrast, throws.
  if (isMissing) setMessage(isMissing)
  return isMissing ? {} : { contract_id: contract.id, sign_url: origin + signingPage(contract, 'employee') }
})
/**
 * flow_status is 2 for a contract in force, 1 when only the employee has signed, and 0 in every
 * other state, including signed by the company alone.
 */
const stateFor = (me: Account, contract: record.Contract) => ({
  status_changed: record.hasChangedFor(me, contract),
  flow_status: contract.status === ContractStatus.inForce ? 2 : Number(contract.status === ContractStatus.signedByEmployee),
  contract: shownContract(contract),
})
answer('ASK', 'dedozoda.contract/esign_callback', ({ contract_id }, { me }) => stateFor(me, madeWith(me, contract_id)))
answer('ASK', 'dedozoda.contract/company_sync_status', ({ contract_id }, { me }) => stateFor(me, madeBy(me, contract_id)))

answer('POST', 'dedozoda.contract/create_offline', ({ employment_id, title, contract_no, start_date, end_date }, { me }) => {
  // No template is passed on: a paper contract is described by its title, number and dates.
  const terms = { title, contract_no, start_date, end_date, sign_type: SignType.paper }
  return { contract: shownContract(record.createContract(employmentOf(me, employment_id), terms)) }
})
answer('POST', 'dedozoda.contract/update_offline_file', ({ contract_id, offline_file, ...terms }, { me }) => {
  const contract = madeBy(me, contract_id)
  record.storePaper(contract, offline_file, terms)
  return { contract: shownContract(contract) }
})
answer('POST', 'dedozoda.contract/upload_file', ({ contract_id, file, ...terms }, { me }) => {
  const contract = madeBy(me, contract_id)
  // The leading slash matters: shownToWorker puts the origin and /storage only before paths that
  // start with one.
  record.storePaper(contract, `/${storeFile(file)}`, terms)
  return { contract: shownContract(contract) }
})
answer('POST', 'dedozoda.contract/confirm_offline', ({ contract_id }, { me, setMessage }) => {
  const contract = madeBy(me, contract_id)
  record.confirmPaper(contract)
  setMessage('合同已确认')
  return { contract: shownContract(contract) }
})
answer('POST', 'dedozoda.contract/void_contract', ({ contract_id }, { me }) => record.voidContract(madeBy(me, contract_id)))
answer('POST', 'dedozoda.contract/renew', ({ contract_id, ...terms }, { me }) => ({
  contract: { id: record.renewContract(madeBy(me, contract_id), terms).id },
}))

answer('ASK', 'dedozoda.contract/company_detail', ({ id }, { me }) => {
  const contract = madeBy(me, id)
  // The answer is dropped here, as in the worker's detail handler; the call is made for its effect
  // on what later counts as changed for this account.
  record.hasChangedFor(me, contract)
  return { contract: shownContract(contract) }
})
/**
 * Shared by the company's list and its summary, so that both cover the same contracts for the same
 * filters.
 */
const asked = (me: Account, { employment_id, user_id }: { employment_id?: string; user_id?: string }) =>
  contractsBy(me).filter(
    ({ employment, worker }) => matchesFilter(employment_id, employment?.id) && matchesFilter(user_id, worker.id),
  )
answer('ASK', 'dedozoda.contract/company_list', (query, { me }) => page(asked(me, query).map(shownContract), query))
answer('ASK', 'dedozoda.contract/company_summary', (query, { me }) => {
  const terms = asked(me, query).map(record.termOf)
  // Counts one term at a time, while total takes in every contract. Terms of active, active,
  // expired and some fourth kind give total 4, active 2, expiring 0 and expired 1, so the parts
  // need not add up to the total.
  const count = (term: string) => terms.filter((one) => one === term).length
  return {
    summary: { total: terms.length, active: count('active'), expiring: count('expiring'), expired: count('expired') },
  }
})

const shownToWorker = (contract: record.Contract, origin: string) => {
  const { offline_file, ...shown } = shownContract(contract)
  // A path such as /a.pdf becomes the origin followed by /storage/a.pdf; a value without the
  // leading slash goes out unchanged.
  return { ...shown, offline_file: offline_file.startsWith('/') ? `${origin}/storage${offline_file}` : offline_file }
}
answer('ASK', 'dedozoda.contract/all', (query, { me, origin }) =>
  page(
    contractsWith(me).map((contract) => shownToWorker(contract, origin)),
    query,
  ),
)
answer('ASK', 'dedozoda.contract/detail', ({ id }, { me, origin }) => {
  const contract = madeWith(me, id)
  record.hasChangedFor(me, contract)
  return { contract: shownToWorker(contract, origin) }
})
answer('ASK', 'dedozoda.contract/get_employee_vars', ({ contract_id }, { me }) => {
  const contract = madeWith(me, contract_id)
  // What the worker has already entered on this contract replaces the values known from the
  // account, which serve only as a first filling.
  const values = { ...record.valuesFromWorker(me), ...contract.employee_vars }
  return { vars: record.withValues(contract.template?.staff ?? [], values), vars_status: record.varsStatus(contract) }
})
answer('POST', 'dedozoda.contract/submit_employee_vars', ({ contract_id, vars }, { me }) => {
  const contract = madeWith(me, contract_id)
  // Must come before varsStatus is read, or the reply would report the state from before this
  // submission.
  record.fillEmployeeVars(contract, read(vars))
  return { vars_status: record.varsStatus(contract), generated: true }
})

/** The contract as a PDF, for its two parties. */
app.get('/api/dedozoda.contract/proxy_pdf', (c) => {
  // This route is not registered through answer, so it looks up the account from the token header
  // itself.
  const me = sessions.get(c.req.header('token') ?? '')
  const contract = byId(contracts, c.req.query('id'))
  // Without a session the reply is 401. A signed-in account that is not a party gets the same 404
  // as for an unknown id.
  if (!me || !contract || ![contract.employer, contract.worker].includes(me)) return c.text('', me ? 404 : 401)
  // A download needs a contract in force. Without type=download the parties can open it earlier,
  // with the preview watermark set below.
  if (c.req.query('type') === 'download' && contract.status !== ContractStatus.inForce) return c.text('', 404)
  const watermark = contract.status === ContractStatus.inForce ? undefined : '签署中 仅供预览'
  // The seal appears once the company has signed. A contract signed by the employee alone has the
  // watermark and no seal.
  const seal = isOneOf(contract.status, ContractStatus.signedByCompany, ContractStatus.inForce)
    ? record.nameOfEmployer(contract)
    : undefined
  return c.body(pdf(contractText(contract), { watermark, seal }), 200, { 'Content-Type': 'application/pdf' })
})
