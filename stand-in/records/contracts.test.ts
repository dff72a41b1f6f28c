// @vitest-environment node
import { expect, test } from 'vitest'
import { fillIn } from '../samples/people.ts'
import { pdf } from '../pdf.ts'
import { addAccount } from './accounts.ts'
import { addCompany } from './companies.ts'
import { contractText } from './contract-text.ts'
import * as record from './contracts.ts'
import { acceptStart, confirmStart, inviteToStart } from './employments.ts'
import { bindAgreement, completeLeaving, initiateResignation } from './resignations.ts'
import { resumeOf } from './resumes.ts'

/**
 * The offer already has 3 probation months; a test about probation has to reset them first.
 */
const terms = { entry_date: '2026-11-02', salary_amount: '6500.00', probation_months: 3, position: '叉车司机' }
const form = { template_id: 1, start_date: '2026-11-02', end_date: '2027-11-01', company_vars: { position1: '叉车司机' } }

/** An employment with an open offer. */
function starting() {
  // The names 云仓 and 王小明 come from here and return in the expected texts about the parties.
  const company = addCompany(addAccount({ group_id: 2, mobile: '' }), { company_name: '云仓' })
  const person = addAccount({ group_id: 1, mobile: '13800000900' })
  fillIn(person, 887, ['', '王小明', 30, '叉车司机', '大专', '1-3年', ''])
  return inviteToStart(company, resumeOf(person), terms)
}
function accepted() {
  const employment = starting()
  acceptStart(employment)
  return employment
}

// Each row gives the side that signs first, the contract status after that, and the onboarding
// step that follows. Status 2 means that the company has signed, 1 that the employee has.
test.each([
  ['company', 2, 'waiting_employee_sign'],
  ['employee', 1, 'waiting_company_sign'],
] as const)('if the %s signs first, the onboarding waits for the other side', (first, status, step) => {
  const employment = accepted()
  const contract = record.createContract(employment, form)
  expect(employment.sub_status).toBe('waiting_company_sign')
  record.sign(contract, first)
  expect([contract.status, employment.sub_status]).toEqual([status, step])
  // After the first signature the status is that side's own, and sign accepts just an unsigned
  // contract or one signed by the other side.
  expect(() => record.sign(contract, first)).toThrow()
  expect(() => record.changeCompanyVars(contract, {})).toThrow('合同已有签署记录，无法修改')
  record.sign(contract, first === 'company' ? 'employee' : 'company')
  expect([contract.status, employment.sub_status]).toEqual([3, 'ready_confirm'])
  // A contract in force is not among the statuses that voidContract can start from.
  expect(() => record.voidContract(contract)).toThrow()
})

// starting leaves out acceptStart, so createContract refuses before it looks at the template.
test('nobody gets a contract before they have accepted the offer', () => {
  expect(() => record.createContract(starting(), form)).toThrow('员工尚未确认')
})

test('a paper contract is uploaded and confirmed; before that, switching to online signing voids it', () => {
  const employment = accepted()
  const paper = record.createContract(employment, { ...form, sign_type: 2 })
  expect([paper.contract_no.startsWith('HT'), employment.sub_status]).toEqual([true, 'waiting_contract'])
  // The contract has no uploaded file yet, and confirmPaper checks this before it changes the
  // status.
  expect(() => record.confirmPaper(paper)).toThrow('请先上传合同文件')
  // The paper contract has the other sign type, so it becomes void (4). No live contract is left,
  // which puts the onboarding back to waiting_contract.
  record.switchSignType(employment, 1)
  expect([paper.status, employment.sub_status, employment.sign_type]).toEqual([4, 'waiting_contract', 1])

  // The sign type of a contract comes from the form, not from the employment, so a paper contract
  // is possible even after the switch to online.
  const next = record.createContract(employment, { ...form, sign_type: 2 })
  record.storePaper(next, '/uploads/a.jpg', { title: '' })
  // A call without a file keeps the stored path and the status, and changes just the number. The
  // empty title of the call before has left the default 劳动合同 in place.
  record.storePaper(next, '', { contract_no: 'A1' })
  expect(next).toMatchObject({ status: 1, offline_file: '/uploads/a.jpg', contract_no: 'A1', title: '劳动合同' })
  // An empty number is the exception among empty values: it restores the generated one, which
  // starts with HT.
  record.storePaper(next, '', { contract_no: '' })
  expect(next.contract_no).toMatch(/^HT/)
  record.confirmPaper(next)
  expect([next.status, employment.sub_status]).toEqual([3, 'ready_confirm'])
  // The paper contract recorded both names when it was confirmed, so the new company name must not
  // show up in it.
  employment.company.info.company_name = '新仓'
  expect(record.shownContract(next).parties).toBe('云仓 与 王小明')
  expect(() => record.switchSignType(employment, 1)).toThrow()
})

