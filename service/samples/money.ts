/** What they have earned and paid. */
import { daysAgo } from '../records/clock.ts'
import { enter } from '../records/wallets.ts'
import { chen, yuncang } from './cast.ts'

enter(chen, '36.50', '好友完成首次入职', 'commission')
daysAgo(30, () => enter(yuncang.owner, '50000', '对公转账充值'))
daysAgo(10, () => {
  // Both halves of one wage payment: the owner's -1860 and chen's 1860 cancel out, so change them
  // together.
  enter(yuncang.owner, '-1860', '支付工资：陈晓雨')
  enter(chen, '1860', '云仓物流发放工资')
})
