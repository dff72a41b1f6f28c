/**
 * Payment with WeChat Pay and Alipay. Their SDKs require a contract and are not part of the app; with the stand-in service, an
 * action sheet simulates them.
 */
import { actionSheet } from './dialogs'
import { runtime } from './runtime'

export interface PaymentError {
  errMsg?: string
}

const names = { wxpay: '微信', alipay: '支付宝' }
const missing = { wxpay: '未安装微信客户端', alipay: 'requestPayment:fail 62001' }

/** Resolves to a login code, which tells the service whose WeChat account pays; rejects if WeChat isn't available. */
export async function loginCode(): Promise<string> {
  if (!runtime.isSimulated) throw new Error('no WeChat')
  return crypto.randomUUID()
}

/** Pays an order. Resolves once it is paid; rejects with a `PaymentError`. */
export async function requestPayment(provider: keyof typeof names, order: string | object): Promise<void> {
  const failed = (errMsg: string): PaymentError => ({ errMsg })
  if (!runtime.isSimulated) throw failed(`当前版本不支持${names[provider]}支付`)
  const outcomes = ['支付成功', '支付失败', `未安装${names[provider]}`].map((outcome) => `模拟：${outcome}`)
  const outcome = await actionSheet(outcomes)
  if (outcome === undefined) throw failed('requestPayment:fail cancel')
  if (outcome === 1) throw failed('')
  if (outcome === 2) throw failed(missing[provider])
  await fetch('/operator/paid', { method: 'POST', body: JSON.stringify(order) })
}
