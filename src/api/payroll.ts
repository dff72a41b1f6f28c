import type { Id, Maybe, Numeric, Switch } from './values'

/** The payroll of a company for one month. */
export interface PayrollBatch {
  id: Id
  /** The month: `2026-11` */
  settle_period?: string
  title?: string
  /** A `BatchStatus`. */
  status?: Numeric
  status_text?: string
  employee_count?: Numeric
  total_actual_amount?: Numeric
  createtime?: Numeric
}

/** An item of a payslip, such as a bonus or a deduction. */
export interface PayItem {
  id?: Id
  /** Two keys are special: `base_salary` is the salary for a whole month, `actual_amount` the net pay. */
  field_key?: string
  field_label?: string
  /** A `PayItemType`. */
  field_type?: Numeric
  amount?: Numeric
}

/** The wages of one employee for one month. */
export interface Payslip {
  id: Id
  /** A `PayslipStatus`. */
  status?: Numeric
  /** The month: `2026-11` */
  settle_period?: string
  period_start?: string
  period_end?: string
  /** The net pay. */
  actual_amount?: Numeric
  /** The salary for a whole month. */
  base_salary?: Numeric
  items?: PayItem[]
  scheduled_days?: Numeric
  work_days?: Numeric
  late_count?: Numeric
  early_count?: Numeric
  absent_days?: Numeric
  overtime_hours?: Numeric
  /** The employee's objection. */
  dispute_remark?: string
  /** Missing before the payment. */
  pay_time?: Numeric | null

  // In the employer's view
  real_name?: string
  employee_name?: string
  user?: { nickname?: string; mobile?: string; avatar?: string } | null
  employment?: { type?: Numeric; department?: { name?: string } | null; position?: string } | null

  // In the employee's view
  company?: { company_name?: string; full_name?: string } | null
  /** `offline`: the employer has paid outside the platform; anything else: into the employee's wallet */
  pay_way?: string
  pay_way_text?: string
  pay_way_tip?: string
}

/** The totals of an employee's wages in one year. */
interface PayrollSummary {
  total_income?: Numeric
  avg_income?: Numeric
  month_count?: Numeric
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.payroll/company_batch_list': {
      verb: 'ASK'
      takes: { year: number; employment_id?: Id; user_id?: Id }
      gives: { list?: PayrollBatch[] }
    }
    'dedozoda.payroll/generate_batch': { verb: 'POST'; takes: { settle_period: string }; gives: { batch_id?: Id } }
    'dedozoda.payroll/company_batch_detail': {
      verb: 'ASK'
      takes: { id: Id }
      gives: { batch?: Maybe<PayrollBatch>; payrolls?: Payslip[] }
    }
    'dedozoda.payroll/batch_edit': {
      verb: 'POST'
      takes: {
        id: Id
        work_days: number
        scheduled_days: number
        /** The amounts by `field_key`. */
        items: Record<string, number>
      }
    }
    /** Sends payslips to their employees. `ids` are separated by commas, here and below. */
    'dedozoda.payroll/batch_send': { verb: 'POST'; takes: { ids: string } }
    /** Answers an objection: `approve` pays `extra_amount` in addition, `reedit` makes the payslip a draft again. */
    'dedozoda.payroll/company_handle_dispute': {
      verb: 'POST'
      takes: { id: Id; action: 'reject' | 'approve' | 'reedit'; reply: string; extra_amount: string }
    }
    'dedozoda.payroll/batch_pay': { verb: 'POST'; takes: { ids: string; pay_method: 'balance' } }
    /** Starts a WeChat payment from the WeChat account `third_id`. */
    'dedozoda.payroll/pay_by_wechat': {
      verb: 'POST'
      takes: { ids: string; third_id: Id }
      gives: { pay_info?: Record<string, unknown> | null; order_no?: string }
    }
    'dedozoda.payroll/check_pay_status': { verb: 'ASK'; takes: { order_no: string }; gives: { paid?: Switch } }

    // For the employee
    'dedozoda.payroll/summary': { verb: 'ASK'; takes: { year: string }; gives: { summary?: PayrollSummary | null } }
    'dedozoda.payroll/lists': {
      verb: 'ASK'
      takes: { year: string; pagesize: number; page: number }
      gives: { data: Payslip[] } | Payslip[]
    }
    /** The user's last signature, to be used again. */
    'dedozoda.payroll/get_signature': { verb: 'ASK'; gives: { signature_url?: string } }
    /** The employee signs the payslip. */
    'dedozoda.payroll/confirm': {
      verb: 'POST'
      takes: {
        payroll_id: Id
        /** Uploaded pictures: the signature, and the payslip with the signature on it. */
        signature_url: string
        sign_image: string
      }
    }
    'dedozoda.payroll/dispute': { verb: 'POST'; takes: { payroll_id: Id; reason: string } }
    /** The employee confirms, or denies, that the wages have arrived. */
    'dedozoda.payroll/confirm_receipt': { verb: 'POST'; takes: { id: Id } }
    'dedozoda.payroll/dispute_receipt': { verb: 'POST'; takes: { id: Id; reason: string } }
  }
}
