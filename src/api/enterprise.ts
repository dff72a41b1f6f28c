import type { Named } from './common'
import type { Id, Maybe, Numeric, Switch } from './values'

/** A company's profile and certification data, as the company has submitted them. */
export interface EnterpriseRecord {
  /** 1 with a picture of the business licence, 2 without */
  certification_method?: Numeric
  license_img?: string
  license_img_url?: string
  company_name?: string
  full_name?: string
  license_no?: string
  /** The name and ID card number of the legal representative. */
  personal_realname?: string
  personal_identity_no?: string
  city?: Named
  province_id?: Numeric
  city_id?: Numeric
  district_id?: Numeric
  register_address?: string
  company_type_id?: Numeric
  /** The person who acts for the company on the platform. */
  operator_name?: string
  operator_identity_no?: string
  operator_phone?: string
  operator_position?: string
  /** The picture of the `AuthLetter`. */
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
  /** Pictures of the workplace: a list, or text separated by commas. */
  environment_images?: string[] | string
  company_id?: Id
  updatetime?: Numeric
}

/** The state of a company's certification. */
export interface EnterpriseInfo {
  /** An `AuditStatus`. */
  audit_status?: Numeric
  refuse_reason?: string
  /** An `AuthLetter` is required if the operator isn't the legal representative. */
  auth_letter_switch?: Switch
  auth_letter_template_url?: string
  /** The names of the province and city as one text. */
  fav_area_name?: string
  user?: { mobile?: string }
  enterprise_info?: Maybe<EnterpriseRecord>
}

/** The authorisation letter that lets somebody other than the legal representative act for the company. */
export interface AuthLetter {
  required?: Switch
  /** A `LetterStatus`. */
  status?: Numeric
  /** The legal representative, and the operator whom the letter authorises. */
  legal_name?: string
  contact_name?: string
  image?: string
  image_url?: string
  template_url?: string
  refuse_reason?: string
  message?: string
}

/** The text recognised in a picture of a business licence, by the field names of `EnterpriseRecord`. */
type RecognisedLicence = Partial<Record<'company_name' | 'license_no' | 'personal_realname' | 'register_address', string | null>>

/** A company in a search field. */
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
    /** Submits the company's data for certification. */
    'dedozoda.enterprise/audit': { verb: 'POST'; takes: Record<string, unknown> }
    'dedozoda.enterprise/business_license_ocr': { verb: 'ASK'; takes: { image_base64: string }; gives: RecognisedLicence }
    'dedozoda.enterprise/auth_letter':
      { verb: 'GET'; gives: AuthLetter } | { verb: 'POST'; takes: { auth_letter_image: string }; gives: AuthLetter }
  }
}
