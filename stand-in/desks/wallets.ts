/*
 * Registers a desk that takes withdrawals through approval and payout, and a second one that
 * pauses or resumes the service as a whole. The second works on a single shared text in terms.
 */
import { WithdrawalStatus } from '../../src/records/codes/money.ts'
import { shownUser } from '../records/talks.ts'
import { approveWithdrawal, payWithdrawal, refuseWithdrawal, terms, withdrawals } from '../records/withdrawals.ts'
import { desk } from '../operator.ts'
import { find } from '../service.ts'

desk({
  name: 'withdrawals',
  title: '提现',
  // Relies on the order of the status codes: those below paid count as open, so a new code must be
  // placed with this comparison in mind.
  cases: () =>
    withdrawals
      .filter(({ status }) => status < WithdrawalStatus.paid)
      .map(({ id, owner, amount, payee, status }) => ({
        id: String(id),
        text: `${shownUser(owner).display_name} ¥${amount} ${payee}（${status !== WithdrawalStatus.waiting ? '待打款' : '待审核'}）`,
      })),
  decisions: {
    approve: ['通过', (id) => approveWithdrawal(find(withdrawals, id))],
    pay: ['已打款', (id, transfer_no) => payWithdrawal(find(withdrawals, id), transfer_no), 'text'],
    refuse: ['驳回', (id, reason) => refuseWithdrawal(find(withdrawals, id), reason), 'text'],
  },
})

desk({
  name: 'withdrawing',
  title: '提现服务',
  // The text is both switch and reason, and empty means running. Pausing without a reason
  // therefore needs the default text.
  cases: () => [{ id: 'all', text: terms.pause || '正常' }],
  decisions: {
    pause: ['暂停', (_, reason) => void (terms.pause = reason || '系统升级期间暂停提现'), 'text'],
    resume: ['恢复', () => void (terms.pause = '')],
  },
})
