import type { Task } from './task'
import type { Id, Maybe, Numeric, Switch } from './values'

/** The order for an employer's prepayment of a task. */
export interface TaskOrder {
  id?: Id
  /** The order number. */
  sn?: string
  amount?: Numeric
  method?: 'wechat' | 'alipay' | 'balance' | 'offline'
  method_text?: string
  /** A `DepositStatus`. */
  status?: Numeric
  status_text?: string
  pay_time?: Numeric
  createtime?: Numeric
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.task_pay/create_order': {
      verb: 'POST'
      takes: {
        task_id: Id
        method: NonNullable<TaskOrder['method']>
        platform?: 'app'
        /** In place of `platform`: the authorisation code of the WeChat account that pays. */
        code?: string
        /** For a bank transfer: the picture of the receipt, or a remark. */
        offline_proof?: string
        offline_memo?: string
      }
      /** `paid`: paid from the wallet. Otherwise `pay_info` are the parameters for the payment app. */
      gives: { paid?: Switch; pay_info?: unknown }
    }
    'dedozoda.task_pay/order_detail': {
      verb: 'GET'
      takes: { order_id: Id }
      gives: { order?: Maybe<TaskOrder>; task?: Maybe<Task> }
    }
  }
}