test('a signed agreement on leaving puts its resignation into force, and sets the last day', () => {
  const employment = accepted()
  employment.status = 1
  const resignation = initiateResignation(employment, '2026-12-31', '')
  const contract = record.createContract(employment, { ...form, end_date: '2027-01-15', template_id: 3 })
  bindAgreement(resignation, contract)
  // The second signature brings the agreement into force, and move then hands its end date to the
  // resignation. That is why the last day becomes 2027-01-15 and not the 2026-12-31 first asked
  // for. termOf gives undefined because an agreement on leaving has no term to watch.
  for (const side of ['company', 'employee'] as const) record.sign(contract, side)
  expect([resignation.status, record.termOf(contract)]).toEqual([1, undefined])
  expect([resignation.actual_date, employment.resign_date]).toEqual(['2027-01-15', '2027-01-15'])
})

// The first case keeps the form's end date, 2027-11-01, and the second has none. Both must show
// 2026-11-20 after the leaving.
test.each([{}, { htxs_com14: '无固定期限' }])(
  'a contract with %j ends on the last day of an employee who leaves',
  (company_vars) => {
    const employment = accepted()
    const signed = (rest: object) => {
      const contract = record.createContract(employment, { ...form, ...rest })
      for (const side of ['company', 'employee'] as const) record.sign(contract, side)
      return contract
    }
    const contract = signed({ company_vars })
    confirmStart(employment)
    const resignation = initiateResignation(employment, '2026-11-20', '')
    bindAgreement(resignation, signed({ template_id: 3, end_date: '2026-11-20' }))
    // The text is taken before the leaving and compared afterwards: the shown end date changes,
    // but the wording of the signed document doesn't.
    const text = contractText(contract)
    completeLeaving(resignation)
    expect(record.shownContract(contract)).toMatchObject({ status: 3, end_date: '2026-11-20' })
    expect(contractText(contract)).toEqual(text)
  },
)

test('the document shows the filled-in fields, each date in one line and equal fields once', () => {
  // The start date is spread over three fields, and the two position fields differ in the number
  // at the end of their keys. Each set must give a single line.
  const company_vars = { htksrq_year: '2026', htksrq_month: '11', htksrq_day: '2', position1: '司机', position2: '司机' }
  const contract = record.createContract(accepted(), { ...form, company_vars })
  const lines = contractText(contract).map(({ text }) => text)
  expect(lines).toContain('合同开始日期：2026年11月2日')
  expect(lines.filter((text) => text.includes('司机'))).toEqual(['工作岗位：司机'])
  const file = pdf(contractText(contract), { watermark: '签署中' })
  // The number after startxref is the offset of the cross-reference table, so the text at that
  // offset has to begin with xref.
  const xref = Number(/startxref\n(\d+)/.exec(file)![1])
  expect(file.slice(xref, xref + 4)).toBe('xref')
})

test('a signed contract keeps the names that its parties had when they signed', () => {
  const employment = accepted()
  const { company, resume } = employment
  const contract = record.createContract(employment, form)
  record.sign(contract, 'company')
  // The company has signed and keeps 云仓. The employee hasn't, so the change to 王晓明 still counts,
  // while the one after the second signature doesn't.
  company.info.company_name = '新仓'
  resume.personal.realname = '王晓明'
  record.sign(contract, 'employee')
  resume.personal.realname = '李秀英'
  expect(record.shownContract(contract).parties).toBe('云仓 与 王晓明')
})

test('the first contract sets the probation period, and later ones don’t', () => {
  const employment = accepted()
  // The offer's 3 months are cleared, so that the 3 expected below can come from the contract's
  // field alone.
  employment.probation_months = 0
  const company_vars = { syq_com17: '3' }
  const contract = record.createContract(employment, { ...form, company_vars })
  for (const side of ['company', 'employee'] as const) record.sign(contract, side)
  confirmStart(employment)
  expect([employment.status, employment.probation_months]).toEqual([2, 3])
  // This contract is made after the start of work. Its 6 months must not replace the 3 already
  // set.
  const later = record.createContract(employment, { ...form, company_vars: { syq_com17: '6' } })
  for (const side of ['company', 'employee'] as const) record.sign(later, side)
  expect(employment.probation_months).toBe(3)
})

