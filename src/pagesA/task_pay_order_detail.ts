/*
 * Turns a payment order into the labelled rows of a fact list. Texts sent by the service take
 * precedence over the tables here, and '--' stands in where neither has one.
 */
import type { TaskOrder } from '@/api'
import { codeOf, text, whole } from '@/api/values'
import type { Fact } from '@/components/kit/fact-list.vue'
import { DepositStatus } from '@/records/codes/gigs'
import { formatDatetime } from '@/records/dates'
import { money } from '@/records/money'

const methods: Partial<Record<string, string>> = {
  wechat: '微信支付',
  alipay: '支付宝',
  balance: '余额支付',
  offline: '线下转账',
}
const states: Partial<Record<number, readonly [text: string, tone: 'wait' | 'good' | 'busy' | 'none']>> = {
  [DepositStatus.unpaid]: ['待支付', 'wait'],
  [DepositStatus.paid]: ['已支付', 'good'],
  [DepositStatus.underReview]: ['审核中', 'busy'],
  [DepositStatus.givenBack]: ['已退款', 'none'],
}

/** The order's details. Its time is that of the payment or, if unpaid, that of its creation. */
export function orderFacts(order: TaskOrder): Fact[] {
  const { sn, amount, method, method_text, status, status_text, pay_time, createtime } = order
  // The status may arrive as a number or a string, hence `codeOf`. An unknown one has no tone.
  const [state, tone] = states[codeOf(status)] ?? ['--', undefined]
  // A `pay_time` of 0 counts as unpaid. Label and value are chosen together, so they can't get out
  // of step.
  const time = whole(pay_time) ? (['支付时间', pay_time] as const) : (['创建时间', createtime] as const)
  // The last entry is `false` if the chosen time is 0 too, so whoever reads the list has to allow
  // for entries that are no facts.
  return [
    ['订单号', sn || '--'],
    ['支付金额', `￥${money(amount)}`],
    ['支付方式', method_text || methods[text(method)] || '--'],
    ['订单状态', status_text || state, tone],
    !!whole(time[1]) && [time[0], formatDatetime(text(time[1]), 'yyyy-mm-dd hh:ii') || '--'],
  ]
}
