import type { Named } from './common'
import type { Id, Maybe, Numeric, Switch } from './values'

/** A company's profile as it was submitted. */
export interface EnterpriseRecord {
  certification_method?: Numeric
  license_img?: string
  license_img_url?: string
  company_name?: string
  full_name?: string
  license_no?: string
  personal_realname?: string
  personal_identity_no?: string
  city?: Named
  province_id?: Numeric
  city_id?: Numeric
  district_id?: Numeric
  register_address?: string
  company_type_id?: Numeric
  operator_name?: string
  operator_identity_no?: string
  operator_phone?: string
  operator_position?: string
  auth_letter_image?: string
  auth_letter_image_url?: string
  business_address?: string
  address?: string
  lat?: string | number
  lng?: string | number
  industry_category_id?: Numeric
  company_scale_id?: Numeric
  contact_person?: string
  contact_phone?: string
  contact_email?: string
  dispatch_license_no?: string
  logo?: string
  logo_url?: string
  intro?: string
  benefits?: { id: Id; name?: string; benefit_name?: string }[]
  /** A list, or the addresses joined by commas. */
  environment_images?: string[] | string
  company_id?: Id
  /** Seconds since the epoch. */
  updatetime?: Numeric
}

/** A company's certification. */
export interface EnterpriseInfo {
  /** An `AuditStatus`. */
  audit_status?: Numeric
  refuse_reason?: string
  /** Whoever is not the legal person needs a letter. */
  auth_letter_switch?: Switch
  auth_letter_template_url?: string
  fav_area_name?: string
  user?: { mobile?: string }
  enterprise_info?: Maybe<EnterpriseRecord>
}

/** The letter by which a company lets somebody else than its legal person act for it. */
export interface AuthLetter {
  required?: Switch
  /** A `LetterStatus`. */
  status?: Numeric
  legal_name?: string
  contact_name?: string
  image?: string
  image_url?: string
  template_url?: string
  refuse_reason?: string
  message?: string
}

/** What a licence picture says, under the names of the form. */
export type RecognisedLicence = Partial<
  Record<'company_name' | 'license_no' | 'personal_realname' | 'register_address', string | null>
>

/** A company to be chosen among others. */
export interface CompanyOption {
  company_id: Id
  company_name?: string
  full_name?: string
  company_size_text?: string
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.enterprise/info': { verb: 'GET, ASK'; gives: EnterpriseInfo }
    'dedozoda.enterprise/company_options': {
      verb: 'ASK'
      takes: { keyword: string; pagesize: number }
      gives: { list?: CompanyOption[] }
    }
    'dedozoda.enterprise/audit': { verb: 'POST'; takes: Record<string, unknown> }
    'dedozoda.enterprise/business_license_ocr': { verb: 'ASK'; takes: { image_base64: string }; gives: RecognisedLicence }
    'dedozoda.enterprise/auth_letter':
      { verb: 'GET'; gives: AuthLetter } | { verb: 'POST'; takes: { auth_letter_image: string }; gives: AuthLetter }
  }
}
