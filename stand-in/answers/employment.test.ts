// @vitest-environment node
import { afterEach, expect, test } from 'vitest'
import { ask } from '../asking.ts'
import { addAccount, type Account } from '../records/accounts.ts'
import { apply } from '../records/applications.ts'
import { punchAt } from '../records/attendance.ts'
import { setClock } from '../records/clock.ts'
import { addCompany, decideCompany, type Company } from '../records/companies.ts'
import { createContract, sign } from '../records/contracts.ts'
import { acceptStart, confirmStart, inviteToStart } from '../records/employments.ts'
import { acceptInvitation, invite } from '../records/interviews.ts'
import { decideJob, publish, type JobForm } from '../records/jobs.ts'
import { confirmReceipt, generateBatch, payFromWallet, payslipsIn, sendPayslips, signPayslip } from '../records/payrolls.ts'
import { agreeLeaving, bindAgreement, completeLeaving, initiateResignation } from '../records/resignations.ts'
import { resumeOf } from '../records/resumes.ts'
import { addEntry } from '../records/wallets.ts'
import { fillIn } from '../samples/people.ts'

/** The data that an endpoint returns; the parameters are in the address. */
const dataFrom = async (who: Account, address: string, method: 'GET' | 'POST' = 'POST') =>
  (await ask(who, method, `dedozoda.${address}`)).data
/**
 * The endpoints give some figures as text and others as numbers, so they are converted before
 * being compared.
 */
const numbers = (...figures: unknown[]) => figures.map(Number)
// Resets the clock, so that a time fixed by one test does not carry over into the next.
afterEach(() => setClock())

