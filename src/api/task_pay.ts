import type { Task } from './task'
import type { Id, Maybe, Numeric, Switch } from './values'

/** What an employer has paid in advance for a task. */
export interface TaskOrder {
  id?: Id
  sn?: string
  amount?: Numeric
  method?: 'wechat' | 'alipay' | 'balance' | 'offline'
  method_text?: string
  /** A `DepositStatus`. */
  status?: Numeric
  status_text?: string
  /** Seconds since the epoch. */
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
        /** Of a WeChat account that is to pay, in the platform's place. */
        code?: string
        /** The picture of a transfer's receipt, or a note about it. */
        offline_proof?: string
        offline_memo?: string
      }
      gives: { paid?: Switch; pay_info?: unknown }
    }
    'dedozoda.task_pay/order_detail': {
      verb: 'GET'
      takes: { order_id: Id }
      gives: { order?: Maybe<TaskOrder>; task?: Maybe<Task> }
    }
  }
}
