/** Starts payments in WeChat Pay and Alipay, with parameters that the service sends in several formats. */
import { requestPayment, type PaymentError } from '@/platform/payments'

type Payload = Record<string, unknown>
interface Outcome {
  success?: () => void
  fail?: (error: PaymentError) => void
}

/**
 * Both marks are needed: `app_id=1&sign=2` passes, `app_id=1` alone doesn't.
 */
const isAlipayOrder = (text: string): boolean => text.includes('app_id=') && text.includes('sign=')

const orderNames = ['order_string', 'orderInfo', 'order_info']
const prepayNames = ['prepayid', 'prepayId', 'prepay_id']

/**
 * The order of `names` is the priority. Null, undefined and empty values are passed over, so `{
 * prepayid: '', prepay_id: 'p' }` gives `p`; a 0 would count as found.
 */
const first = (payload: Payload, names: readonly string[]): unknown =>
  names.map((name) => payload[name]).find((value) => value != null && value !== '')

/** The payment parameters: the service may send them as an object, as JSON text, or inside a `pay_info`. */
function resolvePayPayload(info: unknown): Payload | undefined {
  if (typeof info === 'string') {
    const text = info.trim()
    // Tested before parsing, because a signed order is not JSON. Text that starts with `{` may
    // contain such an order in a field, so it goes to the parser.
    if (isAlipayOrder(text) && !text.startsWith('{')) return { order_string: text, orderInfo: text }
    try {
      // Parsed text takes the same path again, so JSON within JSON is unpacked too, and a bare
      // number or null ends as undefined.
      return resolvePayPayload(JSON.parse(text))
    } catch {
      return
    }
  }
  if (typeof info !== 'object' || !info) return
  const payload = info as Payload
  // Fields found at this level win over a nested `pay_info`. An object with neither is returned
  // unchanged, as `{ sign: 's' }` is.
  if (first(payload, [...orderNames, ...prepayNames, 'paySign']) || !payload.pay_info) return payload
  return resolvePayPayload(payload.pay_info)
}

/** The parameters that WeChat Pay requires; without a prepay id, they stay as they came. */
export function normalizeWxPayInfo(info: unknown): Payload | undefined {
  const payload = resolvePayPayload(info)
  if (!payload || !first(payload, prepayNames)) return payload
  // Takes the first filled spelling and makes it text: a `timeStamp` of 17 becomes `'17'`, a
  // missing field an empty string.
  const text = (...names: string[]) => String(first(payload, names) ?? '')
  return {
    appid: text('appid', 'appId'),
    partnerid: text('partnerid', 'partnerId'),
    prepayid: text(...prepayNames),
    package: text('package') || 'Sign=WXPay',
    noncestr: text('noncestr', 'nonceStr'),
    timestamp: text('timestamp', 'timeStamp'),
    sign: text('sign', 'paySign'),
  }
}

/** The parameters for a payment by the user's WeChat account; undefined without a signature. */
export function accountPayInfo(info: unknown): Payload | undefined {
  // `Object(null)` is an empty object, so missing info doesn't throw here. Nothing is unpacked:
  // JSON text or a nested `pay_info` yields undefined.
  const { timestamp, timeStamp = timestamp, nonceStr, package: prepaid, signType = 'MD5', paySign } = Object(info)
  return paySign ? { timeStamp, nonceStr, package: prepaid, signType, paySign } : undefined
}

export function normalizeAlipayOrderInfo(info: unknown): string {
  const order = first(resolvePayPayload(info) ?? {}, orderNames)
  return typeof order === 'string' ? order.trim() : ''
}

/**
 * The codes are tested before the words for a cancelled payment; any other message is passed on as
 * it is.
 */
export function formatAlipayFailMsg({ errMsg }: PaymentError): string {
  if (errMsg?.includes('62009')) return '支付宝调起失败(62009)，请用正式签名包测试，并确认开放平台已绑定包名与签名'
  if (errMsg?.includes('62001')) return '未安装支付宝客户端'
  return /cancel|取消/.test(errMsg ?? '') ? '支付已取消' : errMsg || '支付失败'
}

/**
 * Unusable parameters reach `fail` before the platform is called. An error thrown by `success`
 * doesn't reach `fail`, as both are given to the same `then`.
 */
export function requestWxPay(info: unknown, { success, fail }: Outcome): void {
  const order = normalizeWxPayInfo(info)
  if (!order) fail?.({ errMsg: '支付参数获取失败' })
  else if (!order.prepayid) fail?.({ errMsg: '支付参数获取失败：缺少 prepayid' })
  else void requestPayment('wxpay', order).then(success, fail)
}

export function requestAlipay(info: unknown, { success, fail }: Outcome): void {
  const order = normalizeAlipayOrderInfo(info)
  if (!order) return fail?.({ errMsg: '支付宝支付参数获取失败' })
  if (!isAlipayOrder(order)) return fail?.({ errMsg: '支付宝支付参数无效，请重试或联系客服' })
  console.info('[Alipay] app_id', /app_id=([^&]*)/.exec(order)?.[1])
  // Keeps the other fields of the error and replaces only its message.
  void requestPayment('alipay', order).then(success, (error: PaymentError) =>
    fail?.({ ...error, errMsg: formatAlipayFailMsg(error) }),
  )
}