// Follows one worker through a whole employment. Most steps call the records directly, and the
// endpoints are then read from both sides, so a screen that counts differently from the others
// fails here.
test('employee and company see the same numbers on all screens, from the interview to the last payslip', async () => {
  // A time without a zone is read as local time, so 09:00 below means nine o'clock wherever the
  // test runs.
  const at = (time: string) => setClock(new Date(time))
  at('2026-11-02T08:00')
  const [owner, person] = [addAccount({ group_id: 2, mobile: '' }), addAccount({ group_id: 1, mobile: '13800000900' })]
  const company = addCompany(owner, { company_name: '云仓' })
  decideCompany(company, true)
  // The wage is paid out of this balance later, and the last of the sums is worked out as what is
  // missing from the 5000.
  addEntry(owner, '5000', '充值')
  fillIn(person, 887, ['', '王小明', 30, '分拣员', '大专', '1-3年', ''])
  // The cast allows a form with only the fields that matter here.
  const job = publish(company, { job_name: '分拣员', benefit_ids: [], locations: [] } as Partial<JobForm> as JobForm)
  decideJob(job, true)

  // Returns the worker's and the company's figure side by side, for group 2 and then group 4,
  // followed by apply_6. The company's counts may lack a group, which is read as 0. On each call
  // it also checks that the dashboard agrees with interview_2.
  const recruiting = async () => {
    const [hers, theirs, { summary }] = await Promise.all([
      dataFrom(person, 'job_interview/personal_list_count', 'GET'),
      dataFrom(owner, 'job_interview/recruit_count', 'GET'),
      dataFrom(owner, 'company/company', 'GET'),
    ])
    expect(Number(summary.interview_count)).toBe(Number(theirs.interview_2 ?? 0))
    return numbers(hers.tab_2, theirs.interview_2 ?? 0, hers.tab_4, theirs.interview_4 ?? 0, theirs.apply_6 ?? 0)
  }
  apply(person, job)
  const meeting = { interview_time: 0, address: '', contact: '', contact_phone: '', contact_email: '', notice: '' }
  const interview = invite(job, resumeOf(person), meeting)
  acceptInvitation(interview)
  // One accepted interview, seen by both sides in group 2.
  expect(await recruiting()).toEqual([1, 1, 0, 0, 0])
  const terms = { entry_date: '2026-11-03', salary_amount: '4200.00', probation_months: 0, position: '分拣员', type: 4 } as const
  const employment = inviteToStart(company, resumeOf(person), terms, interview)
  // The invitation to start moves the interview from group 2 to group 4 on both sides, and the
  // application now counts under apply_6.
  expect(await recruiting()).toEqual([0, 0, 1, 1, 1])

  acceptStart(employment)
  const contract = createContract(employment, { template_id: 1, company_vars: { syq_com17: '2' } })
  for (const side of ['company', 'employee'] as const) sign(contract, side)
  confirmStart(employment)
  const { counts } = await dataFrom(owner, 'employment/company_list?status=-1&keyword=&type=')
  const [hers] = (await dataFrom(person, 'employment/my_employment')).employments
  // The company's count and the worker's own status text must both say that she is on probation.
  expect([Number(counts.probation), hers.status_text]).toEqual([1, '试用期'])

  // She works on three of four days, and leaves.
  for (const day of ['03', '04', '06'])
    for (const [type, time] of [
      ['1', '09:00'],
      ['2', '18:00'],
    ] as const) {
      // punchAt is given no time, so the clock has to be moved before each punch. The 5th is left
      // out and becomes the absent day.
      at(`2026-11-${day}T${time}`)
      punchAt(employment, type, { lat: 0, lng: 0, photo: '' })
    }
  const resignation = initiateResignation(employment, '2026-11-06', '')
  // The id given here and the one passed to agreeLeaving have to be the same, since that is all
  // that links the consent to this resignation.
  bindAgreement(resignation, { id: contract.id + 1, status: 0 })
  agreeLeaving(contract.id + 1)
  completeLeaving(resignation)
  // Moves on to December, so that the whole of November lies in the past when attendance and wages
  // are worked out.
  at('2026-12-01T10:00')
  const days = ['02', '03', '04', '05', '06', '07', '09'].map((day) =>
    dataFrom(owner, `attendance/company_today?date=2026-11-${day}`),
  )
  const staff = (await Promise.all(days)).map(({ summary }) => numbers(summary.total, summary.present))
  // Each pair is staff total and present, for the days listed above. She does not count on the
  // 2nd, before her start, is absent on the 5th, and is gone after the 6th. The 7th is a Saturday,
  // so the Monday, the 9th, shows that the zero comes from leaving and not from the weekend.
  expect(staff).toEqual([
    [0, 0],
    [1, 1],
    [1, 1],
    [1, 0],
    [1, 1],
    [0, 0],
    [0, 0],
  ])
  const { list: shifts } = await dataFrom(owner, `attendance/employee_schedule?month=2026-11&employment_id=${employment.id}`)
  // The schedule runs from her first day to her last, both included, and keeps the day she missed.
  expect(shifts.map(({ date }: { date: string }) => date.slice(-2))).toEqual(['03', '04', '05', '06'])

  const batch = generateBatch(company, '2026-11')
  // The same payslip objects go through the steps in order: sent, signed, paid from the wallet,
  // receipt confirmed. The sums below are read only after the last step.
  const slips = payslipsIn(batch)
  sendPayslips(slips)
  for (const payslip of slips) signPayslip(payslip, 'a', 'b')
  payFromWallet(slips)
  slips.forEach(confirmReceipt)
  const about = `employment_id=${employment.id}`
  const { summary: month } = await dataFrom(person, `attendance/month_summary?month=2026-11&${about}`)
  const [hersPaid] = (await dataFrom(person, 'payroll/lists?year=2026')).data
  const [theirsPaid] = (await dataFrom(owner, `payroll/company_batch_detail?id=${batch.id}`)).payrolls
  // Three screens, the attendance month, her payslip and the company's batch, must agree on three
  // days worked and one absent.
  for (const one of [month, hersPaid, theirsPaid]) expect(numbers(one.work_days, one.absent_days)).toEqual([3, 1])

  // November 2026 has 21 weekdays, so 4200 a month comes to 200 a day, and three days make 600.00.
  const sums = [
    hersPaid.actual_amount,
    theirsPaid.actual_amount,
    (await dataFrom(person, 'payroll/summary?year=2026')).summary.total_income,
    (await dataFrom(owner, 'payroll/company_batch_list?year=2026')).list[0].total_actual_amount,
    (await dataFrom(owner, `employment/company_detail?id=${employment.id}`)).payroll_total,
    (await dataFrom(owner, 'package_order/lists?state=-1', 'GET')).data[0].pay_price,
    (await dataFrom(person, 'wallet/balance')).wallet.balance,
    (5000 - Number((await dataFrom(owner, 'wallet/balance')).wallet.balance)).toFixed(2),
  ]
  // Equal values collapse in a Set, so this passes only if all eight sums are the same text. The
  // number 600 or the text "600" would fail, which is why the computed difference goes through
  // toFixed.
  expect(new Set(sums)).toEqual(new Set(['600.00']))
})

