import type { Id, Numeric, Switch } from './values'

/** The values of an agreement's placeholders, by their names. */
export type ParamValues = Record<string, string | number>

/** An agreement that a person has to confirm before the onboarding or the real-name verification. */
export interface OnboardAgreement {
  id: Id
  title?: string
  version?: string
  /** HTML */
  content?: string
  /** `agree`: the person only has to agree, otherwise to sign by hand */
  action_type?: string
  /** Off: the person only has to agree. */
  sign_required?: Switch
  param_values?: ParamValues
}

/** An agreement that a company can choose for its new employees. */
export interface WorkerAgreement extends OnboardAgreement {
  /** HTML with placeholders. */
  raw_content?: string
  /** 0 for an agreement of the platform, which all employees have to confirm. */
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
    /** The agreements that the user still has to confirm. */
    'dedozoda.onboard_agreement/check': {
      verb: 'ASK'
      takes: {
        company_id: Id
        /** An `EmploymentType`; 0 if `scene` names another occasion. */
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
        /** Leaves out the company's own agreements. */
        only_platform?: 1
      }
      gives: WorkerAgreement[]
    }
    'dedozoda.onboard_agreement/agree': { verb: 'POST'; takes: Confirmation }
    'dedozoda.onboard_agreement/sign': {
      verb: 'POST'
      takes: Confirmation & {
        /** The picture of the agreement with the signature on it. */
        signature_url: string
        /** The picture of the signature alone. */
        sign_image: string
      }
    }
  }
}
