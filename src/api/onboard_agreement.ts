import type { Id, Numeric, Switch } from './values'

export type ParamValues = Record<string, string | number>

export interface OnboardAgreement {
  id: Id
  title?: string
  version?: string
  /** HTML */
  content?: string
  /** "agree": agreeing is enough */
  action_type?: string
  /** Off: agreeing is enough. */
  sign_required?: Switch
  param_values?: ParamValues
}

/** One that a company may have its workers sign. */
export interface WorkerAgreement extends OnboardAgreement {
  /** With its placeholders. */
  raw_content?: string
  /** 0 for the platform's own, which everybody signs. */
  company_id?: Numeric
  is_required?: Switch
  sort?: Numeric
}

interface Confirmation {
  agreement_id: Id
  company_id: Id
  job_id: Id
  employment_id: Id
  param_values: ParamValues
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.onboard_agreement/check': {
      verb: 'ASK'
      takes: {
        company_id: Id
        employ_type: number
        sign_role: string
        employment_id: Id
        scene: string
        param_values: ParamValues
      }
      gives: { all_signed?: Switch; missing?: OnboardAgreement[] }
    }
    'dedozoda.onboard_agreement/list': {
      verb: 'ASK'
      takes: {
        company_id: Id
        employ_type: number
        sign_role: 'worker'
        param_values: ParamValues
        /** Leaves out what is the company's own. */
        only_platform?: 1
      }
      gives: WorkerAgreement[]
    }
    'dedozoda.onboard_agreement/agree': { verb: 'POST'; takes: Confirmation }
    'dedozoda.onboard_agreement/sign': {
      verb: 'POST'
      takes: Confirmation & {
        /** The picture of the whole agreement */
        signature_url: string
        /** The hand signature alone */
        sign_image: string
      }
    }
  }
}
