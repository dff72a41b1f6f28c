/** The payment services that the platform's orders are paid through. */
import { app } from '../service.ts'

const unpaid = new Map<string, () => void>()

/** The parameters for the payment app. The driver `account` is a linked WeChat account; `paid` runs after the payment. */
export function payInfo(driver: 'wechat' | 'account' | 'alipay', paid: () => void) {
  const id = crypto.randomUUID()
  unpaid.set(id, paid)
  if (driver === 'alipay') return { order_string: `app_id=2026&biz_content=${id}&sign=signed` }
  if (driver === 'account')
    return { timeStamp: '1790000000', nonceStr: 'n', package: `prepay_id=${id}`, signType: 'MD5', paySign: 'signed' }
  return { appid: 'wx2026', partnerid: '1900', prepayid: id, noncestr: 'n', timestamp: 1790000000, sign: 'signed' }
}

/** The payment service's notification of a payment. */
app.post('/operator/paid', async (c) => {
  const order = await c.req.text()
  for (const [id, paid] of unpaid)
    if (order.includes(id)) {
      unpaid.delete(id)
      paid()
    }
  return c.body(null, 204)
})
