/** Withdrawals and payments from wallets. */
import { daysAgo } from '../records/clock.ts'
import { payFromWallet } from '../records/orders.ts'
import { orderPackage, packages } from '../records/packages.ts'
import { orderTask } from '../records/task-orders.ts'
import { decideTask } from '../records/tasks.ts'
import { approveWithdrawal, fileWithdrawal, payWithdrawal, refuseWithdrawal } from '../records/withdrawals.ts'
import { chen, yuncang } from './cast.ts'
import { packing } from './gigs.ts'
import { companyCard, wageCard } from './money.ts'

/**
 * `as const` keeps the channel as a literal type instead of widening it to any string. A bank card
 * id of 0 goes with this channel, while `toCard` leaves the payee account empty and names a card.
 */
const toAlipay = { transfer_channel: 'alipay', payee_account: '13800000001', payee_name: '陈晓雨', bank_card_id: '0' } as const
const toCard = (id: number) => ({ transfer_channel: 'bank', payee_account: '', bank_card_id: String(id) }) as const
const paid = [
  daysAgo(9, () => fileWithdrawal(chen, { amount: '500', ...toCard(wageCard.id) })),
  daysAgo(12, () => fileWithdrawal(yuncang.owner, { amount: '5000', ...toCard(companyCard!.id) })),
]
// Gives 8 days for the first and 11 for the second, each one day after its filing.
for (const [i, withdrawal] of paid.entries())
  daysAgo(8 + i * 3, () => {
    // Approval comes first, then payment, both at the same moment.
    approveWithdrawal(withdrawal)
    payWithdrawal(withdrawal)
  })
/**
 * The payee name is replaced after the spread and differs from the one in `toAlipay` by one
 * character. This withdrawal is refused a day later.
 */
const refused = daysAgo(6, () => fileWithdrawal(chen, { amount: '200', ...toAlipay, payee_name: '陈小雨' }))
daysAgo(5, () => refuseWithdrawal(refused))
// Filed a day ago but approved at the present time, as only the inner call runs in `daysAgo`. It
// is not paid, unlike the two in `paid`.
approveWithdrawal(daysAgo(1, () => fileWithdrawal(chen, { amount: '300', ...toAlipay })))

// The task is paid from the balance first and decided 0.1 days, or 2.4 hours, later.
daysAgo(1.9, () => orderTask(packing, 'balance'))
daysAgo(1.8, () => decideTask(packing, true))
// The order is created and paid within the same callback, so both carry the same time.
daysAgo(4, () => payFromWallet(orderPackage(yuncang.owner, packages[0]!)))
