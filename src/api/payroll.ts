import type { Id, Maybe, Numeric, Switch } from './values'

/** A company's wages for one month. */
export interface PayrollBatch {
  id: Id
  /** `2026-11` */
  settle_period?: string
  title?: string
  /** A `BatchStatus`. */
  status?: Numeric
  status_text?: string
  employee_count?: Numeric
  total_actual_amount?: Numeric
  createtime?: Numeric
}

/** What is added to somebody's wages, or taken off. */
export interface PayItem {
  id?: Id
  /** `base_salary` is a whole month's, `actual_amount` what is left in the end. */
  field_key?: string
  field_label?: string
  /** A `PayItemType`. */
  field_type?: Numeric
  amount?: Numeric
}

/** One person's wages for one month. */
export interface Payslip {
  id: Id
  /** A `PayslipStatus`. */
  status?: Numeric
  settle_period?: string
  period_start?: string
  period_end?: string
  actual_amount?: Numeric
  base_salary?: Numeric
  items?: PayItem[]
  scheduled_days?: Numeric
  work_days?: Numeric
  late_count?: Numeric
  early_count?: Numeric
  absent_days?: Numeric
  overtime_hours?: Numeric
  /** What the employee objects to. */
  dispute_remark?: string
  /** Nothing before the payment. */
  pay_time?: Numeric | null

  /** For the employer. */
  real_name?: string
  employee_name?: string
  user?: { nickname?: string; mobile?: string; avatar?: string } | null
  employment?: { type?: Numeric; department?: { name?: string } | null; position?: string } | null

  /** For the employee. */
  company?: { company_name?: string; full_name?: string } | null
  /** `offline`: by the employer's own transfer */
  pay_way?: string
  pay_way_text?: string
  pay_way_tip?: string
}

/** What somebody was paid in a year. */
export interface PayrollSummary {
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
        /** Amounts by the keys of their items. */
        items: Record<string, number>
      }
    }
    /** `ids` are joined by commas, here and below. */
    'dedozoda.payroll/batch_send': { verb: 'POST'; takes: { ids: string } }
    'dedozoda.payroll/company_handle_dispute': {
      verb: 'POST'
      takes: { id: Id; action: 'reject' | 'approve' | 'reedit'; reply: string; extra_amount: string }
    }
    'dedozoda.payroll/batch_pay': { verb: 'POST'; takes: { ids: string; pay_method: 'balance' } }
    'dedozoda.payroll/pay_by_wechat': {
      verb: 'POST'
      takes: { ids: string; third_id: Id }
      gives: { pay_info?: Record<string, unknown> | null; order_no?: string }
    }
    'dedozoda.payroll/check_pay_status': { verb: 'ASK'; takes: { order_no: string }; gives: { paid?: Switch } }

    /** The person's own, from here on. */
    'dedozoda.payroll/summary': { verb: 'ASK'; takes: { year: string }; gives: { summary?: PayrollSummary | null } }
    'dedozoda.payroll/lists': {
      verb: 'ASK'
      takes: { year: string; pagesize: number; page: number }
      gives: { data: Payslip[] } | Payslip[]
    }
    /** The signature that the person gave last. */
    'dedozoda.payroll/get_signature': { verb: 'ASK'; gives: { signature_url?: string } }
    'dedozoda.payroll/confirm': {
      verb: 'POST'
      takes: {
        payroll_id: Id
        /** The signature alone, and the payslip with it as one picture. */
        signature_url: string
        sign_image: string
      }
    }
    'dedozoda.payroll/dispute': { verb: 'POST'; takes: { payroll_id: Id; reason: string } }
    'dedozoda.payroll/confirm_receipt': { verb: 'POST'; takes: { id: Id } }
    'dedozoda.payroll/dispute_receipt': { verb: 'POST'; takes: { id: Id; reason: string } }
  }
}
