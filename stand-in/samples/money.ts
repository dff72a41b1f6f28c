/** Wallet top-ups of companies, and everybody's bank cards. */
import type { Account } from '../records/accounts.ts'
import { bindBankCard } from '../records/bank-cards.ts'
import { daysAgo } from '../records/clock.ts'
import { employmentsAt } from '../records/employments.ts'
import { decideTransfer, settleOrder } from '../records/orders.ts'
import { orderRecharge } from '../records/recharges.ts'
import { chen, company as companyOf, yuncang } from './cast.ts'

/**
 * This is the owner's account, not the company record; the cast's function is imported as
 * companyOf to keep this name free.
 */
const company = yuncang.owner
const banks = ['中国工商银行淮安分行', '中国建设银行淮安淮安区支行', '中国农业银行淮安清江浦支行', '江苏银行淮安分行']

// Employees at positions 1, 4, 7 and so on get no card here, and Chen gets hers below. The index
// also makes card numbers differ: 8 fixed digits plus 11 counted ones, 19 in total.
for (const [i, { resume }] of employmentsAt(yuncang).entries())
  if (i % 3 !== 1 && resume.owner !== chen)
    daysAgo(20 + i, () =>
      bindBankCard(resume.owner, {
        card_holder: resume.personal.realname,
        card_no: `62284800${String(10_234_567_891 + i * 7919)}`,
        bank_name: banks[i % banks.length]!,
      }),
    )
export const wageCard = daysAgo(21, () =>
  bindBankCard(chen, { card_holder: '陈晓雨', card_no: '6217001210024456217', bank_name: '中国建设银行淮安淮安区支行' }),
)
daysAgo(8, () => bindBankCard(chen, { card_holder: '陈晓雨', card_no: '6222021116001238804', bank_name: '中国工商银行' }))
/**
 * Both cards are bound, 50 and 30 days ago, but only the second is exported.
 */
export const [, companyCard] = ['1110 0123 0900 8812 305', '4012 0018 0920 0034 517'].map((card_no, i) =>
  daysAgo(50 - i * 20, () =>
    bindBankCard(company, { card_holder: '淮安云仓物流有限公司', card_no, bank_name: banks[i]!, phone: '13900000001' }),
  ),
)

/**
 * Orders the recharge and confirms at once that the money has come. The slip path combines both
 * values, as in slips/125/50000.svg.
 */
const transfer = (days: number, owner: Account, amount: string) =>
  daysAgo(days, () => decideTransfer(orderRecharge(owner, amount, 'offline', `slips/${days}/${amount}.svg`), true))
transfer(125, company, '50000')
transfer(260, companyOf('安澜保洁').owner, '20000')
// A WeChat payment is settled directly, with no slip and no decision on a transfer.
daysAgo(16, () => settleOrder(orderRecharge(company, '3000', 'wechat'), 'wechat'))

/** A bank transfer that staff still have to check. */
daysAgo(0.2, () => orderRecharge(company, '8000', 'offline', 'slips/8000.svg'))
