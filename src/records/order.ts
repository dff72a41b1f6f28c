/** Texts for orders that several screens share. The service may send codes as text. */
import type { PackageOrder, PayMethod, Quotas } from '@/api'
import { text, whole } from '@/api/values'
import { InvoiceStatus, PayType } from './codes/money'

/**
 * The second entry is the colour that goes with the name.
 */
const kinds: Partial<Record<string, readonly [name: string, tone: string]>> = {
  package: ['套餐', 'busy'],
  gig: ['零工', 'good'],
  payroll: ['工资', 'violet'],
  recharge: ['充值', 'wait'],
}
export const orderKind = ({ order_type }: PackageOrder) => kinds[text(order_type)] ?? (['其他', 'none'] as const)

const invoices: Partial<Record<number, string>> = {
  [InvoiceStatus.underReview]: '审核中',
  [InvoiceStatus.issued]: '已开票',
  [InvoiceStatus.refused]: '已驳回',
}
/**
 * A code without a text here, or no code at all, reads as an invoice not yet applied for.
 */
export const invoiceText = ({ invoice_status }: PackageOrder): string => invoices[whole(invoice_status)] ?? '未申请'

/**
 * The keys match the values of `payTypeDrivers`, so a method found through `pay_type` gets the
 * same text as one named in `pay_method`.
 */
const payMethodNames: Partial<Record<string, string>> = {
  wechat: '微信支付',
  alipay: '支付宝支付',
  balance: '余额支付',
  offline: '线下支付',
}
/** Payment method by `pay_type`, for orders without a `pay_method`. */
export const payTypeDrivers: Partial<Record<number, string>> = {
  [PayType.online]: 'wechat',
  [PayType.alipay]: 'alipay',
  [PayType.transfer]: 'offline',
}
/**
 * The first text that isn't empty wins; with `??` an empty `pay_type_text` would hide the fallback
 * to `pay_type`. For a `pay_type` of '2' alone, `whole` gives 2, the driver is 'alipay' and its
 * name is shown. The `!` only satisfies the type checker: an unknown type finds no driver, hence
 * no name, and ends as '-'.
 */
export const payMethodLabel = ({ pay_method, pay_type, pay_type_text }: PackageOrder): string =>
  payMethodNames[text(pay_method)] || pay_type_text || payMethodNames[payTypeDrivers[whole(pay_type)]!] || '-'

/** Request fields for the chosen payment method. */
export const payMethodFields = (driver: PayMethod['driver'] | '', code: string) => ({
  pay_type: { alipay: PayType.alipay, offline: PayType.transfer }[text(driver)] ?? PayType.online,
  method_code: driver === 'offline' ? '' : code,
})

export const quotaCounts = ({ job_publish_num, resume_view_num, interview_num, job_refresh_num }: Quotas) => [
  { name: '发布职位', count: job_publish_num },
  { name: '查看简历', count: resume_view_num },
  { name: '邀请面试', count: interview_num },
  { name: '刷新职位', count: job_refresh_num },
]
