/** Withdrawals. The amount leaves the balance at once, and is frozen until the platform has paid it out. */
import type { Code } from '../../src/api/index.ts'
import { Group, RealNameStatus } from '../../src/records/codes/accounts.ts'
import { LogType, WithdrawalStatus } from '../../src/records/codes/money.ts'
import { Refusal } from '../refusal.ts'
import type { Account } from './accounts.ts'
import { bankCardsOf } from './bank-cards.ts'
import { dateText, seconds } from './clock.ts'
import { byId, newIds } from './lists.ts'
import { notify } from './notices.ts'
import { realNameOf } from './real-names.ts'
import { balanceText, centsOf, addEntry, settlingOf, totalOf, yuanOf, type Purse } from './wallets.ts'

/**
 * Amounts and fees are kept as text in yuan. Calculations go through `centsOf` and back through
 * `yuanOf`, so that they are made in cents.
 */
export interface Withdrawal {
  id: number
  owner: Account
  /** The balance that it is taken from. */
  purse: Purse
  amount: string
  /** The platform's fee, deducted from the amount. */
  fee: string
  transfer_channel: 'alipay' | 'bank'
  payee: string
  status: Code<typeof WithdrawalStatus>
  /** The number of the bank transfer; empty until it is paid. */
  transfer_no: string
  /**
   * 0 until `payWithdrawal` sets it.
   */
  pay_time: number
  /** Why it was refused. */
  remark: string
  createtime: number
}
/**
 * Newest first, because `fileWithdrawal` adds at the front.
 */
export const withdrawals: Withdrawal[] = []
const newId = newIds()

/** The terms for all accounts. As long as `pause` holds a reason, all withdrawals are refused. */
export const terms = { fee_rate: 0.6, min_amount: 100, times: 10, pause: '' }

/** The fee for an amount in cents. `fee_rate` is in per cent, with two decimals. */
const feeOf = (cents: number) => yuanOf(Math.round((cents * Math.round(terms.fee_rate * 100)) / 10_000))

export const withdrawalsOf = (owner: Account, purse: Purse = 'wallet') =>
  withdrawals.filter((one) => one.owner === owner && one.purse === purse)
/**
 * Compares the codes as numbers, so it depends on every status that still holds money having a
 * lower code than `paid`. Without a `purse`, the default of `withdrawalsOf` applies and the wallet
 * is counted.
 */
export const frozenText = (owner: Account, purse?: Purse) =>
  totalOf(withdrawalsOf(owner, purse).filter(({ status }) => status < WithdrawalStatus.paid))
/**
 * Withdrawals on their way need no deduction here, since their amounts have already left the
 * balance. Only the wallet has income still settling that must be held back.
 */
export const withdrawableText = (owner: Account, purse: Purse = 'wallet') =>
  yuanOf(centsOf(balanceText(owner, purse)) - (purse === 'wallet' ? settlingOf(owner).cents : 0))

interface Wanted {
  amount: string
  transfer_channel: Withdrawal['transfer_channel']
  payee_account: string
  /** Persons only. */
  payee_name?: string
  bank_card_id: string
}

/**
 * Returns the payee as text, so the withdrawal keeps it even if the card is unbound later.
 */
function payeeOf(owner: Account, { transfer_channel, payee_account, payee_name = '', bank_card_id }: Wanted): string {
  if (transfer_channel === 'alipay') {
    if (!payee_account) throw new Refusal('请输入支付宝账号')
    return `支付宝 ${payee_account} ${payee_name}`.trim()
  }
  // Searches the owner's own cards only, so the id of someone else's card is refused like an
  // unbound one.
  const card = byId(bankCardsOf(owner), bank_card_id)
  if (!card) throw new Refusal('所选银行卡已解绑，请重新选择')
  return `${card.bank_name} ${card.card_no} ${card.card_holder}`
}

/**
 * Every check comes before the ledger entry, so a refused request changes neither the balance nor
 * the list.
 */
