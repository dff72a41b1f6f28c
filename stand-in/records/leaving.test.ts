// @vitest-environment node
import { expect, test } from 'vitest'
import { fillIn } from '../samples/people.ts'
import { addAccount } from './accounts.ts'
import { addRule } from './attendance-rules.ts'
import { addCompany } from './companies.ts'
import { createContract, sign, voidContract } from './contracts.ts'
import { acceptStart, confirmStart, inviteToStart } from './employments.ts'
import * as leaving from './resignations.ts'
import { resumeOf } from './resumes.ts'
import {
  applyAsTemp,
  askMakeUp,
  assignTemps,
  auditTemps,
  clockTemp,
  decideMakeUp,
  endTemps,
  openMakeUps,
  ruleOn,
} from './temp-workers.ts'
import { hoursOf } from './work-days.ts'

/**
 * Gives each test its own company, owned by an account of group 2, and a person of group 1 whose
 * sample resume is filled in.
 */
function two() {
  const company = addCompany(addAccount({ group_id: 2, mobile: '' }), { company_name: '云仓' })
  const person = addAccount({ group_id: 1, mobile: '13800000900' })
  fillIn(person, 887, ['', '王小明', 30, '叉车司机', '大专', '1-3年', ''])
  return { company, person }
}

test('an employee who stays gets their old status back; a signed agreement on leaving has to be void first', () => {
  const { company, person } = two()
  const terms = { entry_date: '2026-11-02', salary_amount: '6500.00', probation_months: 3, position: '叉车司机' }
  const employment = inviteToStart(company, resumeOf(person), terms)
  // An invitation alone is not employment: a resignation is refused until the person has accepted
  // and the company has confirmed the start.
  expect(() => leaving.requestResignation(employment, '2026-12-31', '搬家')).toThrow('您已不在职')
  acceptStart(employment)
  confirmStart(employment)
  const resignation = leaving.requestResignation(employment, '2026-12-31', '搬家')
  // The person's open request also blocks a resignation begun by the company, so one employment
  // can't have two in progress.
  expect(() => leaving.initiateResignation(employment, '', '')).toThrow('该员工已有进行中的离职')
  leaving.approveResignation(resignation)
  expect([employment.status, employment.resign_date]).toEqual([4, '2026-12-31'])

  const agreement = createContract(employment, { template_id: 3, start_date: '2026-12-31', end_date: '2026-12-31' })
  leaving.bindAgreement(resignation, agreement)
  // The company's signature alone is enough to block both ways out: the leaving can be neither
  // taken back nor completed until the agreement is void or the other side has signed.
  sign(agreement, 'company')
  expect(() => leaving.takeBackResignation(resignation)).toThrow('离职协议尚未撤回')
  expect(() => leaving.completeLeaving(resignation)).toThrow('离职状态已变化')
  voidContract(agreement)
  leaving.takeBackResignation(resignation)
  // Taking back undoes the approval: the employment goes from 4 to its earlier 2, and the link to
  // the void agreement is cleared to 0.
  expect([resignation.status, resignation.leave_contract_id, employment.status]).toEqual([5, 0, 2])
})

test('a temporary worker is accepted, assigned and ended in this order, can come back, and each day keeps its rule', () => {
  const { company, person } = two()
  const form = { name: '王小明', mobile: '13800000900', gender: 1, id_card: '320801199001011234' }
  const [early, late] = ['早班', '晚班'].map((name) => addRule(company, { name, category: 6 }).id) as [number, number]
  const application = applyAsTemp(person, company, form)
  expect(() => applyAsTemp(person, company, form)).toThrow('申请状态已变化')
  // Assigning before the application has passed the audit is refused.
  expect(() => assignTemps([application], { department_id: 0, attendance_rule_id: early })).toThrow()
  auditTemps([application], true)
  assignTemps([application], { department_id: 0, attendance_rule_id: early })
  const worker = application.worker!
  clockTemp(worker, 'in', '')
  // The new rule applies to later days. The day already punched stays with the early shift, so its
  // hours don't change afterwards.
  assignTemps([application], { department_id: 0, attendance_rule_id: late })
  expect(ruleOn(worker, worker.days[0]!).name).toBe('早班')

  endTemps([worker])
  // A copy that still counts as active stands before the ended worker. Its status is still 1 after
  // the refusal, so the whole list is checked before anyone is ended.
  const other = { ...worker, status: 1 } as const
  expect(() => endTemps([other, worker])).toThrow('该临时工服务已结束')
  expect(other.status).toBe(1)
  expect(() => clockTemp(worker, 'out', '')).toThrow('您已不是该企业的临时工')
  // Applying again reopens the same application object, which has to pass the audit and be
  // assigned again. The same worker then continues, with the earlier day kept.
  expect(applyAsTemp(person, company, form)).toBe(application)
  auditTemps([application], true)
  assignTemps([application], { department_id: 0, attendance_rule_id: late })
  expect([application.worker, worker.status, worker.days.length]).toEqual([worker, 1, 1])
})

test('missed punches of a night shift are added to the day on which the shift began', () => {
  const { company, person } = two()
  const form = { name: '王小明', mobile: '13800000900', gender: 1, id_card: '320801199001011234' }
  const night = addRule(company, { name: '夜班', category: 6, work_start_time: '22:00', work_end_time: '06:00' })
  const application = applyAsTemp(person, company, form)
  auditTemps([application], true)
  assignTemps([application], { department_id: 0, attendance_rule_id: night.id })
  const worker = application.worker!
  const sides = [
    ['in', '22:00'],
    ['out', '06:00'],
  ] as const
  // The shift runs from 22:00 to 06:00, so the second punch falls on 3 November, but both are
  // requested for 2 November.
  for (const [side, time] of sides) {
    askMakeUp(worker, '2026-11-02', side, time, '忘记打卡')
    // Deciding each request before making the next keeps the new one at index 0, provided that no
    // other request is open.
    decideMakeUp(openMakeUps()[0]!, true)
  }
  // One day, not two: 2 hours before midnight and 6 after it make 8.
  expect(worker.days.map((day) => [day.date, hoursOf(day)])).toEqual([['2026-11-02', 8]])
})
