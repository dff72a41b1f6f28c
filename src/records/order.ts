/** What accounts pay the platform for, in words that several screens share. Codes may come as text. */
import type { PackageOrder, PayMethod, Quotas } from '@/api'
import { text, whole } from '@/api/values'

const kinds: Partial<Record<string, readonly [name: string, tone: string]>> = {
  package: ['套餐', 'busy'],
  gig: ['零工', 'good'],
  payroll: ['工资', 'violet'],
  recharge: ['充值', 'wait'],
}
export const kindOf = ({ order_type }: PackageOrder) => kinds[text(order_type)] ?? (['其他', 'none'] as const)

export const invoiceText = ({ invoice_status }: PackageOrder): string =>
  ['未申请', '审核中', '已开票', '已驳回'][whole(invoice_status)] ?? '未申请'

const roads: Partial<Record<string, string>> = {
  wechat: '微信支付',
  alipay: '支付宝支付',
  balance: '余额支付',
  offline: '线下支付',
}
export const payMethodLabel = ({ pay_method, pay_type, pay_type_text }: PackageOrder): string =>
  roads[text(pay_method)] || pay_type_text || ['', roads.wechat, roads.alipay, roads.offline][whole(pay_type)] || '-'

/** How an order names the way that was chosen to pay it. */
export const payWay = (driver: PayMethod['driver'] | '', code: string) => ({
  pay_type: { alipay: 2, offline: 3 }[text(driver)] ?? 1,
  method_code: driver === 'offline' ? '' : code,
})

export const quotaCounts = ({ job_publish_num, resume_view_num, interview_num, job_refresh_num }: Quotas) => [
  { name: '发布职位', count: job_publish_num },
  { name: '查看简历', count: resume_view_num },
  { name: '邀请面试', count: interview_num },
  { name: '刷新职位', count: job_refresh_num },
]
