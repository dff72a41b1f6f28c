/** A withdrawal to Alipay or to a bank card: its terms, its checks, and its texts for persons, companies and agents. */
import type { BankCard, Id, Withdrawal, WithdrawPreview } from '@/api'
import { byId, isOn, type Loose, num, text, whole } from '@/api/values'
import type { Refusal } from '@/records/form-check'
import { typedAmount } from '@/records/wallet'

export type WithdrawKind = 'person' | 'company' | 'agent'

interface WithdrawTerms {
  balance: number
  /** In per cent. */
  feeRate: number
  minAmount: number
  isBlocked: boolean
  /** Why there can be no withdrawal now. */
  blockReason: string
  /** The payee's name is required, and their identity must be verified. */
  needsName: boolean
  verifiedName: string
}

const BLOCKED = '无法提现，请联系客服'
const DEFAULT_MINIMUM = 100

/** An agent's balance comes from elsewhere, as `balance`, and their withdrawals are never blocked. */
export function termsOf(preview: WithdrawPreview, kind: WithdrawKind, balance?: Loose): WithdrawTerms {
  const { available_balance, min_amount, withdraw_block_reason: reason = '' } = preview
  const isBlocked = kind !== 'agent' && preview.can_withdraw_now === false
  const explained = reason ? `${reason}，请联系客服` : isBlocked ? BLOCKED : ''
  return {
    balance: num(balance ?? (available_balance === undefined ? preview.balance : available_balance)),
    feeRate: num(preview.fee_rate),
    minAmount: text(min_amount) === '' ? DEFAULT_MINIMUM : num(min_amount),
    isBlocked,
    blockReason: { person: explained, company: reason, agent: '' }[kind],
    needsName: kind === 'person' && isOn(preview.requires_payee_name),
    verifiedName: preview.verified_realname ?? '',
  }
}

const ownWays = {
  alipay: { title: '支付宝', note: '转账至支付宝账号', label: '支付宝账号', account: '支付宝账号' },
  bank: { title: '银行卡', note: '转账至已绑定银行卡', mark: '卡', icon: 'i-card', holder: '持卡人：', number: '卡号：' },
}
export const withdrawWords = {
  person: {
    ...ownWays,
    noticeTitle: '收款实名核验',
    notice: '提现仅支持本人实名认证的支付宝或银行卡。平台会在审核及打款前核对收款实名；姓名不一致将无法通过审核。',
  },
  company: {
    alipay: { title: '对公支付宝', note: '转账至企业支付宝账号', label: '对公支付宝', account: '对公支付宝账号' },
    bank: { title: '对公账号', note: '转账至已绑定对公账号', mark: '账', icon: 'i-bank', holder: '户名：', number: '账号：' },
    noticeTitle: '',
    notice:
      '企业提现必须使用企业认证主体一致的对公支付宝或对公账号。审核通过后由平台线下转账，打款时会核对收款户名/企业主体，不一致将审核不通过。',
  },
  agent: {
    ...ownWays,
    noticeTitle: '',
    notice:
      '提现只能提现到本人实名认证办理的支付宝或银行卡。审核通过后由平台线下转账，打款时会核对收款姓名，不一致将审核不通过。',
  },
}

export interface WithdrawDraft {
  amount: string
  channel: Withdrawal['transfer_channel']
  payeeAccount: string
  payeeName: string
  cardId: Id
  /** The person has accepted the withdrawal notice; companies and agents have none to accept. */
  agreed: boolean
}
export const newDraft = (): WithdrawDraft => ({
  amount: '',
  channel: 'alipay',
  payeeAccount: '',
  payeeName: '',
  cardId: 0,
  agreed: false,
})

/** The service's fee in yuan, rounded to the cent. */
export const feeOf = (amount: string, rate: number): number =>
  rate > 0 ? Math.round(Number((typedAmount(amount) * rate).toFixed(6))) / 100 : 0

/**
 * The id of the chosen card after the cards have loaded. At first it is the first card; if the chosen one has been removed it is 0, so
 * that no money goes to a card that the user hasn't chosen.
 */
export const boundCard = (cards: readonly BankCard[], id: Id, before: readonly BankCard[]): Id =>
  (before.length ? byId(cards, id) : cards[0])?.id ?? 0

/** The first validation error. */
export function withdrawRefusal(
  { amount, channel, payeeAccount, payeeName, cardId, agreed }: WithdrawDraft,
  terms: WithdrawTerms,
  kind: WithdrawKind,
): Refusal<keyof WithdrawDraft> | undefined {
  const yuan = typedAmount(amount)
  const isAlipay = channel === 'alipay'
  const { alipay, bank } = withdrawWords[kind]
  const checks: [broken: boolean, says: string, name?: keyof WithdrawDraft][] = [
    [terms.isBlocked, terms.blockReason || (kind === 'company' ? '当前不可提现' : BLOCKED)],
    [!yuan, '请输入提现金额', 'amount'],
    [yuan < terms.minAmount, `最低提现金额为${terms.minAmount}元`, 'amount'],
    [yuan > terms.balance, '余额不足', 'amount'],
    [terms.needsName && !terms.verifiedName, '请先完成并通过实名认证'],
    [isAlipay && !payeeAccount.trim(), `请输入${alipay.account}`, 'payeeAccount'],
    [isAlipay && terms.needsName && !payeeName.trim(), '请输入支付宝实名姓名', 'payeeName'],
    [!isAlipay && !whole(cardId), `请选择${bank.title}`, 'cardId'],
    [kind === 'person' && !agreed, '请先阅读并确认提现须知', 'agreed'],
  ]
  const [, says, name] = checks.find(([broken]) => broken) ?? []
  return says ? { name, text: says } : undefined
}

export const withdrawalOf = (draft: WithdrawDraft, kind: WithdrawKind): Withdrawal => ({
  amount: typedAmount(draft.amount),
  transfer_channel: draft.channel,
  payee_account: draft.payeeAccount.trim(),
  payee_name: kind === 'person' ? draft.payeeName.trim() : undefined,
  bank_card_id: draft.cardId,
})
