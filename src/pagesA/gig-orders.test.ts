/*
 * Pins down what a gig order and its task look like to worker and employer: texts, buttons,
 * timeline and labels, one combination of fields at a time. The cases pass bare records to the
 * functions behind the screens and compare plain strings, so no screen is opened. Codes appear
 * both as numbers and as text such as '7', because the functions have to read both alike. The last
 * test sets two addresses in the shared globalData, which stay there for whatever runs after it in
 * this file.
 */
import { describe, expect, test } from 'vitest'
import type { Enroll } from '@/api'
import { contractTag, insuranceTag, policyUrl } from '@/records/enrolment'
import { globalData } from '@/services/global-data'
import { statusCardOf } from './gig_order_employer'
import { orderOf } from './my_gig_order_detail'
import { nextOf } from './my_gig_orders'
import { getActions } from './odd_job_applicants'
import { stageOf } from './odd_job_manage'

/**
 * Builds an order from just the fields a case cares about. Fields in rest override the two ids,
 * and the cast admits incomplete orders and codes given as text.
 */
const enroll = (rest: object) => ({ id: 1, task_id: 2, ...rest }) as Enroll
/**
 * The marker opens the memo here. Among the employer's cases, the memo '熟人 [invite]' has it at the
 * end and is expected to count as an ordinary application.
 */
const invited = { memo: '[invite] 老客户' }

describe('a worker', () => {
  test.each<[object, string | undefined]>([
    [{ status: 0 }, undefined],
    [{ status: 1 }, undefined],
    [{ status: '2' }, '✓ 已录用，请按时到达工作现场'],
    [{ status: 4 }, '去打卡 申请完工'],
    [{ status: '7' }, '申诉 评价雇主'],
    [{ status: 9 }, '拒绝 确认录用'],
    [{ status: 10, contract_status: 'company_signed' }, '签合同+买保险'],
    [{ status: 10, contract_status: 'company_signed', insurance_confirmed: true }, '签合同'],
    [{ status: 10, contract_status: 'none' }, '⏳ 等待雇主签署合同'],
    [{ status: 10, contract_status: 'both_signed', insurance_confirmed: '0' }, '购买保险'],
    [{ status: 10, contract_status: 'both_signed', insurance_confirmed: true }, '✓ 已完成，等待雇主开始任务'],
    [{ status: 10, contract_status: 'user_signed' }, undefined],
  ])('%j is offered %s', (rest, offered) => {
    const next = nextOf(enroll(rest))
    // Folds the result into one string: the message if there is one, otherwise the button texts in
    // their order, so swapping two buttons fails the case. Without a next step it is undefined.
    expect(next?.message ?? next?.steps?.map(([, text]) => text).join(' ')).toBe(offered)
  })

  // The rows expect this contract to be complete. With platform_sign_status 1, or without that
  // field, the same status 3 still waits for the platform.
  const sealed = { status: 3, platform_sign_status: 2 }
  test.each<[object, object | null, string, string | undefined, string]>([
    [{}, null, '雇主已确认您到岗，请尽快签署合同+购买保险', '签合同+买保险', '待完成'],
    [{}, { status: 3, platform_sign_status: 1 }, '合同已签署，等待平台自动落签', undefined, '合同已签署，待平台落签'],
    [{}, { status: '3' }, '合同已签署，等待平台自动落签', undefined, '合同已签署，待平台落签'],
    [{}, sealed, '合同已完成，等待平台补充保单', '购买保险', '合同已签署，待平台补充保单'],
    [{ insurance_confirmed: true }, null, '保险已确认，请继续签署合同', '签署合同', '保险已确认，待签合同'],
    [{ insurance_confirmed: true }, sealed, '合同和保险已完成，等待雇主点「任务开始」', undefined, '已完成'],
  ])('after the arrival (%j, contract %j) sees "%s"', (rest, contract_info, tip, button, papers) => {
    const order = orderOf({ enroll: enroll({ status: 10, ...rest }), contract_info })
    // Index 3 is the stop for contract and insurance; a stop inserted before it would shift what
    // is checked here.
    expect([order.statusTip, order.onboardBtnText, order.stops[3]!.note]).toEqual([tip, button, papers])
    expect(order.stops[3]!.done).toBe(papers === '已完成')
    // Arrival, even with all papers complete, must not mark work, completion or settlement as
    // done.
    expect(order.stops.slice(4).some(({ done }) => done)).toBe(false)
  })

  // An invitation changes the tip while the status is 0. With status 1 the ordinary text for that
  // status is back, although the memo still has its marker.
  test.each([
    [{ status: 0 }, '已提交报名，等待雇主处理'],
    [{ status: '0', ...invited }, '雇主邀请您参加该任务，请答复'],
    [{ status: 1, ...invited }, '雇主已录用您，请按时到任务现场'],
  ])('with the order %j sees "%s"', (rest, tip) => {
    expect(orderOf({ enroll: enroll(rest) }).statusTip).toBe(tip)
  })

  test.each([
    [{ status: 9, createtime: 1 }, ['已报名', '已录用']],
    [{ status: 3, createtime: 1 }, ['已报名']],
    [{ status: '7', createtime: 1 }, ['已报名', '已录用', '已到岗', '合同签署+保险', '任务进行中', '已完成', '已结算']],
  ])('with the order %j sees the steps done so far', (rest, reached) => {
    // In the row with status '7' createtime is the one time given, so the other six steps have to
    // count as done by the status itself.
    const { stops } = orderOf({ enroll: enroll(rest) })
    expect(stops.filter(({ done }) => done).map(({ title }) => title)).toEqual(reached)
  })
})

