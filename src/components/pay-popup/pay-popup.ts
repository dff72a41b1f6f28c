/** A popup for the prepayment of a task, which stays unpaid after `later` and `close`. */
export interface PayPopupProps {
  show?: boolean
  taskId?: number | string
  /** In yuan with two decimals: for the whole task, and for each worker. */
  amount?: string
  perPerson?: string
  planCount?: number
}
export interface PayPopupEvents {
  close: []
  later: []
  success: []
}

/** The message for a failed payment. If the phone doesn't support the payment method, that reason is shown unchanged. */
export const unpaidText = (reason: string): string =>
  reason.includes('参数') ? '支付参数获取失败' : /不支持|未安装/.test(reason) ? reason : '支付未完成'
