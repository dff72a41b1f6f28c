import type { PayMethod } from '../src/api/index.ts'
import { answer, app } from './service.ts'

const methods: PayMethod[] = [
  { code: 'wechat_app', driver: 'wechat', name: '微信支付' },
  { code: 'alipay_app', driver: 'alipay', name: '支付宝' },
  { code: 'balance', driver: 'balance', name: '余额支付' },
  { code: 'bank', driver: 'offline', name: '对公转账' },
]
answer('dedozoda.pay/methods', () => ({ list: methods }))

const unpaid = new Map<string, () => void>()

/** What an order gives the app to pay it with; `paid` follows the payment. */
export function payInfo(driver: 'wechat' | 'alipay', paid: () => void) {
  const id = crypto.randomUUID()
  unpaid.set(id, paid)
  if (driver === 'alipay') return { order_string: `app_id=2026&biz_content=${id}&sign=signed` }
  return { appid: 'wx2026', partnerid: '1900', prepayid: id, noncestr: 'n', timestamp: 1790000000, sign: 'signed' }
}

/** The payment services tell the platform themselves. */
app.post('/operator/paid', async (c) => {
  const order = await c.req.text()
  for (const [id, paid] of unpaid)
    if (order.includes(id)) {
      unpaid.delete(id)
      paid()
    }
  return c.body(null, 204)
})