describe('an employer', () => {
  test.each<[object, string]>([
    [{ status: 0 }, '拒绝 录用'],
    [{ status: 0, ...invited }, '等待零工响应'],
    [{ status: 0, memo: '熟人 [invite]' }, '拒绝 录用'],
    [{ status: 1, ...invited }, '确认到岗'],
    [{ status: 1 }, ''],
    [{ status: '9' }, '确认到岗'],
    [{ status: 10 }, '签合同'],
    [{ status: 10, contract_progress: 'pending_insurance' }, '待购买保险'],
    [{ status: 10, contract_progress: 'ready' }, '开始任务'],
    [{ status: 7 }, '考勤 评价'],
    [{ status: 3 }, ''],
  ])('can do with the applicant %j: %s', (rest, offered) => {
    // Where the employer has nothing to do, e.g. with status 3, steps is undefined; the default
    // makes that an empty string below.
    const { waitingText, steps = [] } = getActions(enroll(rest))
    expect(waitingText ?? steps.map(([, text]) => text).join(' ')).toBe(offered)
  })

  // The task status outranks the payment: task_status 1 with deposit_status 0 is running, while
  // task_status 0 with the same deposit waits for payment. An empty deposit_status counts as 0 but
  // a missing one doesn't, hence '招募中' in the fifth row.
  test.each<[object, string, string]>([
    [{ task_status: 1, deposit_status: 0 }, '进行中', 'enroll finish'],
    [{ task_status: 1, lifecycle_status: '待确认完工' }, '待确认完工', 'enroll finish'],
    [{ task_status: 0, deposit_status: 0, audit_status: 'passed' }, '待支付', 'cancel del edit pay'],
    [{ deposit_status: '', audit_status: 'passed' }, '待支付', 'cancel del edit pay'],
    [{ audit_status: 'passed', lifecycle_status: '--' }, '招募中', 'cancel edit enroll'],
    [{ deposit_status: 2, audit_status: 'passed' }, '待审核', 'cancel del edit'],
    [{ deposit_status: 1, audit_status: 'failed' }, '未通过', 'cancel del edit'],
    [{ deposit_status: 1, audit_status: 'passed', lifecycle_status: '待到岗' }, '待到岗', 'cancel enroll arrival'],
    [{ deposit_status: 1, audit_status: 'passed', lifecycle_status: '已归档' }, '已归档', ''],
    [{ task_status: '3', deposit_status: 0 }, '已取消', 'del'],
  ])('sees the task %j as %s', (task, status, steps) => {
    const stage = stageOf({ id: 1, ...task })
    expect([stage._lifecycleStatus, stage.steps.join(' ')]).toEqual([status, steps])
  })

  test('sees advice only for a status that has one', () => {
    // Status 9 has a text for the worker but none for the employer.
    expect(statusCardOf(enroll({ status: 9 })).statusTip).toBe('')
    expect(statusCardOf(enroll({ status: '5' })).statusTip).toBe('已申请完工，请到任务管理页一次性结算所有零工')
  })
})

test('worker and employer see different labels for contract and insurance', () => {
  const signed = enroll({ contract_status: 'user_signed' })
  expect([contractTag(signed, 'worker').text, contractTag(signed, 'employer').text]).toEqual(['待雇主签', '待我签'])
  expect(contractTag(enroll({ contract_status: 'lost' }), 'worker')).toEqual({ text: '未创建', tone: 'busy' })
  const insured = enroll({ insurance_confirmed: true })
  expect([insuranceTag(insured, 'worker').text, insuranceTag(insured, 'employer').text]).toEqual(['待生效', '未购买'])
})

test.each([
  ['uploads/a.png', 'https://one.example/uploads/a.png'],
  ['/b/a.png', 'https://files.example/b/a.png'],
  [' https://else.example/a.png ', 'https://else.example/a.png'],
  ['', ''],
])('the picture of a policy at "%s" is at "%s"', (policy_image, address) => {
  // Two different origins show which base is chosen: a path without a leading slash goes to the
  // first, one with it to the second. A full address keeps its own.
  Object.assign(globalData, { webOrigin: 'https://one.example', storageBaseUri: 'https://files.example' })
  expect(policyUrl({ policy_image })).toBe(address)
})
