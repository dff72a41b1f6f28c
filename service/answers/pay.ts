/*
 * Offers the same payment methods whatever is asked; the app's own `PayMethod` type makes the type
 * check cover their shape.
 */
import type { PayMethod } from '../../src/api/index.ts'
import { answer } from '../service.ts'

const methods: PayMethod[] = [
  { code: 'wechat_app', driver: 'wechat', name: '微信支付' },
  { code: 'alipay_app', driver: 'alipay', name: '支付宝' },
  { code: 'balance', driver: 'balance', name: '余额支付' },
  { code: 'bank', driver: 'offline', name: '对公转账' },
]
answer('POST', 'dedozoda.pay/methods', () => ({ list: methods }))