test('the term of a contract follows its date fields, also when it is changed or renewed', () => {
  // The end date in these fields, 2027-12-01, differs from the form's 2027-11-01, so the test can
  // tell which of them wins.
  const dates = { htksrq_year: '2026', htksrq_month: '11', htksrq_day: '2', htjsrq: '2027-12-01' }
  const company_vars = { ...dates, htxs_com14: '固定期限', syq_com17: '3', syqjsrq_com18: '2027-02-01', position1: '司机' }
  const contract = record.createContract(accepted(), { ...form, end_date: '2027-11-01', company_vars })
  // changeCompanyVars replaces the whole set of values, so the unchanged ones have to be passed
  // again.
  record.changeCompanyVars(contract, { ...company_vars, htjsrq: '2027-12-31' })
  expect([contract.start_date, contract.end_date]).toEqual(['2026-11-02', '2027-12-31'])

  for (const side of ['company', 'employee'] as const) record.sign(contract, side)
  const renewed = record.renewContract(contract, { start_date: '2028-01-01', end_date: '2029-12-31' })
  const lines = contractText(renewed).map(({ text }) => text)
  expect(lines).toContain('自2028年1月1日起至2029年12月31日止。')
  expect(lines).toContain('合同形式：固定期限')
  expect(lines).toContain('合同开始日期：2028年1月1日')
  expect(lines).toContain('合同结束日期：2029年12月31日')
  expect(lines).toContain('工作岗位：司机')
  // The first two lines are skipped because the generated number in the second contains the day of
  // creation, which could match a year. In the rest, no old date and no probation field may
  // remain.
  expect(lines.slice(2).join()).not.toMatch(/2026|2027|试用期/)
})

test.each([
  [{ htxs_com14: '无固定期限' }, '自2026年11月2日起，无固定期限。'],
  [{ htxs_com14: '以完成一定工作任务为期限' }, '自2026年11月2日起，以完成一定工作任务为期限。'],
  [{ htqxfs19: '2' }, '自2026年11月2日起，无固定期限。'],
])('a contract with %j has no end date, although the form asks for one, until it is renewed', (company_vars, term) => {
  // The form still carries 2027-11-01. The values of the contract override it with an empty end
  // date.
  const contract = record.createContract(accepted(), { ...form, company_vars })
  expect(contract.end_date).toBe('')
  expect(contractText(contract).map(({ text }) => text)).toContain(term)

  for (const side of ['company', 'employee'] as const) record.sign(contract, side)
  // A renewal comes with both dates, so the wording without an end has to give way to a fixed
  // term.
  const renewed = contractText(record.renewContract(contract, { start_date: '2028-01-01', end_date: '2029-12-31' }))
  expect(renewed.map(({ text }) => text)).toContain('自2028年1月1日起至2029年12月31日止。')
})

test('a dispatch contract takes its term from its own date fields, and a renewal updates them', () => {
  // Two of these fields hold an end date. The contract takes 2028-11-01 from rzjsrq21 and not
  // 2027-11-01 from pqjsrq30.
  const company_vars = { rzkssj20: '2026-11-02', rzjsrq21: '2028-11-01', pqjsrq30: '2027-11-01' }
  const contract = record.createContract(accepted(), { ...form, template_id: 2, company_vars })
  expect([contract.start_date, contract.end_date]).toEqual(['2026-11-02', '2028-11-01'])
  record.changeCompanyVars(contract, { ...company_vars, rzjsrq21: '2028-12-31' })
  expect(contract.end_date).toBe('2028-12-31')
  // A contract without an end has another field for its start.
  record.changeCompanyVars(contract, { rzksrz23: '2026-12-01' })
  expect(contract.start_date).toBe('2026-12-01')
  // The call above left just one value, so the full set is restored before the contract is signed
  // and renewed.
  record.changeCompanyVars(contract, company_vars)
  for (const side of ['company', 'employee'] as const) record.sign(contract, side)
  const term = { start_date: '2029-01-01', end_date: '2030-12-31' }
  // The renewal writes the new term into the two fields that set it, and drops pqjsrq30 with its
  // old date.
  expect(record.renewContract(contract, term).company_vars).toEqual({ rzkssj20: term.start_date, rzjsrq21: term.end_date })
})

test('the current contract is the one in force, even if others wait for a signature', () => {
  const employment = accepted()
  const contract = record.createContract(employment, form)
  for (const side of ['company', 'employee'] as const) record.sign(contract, side)
  // This newer contract comes first in the list but is unsigned, so it must neither become the
  // current one nor set the onboarding back.
  record.createContract(employment, { ...form, title: '保密协议' })
  expect([record.currentContract(employment), employment.sub_status]).toEqual([contract, 'ready_confirm'])
  confirmStart(employment)
  const renewed = record.renewContract(contract, { start_date: '2027-11-02', end_date: '2028-11-01' })
  expect(record.currentContract(employment)).toBe(contract)
  // Once the renewal is signed, two contracts are in force, and the newer one wins because it
  // comes earlier in the list.
  for (const side of ['company', 'employee'] as const) record.sign(renewed, side)
  expect(record.currentContract(employment)).toBe(renewed)
})
