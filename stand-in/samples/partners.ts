/** Chen is a city agent. Companies are bound to her before their orders are created, so that she earns her share of them. */
import { AgentIncomeType, AgentStatus } from '../../src/records/codes/money.ts'
import { applyAsAgent, bindToAgent, earnAsAgent, moveAgent } from '../records/agents.ts'
import { daysAgo, seconds } from '../records/clock.ts'
import { approveWithdrawal, fileWithdrawal, payWithdrawal } from '../records/withdrawals.ts'
import { chen, company, yuncang } from './cast.ts'

const form = { agent_name: '淮安晓雨人力服务部', contact_name: '陈晓雨', contact_phone: chen.mobile, license_img: '' }
const agent = daysAgo(200, () => applyAsAgent(chen, form, '887,951'))
daysAgo(198, () => moveAgent(agent, AgentStatus.active))

/**
 * The positions matter: the last column of `earned` refers to them.
 */
const mine = [yuncang, company('安澜保洁'), company('洪泽湖食品')]
// The companies' creation is moved to 170, 130 and 90 days ago, after the agent became active 198
// days ago.
for (const [i, one] of mine.entries()) {
  bindToAgent(one, agent.invite_code)
  one.createtime = daysAgo(170 - i * 40, seconds)
}
const earned: [days: number, type: number, amount: string, remark: string, of?: number][] = [
  [190, AgentIncomeType.joining, '2000.00', '加盟服务站点奖励'],
  [131, AgentIncomeType.heads, '350.00', '入职 7 人', 0],
  [70, AgentIncomeType.services, '126.40', '零工服务费分成', 1],
  [41, AgentIncomeType.heads, '100.00', '入职 2 人', 2],
  [12, AgentIncomeType.services, '58.60', '零工服务费分成', 0],
  [0.1, AgentIncomeType.heads, '50.00', '入职 1 人', 0],
]
// Compared with undefined because 0 is a valid index, that of Yuncang. The joining reward belongs
// to no company.
for (const [days, type, amount, remark, of] of earned)
  daysAgo(days, () => earnAsAgent(agent, type, amount, remark, of === undefined ? undefined : mine[of]))

const toAlipay = { transfer_channel: 'alipay', payee_account: chen.mobile, bank_card_id: '0' } as const
/**
 * By date, the first two incomes, 2000.00 + 350.00, come before this withdrawal of 1500 and cover
 * it.
 */
const paid = daysAgo(90, () => fileWithdrawal(chen, { amount: '1500', ...toAlipay }, 'agent'))
daysAgo(88, () => {
  approveWithdrawal(paid)
  payWithdrawal(paid)
})
// Only filed, neither approved nor paid, so that one withdrawal is still waiting.
daysAgo(2, () => fileWithdrawal(chen, { amount: '300', ...toAlipay }, 'agent'))
