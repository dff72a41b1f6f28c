/** Pays in advance for a task; `later` and `close` leave it unpaid. */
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

/** What is said of a payment that did not go through; a phone that can't pay this way says so itself. */
export const unpaidText = (reason: string): string =>
  reason.includes('参数') ? '支付参数获取失败' : /不支持|未安装/.test(reason) ? reason : '支付未完成'
