/** The sample data that the service starts with. It is created by the same functions as all later records. */
import './partners.ts'
import './orders.ts'
import './hiring.ts'
import './contracts.ts'
import './insurances.ts'
import './leaving.ts'
import './talks.ts'
import './habits.ts'
import './gigs.ts'
import './work.ts'
import './temp-workers.ts'
import './human-resources.ts'
import './money.ts'
import './wages.ts'
import './withdrawals.ts'
import './referrals.ts'
import './public.ts'
import './named.ts'
import { incomes } from '../records/agents.ts'
import { applications } from '../records/applications.ts'
import { daysAgo, seconds } from '../records/clock.ts'
import { contracts } from '../records/contracts.ts'
import { employments } from '../records/employments.ts'
import { policies } from '../records/insurances.ts'
import { interviews } from '../records/interviews.ts'
import { invoices } from '../records/invoices.ts'
import { notices, notify } from '../records/notices.ts'
import { orders } from '../records/orders.ts'
import { resignations } from '../records/resignations.ts'
import { reviews } from '../records/reviews.ts'
import { enrolments } from '../records/tasks.ts'
import { chen, yuncang } from './cast.ts'

// daysAgo runs its callback as if it were that many days earlier, so these notices carry past
// times although they are created while the service starts.
for (const everybody of [chen, yuncang.owner]) {
  daysAgo(2, () =>
    notify(everybody, '系统维护通知', { stream: 'system', content: '平台将于本周日 2:00 至 4:00 升级，期间暂停提现。' }),
  )
  daysAgo(1, () =>
    notify(everybody, '春季招聘会本周六开始', { stream: 'activity', content: '百家企业在市体育馆现场招人，欢迎参加。' }),
  )
}
// Only notices more than two days (172,800 seconds) old become read. The comparison is strict, so
// one that is exactly that old is left alone.
for (const notice of notices) if (notice.createtime < seconds() - 2 * 86400) notice.isRead = true
// The samples were created topic by topic; the lists have to be in order of time.
const dated = [
  applications,
  interviews,
  employments,
  resignations,
  contracts,
  policies,
  notices,
  reviews,
  enrolments,
  orders,
  invoices,
  incomes,
]
// Sorts newest first and in place, so the modules that own these arrays see the new order. Static
// imports run before this body, so all sample modules have already filled the lists. Records with
// equal times keep their order, because the sort is stable.
for (const list of dated) list.sort((a, b) => b.createtime - a.createtime)