test('calling off an employment voids its unsigned contracts', async () => {
  const [owner, person] = [addAccount({ group_id: 2, mobile: '' }), addAccount({ group_id: 1, mobile: '' })]
  const terms = { entry_date: '2026-11-03', salary_amount: '4200.00', probation_months: 0, position: '分拣员' }
  const employment = inviteToStart(addCompany(owner), resumeOf(person), terms)
  acceptStart(employment)
  // The numbers in the array are template ids: two contracts are made from template 1, to show
  // that every unsigned one is voided and not just the first.
  const contracts = [1, 1].map((template_id) => createContract(employment, { template_id }))
  await dataFrom(owner, `employment/abandon_onboard?id=${employment.id}&reason=停工`)
  // The request changes the records in place, so the objects created above show the new statuses:
  // 5 for the employment and 4 for both contracts.
  expect([employment.status, ...contracts.map(({ status }) => status)]).toEqual([5, 4, 4])
})

test('an employee who leaves is asked to sign only after the company has signed', async () => {
  const person = addAccount({ group_id: 1, mobile: '13800000901' })
  const company = addCompany(addAccount({ group_id: 2, mobile: '' }), { company_name: '云仓' })
  const terms = { entry_date: '2026-11-03', salary_amount: '4200', probation_months: 0, position: '分拣员' }
  const employment = inviteToStart(company, resumeOf(person), terms)
  acceptStart(employment)
  confirmStart(employment)
  const agreement = createContract(employment, { template_id: 3 })
  // The agreement is tied to the resignation while still unsigned, so the first check below sees a
  // bound contract that the company has yet to sign.
  bindAgreement(initiateResignation(employment, '2026-12-31', ''), agreement)
  // Asks the endpoint anew on each call, because the same question is put before and after the
  // company signs. An id of 0 means there is nothing for her to sign.
  const toSign = async () => Number((await dataFrom(person, 'resign_apply/my_list')).list[0].leave_contract_id)
  expect(await toSign()).toBe(0)
  sign(agreement, 'company')
  expect(await toSign()).toBe(agreement.id)
})

test('a company that is not certified can neither dispatch people nor recruit temporary workers', async () => {
  const [owner, person] = [addAccount({ group_id: 2, mobile: '' }), addAccount({ group_id: 1, mobile: '13800000901' })]
  const company = addCompany(owner, { company_name: '云仓' })
  // Maps each address to the data it is sent. The data is the same in both rounds, so
  // certification is the only thing that differs.
  const endpoints = {
    'temp_worker/qrcode': {},
    'employment/dispatch_create': { user_id: resumeOf(person).owner.id, work_company_id: company.id, salary_amount: '4200' },
  }
  // The first round expects code 0 from both endpoints. The company is certified at the end of it,
  // and the second round expects code 1.
  for (const hasPassed of [false, true]) {
    for (const [address, data] of Object.entries(endpoints))
      expect(await ask(owner, 'POST', `dedozoda.${address}`, data)).toMatchObject({ code: Number(hasPassed) })
    decideCompany(company, true)
  }
})

test('a dispatched employee’s record has the registered names of both companies, for the contract', async () => {
  // Each company gets a short name and a longer registered one, so the check can tell which of
  // them the record uses. The cast is needed because map returns an array of unknown length.
  const [employer, work_company] = ['云仓', '金湖'].map((company_name) =>
    addCompany(addAccount({ group_id: 2, mobile: '' }), { company_name, full_name: `淮安${company_name}有限公司` }),
  ) as [Company, Company]
  const person = resumeOf(addAccount({ group_id: 1, mobile: '13800000901' }))
  const terms = { entry_date: '2026-11-03', salary_amount: '4200', probation_months: 0, position: '分拣员', type: 4 } as const
  // The first argument is the employer, which dispatches the person; work_company is where the
  // work is done. Swapping them would swap the two names expected below.
  const { id } = inviteToStart(employer, person, { ...terms, work_company })
  const { employment } = await dataFrom(employer.owner, `employment/company_detail?id=${id}`)
  const names = { dispatch_company_name: '淮安云仓有限公司', work_company_name: '淮安金湖有限公司' }
  expect(employment).toMatchObject(names)
})
