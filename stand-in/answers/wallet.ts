/*
 * Shows a wallet's balance and ledger, starts recharges and takes withdrawal requests. Amounts are
 * kept in cents and turned into yuan only for the answer. An online recharge creates an order and
 * passes a callback that settles it, while an offline one only files the order with its proof.
 */
import { Group, RealNameStatus } from '../../src/records/codes/accounts.ts'
import { payInfo } from '../outside/payments.ts'
import { dateText, momentText } from '../records/clock.ts'
import { settleOrder } from '../records/orders.ts'
import { realNameOf } from '../records/real-names.ts'
import { orderRecharge } from '../records/recharges.ts'
import { balanceText, ledgerOf, settlingOf, yuanOf } from '../records/wallets.ts'
import { fileWithdrawal, frozenText, terms, withdrawableText } from '../records/withdrawals.ts'
import { Refusal } from '../refusal.ts'
import { answer, page } from '../service.ts'

answer('ASK', 'dedozoda.wallet/balance', (_, { me }) => ({ wallet: { balance: balanceText(me), frozen: frozenText(me) } }))
// An empty month matches every entry, as each text starts with empty text. `filter` returns a new
// array, so `reverse` turns only the copy and not the ledger.
answer('ASK', 'dedozoda.wallet/logs', ({ month = '', type: wanted, ...query }, { me }) =>
  page(
    ledgerOf(me)
      .filter(({ type, createtime }) => dateText(createtime).startsWith(month) && (!wanted || String(type) === wanted))
      .reverse()
      .map(({ type, cents, title: remark, createtime, balance }) => ({
        type,
        remark,
        createtime,
        amount: yuanOf(cents),
        balance_after: yuanOf(balance),
      })),
    query,
  ),
)

answer('POST', 'dedozoda.wallet/recharge', ({ amount, method_code }, { me }) => {
  // Matches by prefix, so a longer code such as "wechat_mini" still selects "wechat".
  const driver = (['wechat', 'alipay'] as const).find((driver) => method_code.startsWith(driver))
  if (!driver) throw new Refusal('请选择支付方式')
  const order = orderRecharge(me, amount, driver)
  return { order_id: order.id, pay_info: payInfo(driver, () => settleOrder(order, driver)) }
})
answer('POST', 'dedozoda.wallet/recharge_offline', ({ amount, offline_proof }, { me }) => {
  if (!offline_proof) throw new Refusal('请上传转账凭证')
  orderRecharge(me, amount, 'offline', offline_proof)
})

/**
 * Keyed by account group, so the preview can pick the text by the caller's `group_id`.
 */
const rules = {
  [Group.person]:
    '1. 仅支持提现到本人实名的支付宝或银行卡。\n2. 提现申请由人工审核，审核通过后转账。\n3. 审核未通过的，金额退回钱包。',
  [Group.company]:
    '1. 仅支持提现到企业认证主体的对公账号或对公支付宝。\n2. 审核通过后由平台线下转账，预计 1-3 个工作日到账。\n3. 审核未通过的，金额退回企业钱包。',
}
answer('ASK', 'dedozoda.wallet/withdraw_preview', (_, { me }) => {
  const { cents, from } = settlingOf(me)
  const { status, form } = realNameOf(me)
  // `pause` is both switch and reason: when it is empty withdrawals are open, otherwise its text
  // is shown as the cause.
  const { fee_rate, min_amount, times, pause } = terms
  return {
    fee_rate,
    min_amount,
    balance: balanceText(me),
    available_balance: withdrawableText(me),
    frozen_amount: yuanOf(cents),
    earliest_unfreeze: from ? momentText(from) : '',
    daily_limit_desc: `每天最多 ${times} 次`,
    time_desc: '全天可提交申请',
    arrival_desc: '审核通过后 1-3 个工作日到账',
    withdraw_rule_text: rules[me.group_id],
    verified_realname: status === RealNameStatus.verified ? form?.username : '',
    requires_payee_name: Number(me.group_id === Group.person),
    can_withdraw_now: !pause,
    withdraw_block_reason: pause,
  }
})
// `void` discards the result, so the client gets no data from the filed request.
answer('POST', 'dedozoda.wallet/withdraw_apply', (wanted, { me }) => void fileWithdrawal(me, wanted))