export function fileWithdrawal(owner: Account, wanted: Wanted, purse: Purse = 'wallet'): Withdrawal {
  const cents = centsOf(wanted.amount)
  const [amount, createtime] = [yuanOf(cents), seconds()]
  if (terms.pause) throw new Refusal(terms.pause)
  if (cents < terms.min_amount * 100) throw new Refusal(`最低提现金额为${terms.min_amount}元`)
  if (cents > centsOf(withdrawableText(owner, purse))) throw new Refusal('余额不足')
  if (owner.group_id === Group.person && realNameOf(owner).status !== RealNameStatus.verified)
    throw new Refusal('请先完成并通过实名认证')
  const payee = payeeOf(owner, wanted)
  // Counts each withdrawal from this purse on the same calendar day, including those refused
  // since.
  const today = withdrawalsOf(owner, purse).filter((one) => dateText(one.createtime) === dateText(createtime))
  if (today.length >= terms.times) throw new Refusal(`每天最多提现${terms.times}次`)

  // The card number is the second word of the text from `payeeOf`, which requires bank names
  // without spaces.
  const where = wanted.transfer_channel === 'alipay' ? '支付宝' : `尾号${payee.split(' ')[1]!.slice(-4)}银行账户`
  addEntry(owner, `-${amount}`, `提现到${where}`, purse, { type: LogType.withdrawal })
  const withdrawal: Withdrawal = {
    id: newId(),
    owner,
    purse,
    amount,
    payee,
    createtime,
    transfer_channel: wanted.transfer_channel,
    fee: feeOf(cents),
    status: WithdrawalStatus.waiting,
    transfer_no: '',
    pay_time: 0,
    remark: '',
  }
  withdrawals.unshift(withdrawal)
  return withdrawal
}

/**
 * Checks the status before writing anything, so a step that comes too late leaves the record as it
 * was.
 */
function move(withdrawal: Withdrawal, from: Code<typeof WithdrawalStatus>[], to: Partial<Withdrawal>): void {
  if (!from.includes(withdrawal.status)) throw new Refusal('提现状态已变化')
  Object.assign(withdrawal, to)
}
export const approveWithdrawal = (withdrawal: Withdrawal) =>
  move(withdrawal, [WithdrawalStatus.waiting], { status: WithdrawalStatus.approved })
/**
 * Without a `transfer_no`, one is made of the date and the id: 2026-11-02 and id 7 give
 * `202611027`.
 */
export function payWithdrawal(withdrawal: Withdrawal, transfer_no = ''): void {
  const { id, owner, amount, fee } = withdrawal
  const pay_time = seconds()
  move(withdrawal, [WithdrawalStatus.approved], {
    status: WithdrawalStatus.paid,
    pay_time,
    transfer_no: transfer_no || `${dateText(pay_time).replaceAll('-', '')}${id}`,
  })
  // At a rate of 0.6, ¥100 is 10,000 cents with a fee of 60 cents, so ¥99.40 arrives.
  const arrived = yuanOf(centsOf(amount) - centsOf(fee))
  notify(owner, '提现已打款', { content: `¥${arrived}已转出，转账流水：${withdrawal.transfer_no}` })
}
export function refuseWithdrawal(withdrawal: Withdrawal, reason = ''): void {
  const { owner, purse, amount } = withdrawal
  const remark = reason || '收款户名与认证姓名不一致'
  // Must precede the refund: a second refusal throws here, so the amount is returned only once.
  move(withdrawal, [WithdrawalStatus.waiting, WithdrawalStatus.approved], { status: WithdrawalStatus.refused, remark })
  // Returns the full amount, fee included, to the purse that it came from.
  addEntry(owner, amount, '提现未通过，已退回', purse, { type: LogType.unfrozen })
  notify(owner, '提现未通过', { content: `¥${amount}已退回钱包。${remark}` })
}
