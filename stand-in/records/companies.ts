/** Companies, their certification, and the remaining quota of their packages. */
import type { AuthLetter, Code, EnterpriseRecord } from '../../src/api/index.ts'
import { AuditStatus, LetterStatus } from '../../src/records/codes/accounts.ts'
import { Refusal } from '../refusal.ts'
import type { Written } from '../written.ts'
import type { Account } from './accounts.ts'
import { seconds } from './clock.ts'
import { areaNamed, dictionaries, entryOf } from './dictionaries.ts'
import { newIds } from './lists.ts'
import { notify } from './notices.ts'

/** A workplace. */
export interface Address {
  id: number
  address_name: string
  address: string
  house_number: string
  lat: number
  lng: number
  province_id: number
  city_id: number
  district_id: number
}

export interface Company {
  id: number
  owner: Account
  audit_status: Code<typeof AuditStatus>
  refuse_reason: string
  /** The company's profile. Without a name the sign-up isn't finished. */
  info: Written<EnterpriseRecord>
  /** The authorisation letter, needed if the operator of the account isn't the legal representative. */
  letter: Pick<Written<AuthLetter>, 'image' | 'refuse_reason'> & { status: Code<typeof LetterStatus> }
  addresses: Address[]
  quota: { job_num_limit: number; resume_action_num: number; interview_num: number; job_refresh_num: number }
  /** Pinned to the top of lists. */
  isTop: boolean
  createtime: number
}

export const companies: Company[] = []
const newId = newIds()
export const newAddressId = newIds()

export function addCompany(owner: Account, info: Company['info'] = {}): Company {
  const company: Company = {
    id: newId(),
    owner,
    audit_status: AuditStatus.none,
    refuse_reason: '',
    info,
    letter: { status: LetterStatus.none },
    addresses: [],
    quota: { job_num_limit: 10, resume_action_num: 50, interview_num: 50, job_refresh_num: 5 },
    isTop: false,
    createtime: seconds(),
  }
  companies.push(company)
  return company
}

/** The company of an account; refuses for a person's account. */
export function companyOf(account: Account): Company {
  const company = companies.find(({ owner }) => owner === account)
  if (!company) throw new Refusal('请切换到企业账号')
  return company
}

/** The company of an account, if it is certified; refuses the given action to any other. */
export function certifiedCompany(account: Account, action: string, code?: number): Company {
  const company = companyOf(account)
  if (company.audit_status !== AuditStatus.certified) throw new Refusal(`企业认证通过后才能${action}`, code)
  return company
}

export const nameOf = ({ info }: Company): string => info.company_name || info.full_name || '未命名企业'
/** The registered name, for contracts and certificates. */
export const legalNameOf = (company: Company): string => company.info.full_name || nameOf(company)

/** The public profile, which other records embed. Leaves out the company's representatives and documents. */
export function shownCompany({ id, info }: Company) {
  const { company_name, full_name, logo, intro, benefits, environment_images, address, lat, lng } = info
  return {
    company_name,
    full_name,
    logo,
    intro,
    benefits,
    environment_images,
    address,
    lat,
    lng,
    company_id: id,
    city: areaNamed(info.city_id),
    company_properties: entryOf(dictionaries.company_properties, info.company_type_id),
    company_scale: entryOf(dictionaries.company_scales, info.company_scale_id),
    industry_category: entryOf(dictionaries.industry_categories, info.industry_category_id),
  }
}

/** The benefits as records: the form sends only their ids. */
const benefitsIn = ({ benefit_ids, benefits }: Company['info'] & { benefit_ids?: string }) =>
  benefit_ids === undefined
    ? (benefits ?? [])
    : dictionaries.benefits.filter(({ id }) => benefit_ids.split(',').includes(String(id)))

/** Stores the certification form, and puts it and its authorisation letter under review (again). */
export function submitCompany(company: Company, info: Company['info']): void {
  if (!info.company_name || !/^[\dA-Z]{18}$/i.test(info.license_no ?? '')) throw new Refusal('企业名称或信用代码不正确')
  const image = info.auth_letter_image
  const { company_name, full_name } = company.info
  Object.assign(company, {
    audit_status: AuditStatus.underReview,
    refuse_reason: '',
    info: {
      ...info,
      // The form has only the short name: as long as it is unchanged, the full name is kept.
      full_name: (info.company_name === company_name && full_name) || info.full_name,
      benefits: benefitsIn(info),
      updatetime: seconds(),
    },
    letter: { status: Number(!!image), image, refuse_reason: '' },
  })
  company.owner.nickname ||= info.contact_person || info.company_name
}

const judgeLetter = ({ letter }: Company, hasPassed: boolean, refuse_reason: string) =>
  Object.assign(letter, { status: hasPassed ? LetterStatus.accepted : LetterStatus.refused, refuse_reason })

export function decideCompany(company: Company, hasPassed: boolean, reason = ''): void {
  const refuse_reason = hasPassed ? '' : reason || '营业执照不清晰'
  Object.assign(company, { audit_status: hasPassed ? AuditStatus.certified : AuditStatus.refused, refuse_reason })
  if (company.letter.status === LetterStatus.underReview) judgeLetter(company, hasPassed, refuse_reason)
  notify(company.owner, hasPassed ? '企业认证已通过' : '企业认证未通过', { content: refuse_reason })
}

/** The letter is also stored in `info`, because the certification form shows it and submits it again. */
export function submitLetter(company: Company, image: string): void {
  company.letter = { status: LetterStatus.underReview, image, refuse_reason: '' }
  company.info.auth_letter_image = image
}
export function decideLetter(company: Company, hasPassed: boolean, reason = ''): void {
  const refuse_reason = hasPassed ? '' : reason || '未盖章'
  judgeLetter(company, hasPassed, refuse_reason)
  notify(company.owner, hasPassed ? '授权书已通过' : '授权书未通过', { content: refuse_reason })
}

/** Uses one unit of a quota; throws `refusal` if none is left. */
export function spendQuota(company: Company, what: keyof Company['quota'], refusal: Refusal): void {
  if (company.quota[what] <= 0) throw refusal
  company.quota[what]--
}
