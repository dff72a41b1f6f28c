/** How the platform can be paid. */
export interface PayMethod {
  code: string
  /** The road that the payment takes. */
  driver: 'wechat' | 'alipay' | 'balance' | 'offline'
  name: string
}

export interface PayEndpoints {
  'dedozoda.pay/methods': { takes: { scene: string }; gives: { list?: PayMethod[] } }
}
