/** How the platform can be paid. */
export interface PayMethod {
  code: string
  /** The road that the payment takes. */
  driver: 'wechat' | 'alipay' | 'balance' | 'offline'
  name: string
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.pay/methods': { verb: 'POST'; takes: { scene: string }; gives: { list?: PayMethod[] } }
  }
}
