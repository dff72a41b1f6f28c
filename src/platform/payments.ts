/**
 * Payment through the phone's WeChat and Alipay. Their makers' kits come with a contract and are not part of the app;
 * beside the stand-in service a sheet plays them.
 */
import { actionSheet } from './dialogs'
import { runtime } from './runtime'

export interface PaymentError {
  errMsg?: string
}

const names = { wxpay: '微信', alipay: '支付宝' }
const missing = { wxpay: '未安装微信客户端', alipay: 'requestPayment:fail 62001' }

/** By it the service learns whose WeChat account is to pay; rejects where there is none. */
export async function loginCode(): Promise<string> {
  if (!runtime.isPlayed) throw new Error('no WeChat')
  return crypto.randomUUID()
}

/** Resolves once it is paid; rejects with a `PaymentError`. */
export async function requestPayment(provider: keyof typeof names, order: string | object): Promise<void> {
  const failed = (errMsg: string): PaymentError => ({ errMsg })
  if (!runtime.isPlayed) throw failed(`当前版本不支持${names[provider]}支付`)
  const outcomes = ['支付成功', '支付失败', `未安装${names[provider]}`].map((outcome) => `模拟：${outcome}`)
  const outcome = await actionSheet(outcomes)
  if (outcome === undefined) throw failed('requestPayment:fail cancel')
  if (outcome === 1) throw failed('')
  if (outcome === 2) throw failed(missing[provider])
  await fetch('/operator/paid', { method: 'POST', body: JSON.stringify(order) })
}
