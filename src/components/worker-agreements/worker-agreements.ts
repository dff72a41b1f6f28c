/**
 * The agreements that a future employee is asked to sign: the platform's own, and those that the company selects from its own.
 */
import type { Id, ParamValues, WorkerAgreement } from '@/api'
import { isOn, isSameId, whole } from '@/api/values'
import { todayDate } from '@/records/dates'

export interface WorkerAgreementsProps {
  companyId: Id
  /** The type of employment, on which the agreements depend. */
  employType: number
  /** Values for the placeholders in the agreements. */
  values: ParamValues
  /** Labels each agreement as the platform's or the company's. */
  sourced?: boolean
}

export interface WorkerAgreementsExposed {
  /**
   * The ids to send, in their order, joined by commas. Loads the agreements again if that has failed; resolves to undefined if it
   * fails once more, after showing a message.
   */
  ids(): Promise<string | undefined>
}

/** The parties of an agreement, and the job that it is for. */
export interface Parties {
  worker?: string
  mobile?: string
  company?: string
  job_id?: Id
  employment_id?: Id
}
/** The values of the placeholders, with today's date. */
export function agreementValues({
  worker = '',
  mobile = '',
  company = '',
  job_id = '',
  employment_id = '',
}: Parties): ParamValues {
  const date = todayDate()
  const [year = '', month = '', day = ''] = date.split('-')
  const names = { user_name: worker, worker_name: worker, company_name: company, employer_name: company, platform_name: company }
  return { date, year, month, day, ...names, user_mobile: mobile, job_id, employment_id }
}

export const isFromPlatform = ({ company_id }: WorkerAgreement): boolean => whole(company_id) === 0
export const isRequired = (agreement: WorkerAgreement): boolean => isFromPlatform(agreement) || isOn(agreement.is_required)

/** Sorted, with the required ones first. */
export const inOrder = (agreements: readonly WorkerAgreement[]): WorkerAgreement[] =>
  [...agreements].sort((a, b) => Number(isOn(b.is_required)) - Number(isOn(a.is_required)) || whole(a.sort) - whole(b.sort))

/** The company's agreements that are not chosen yet. */
export const candidates = (all: readonly WorkerAgreement[], chosen: readonly WorkerAgreement[]): WorkerAgreement[] =>
  all.filter((agreement) => !isFromPlatform(agreement) && !chosen.some(({ id }) => isSameId(id, agreement.id)))

const entities: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' }
const escape = (value: string | number) => String(value).replace(/[&<>"']/g, (character) => entities[character]!)

/** The text with its placeholders, `{{name}}` or `{name}`, filled in; those without a value stay. */
export function renderAgreementContent({ raw_content, content, param_values }: WorkerAgreement, values: ParamValues): string {
  const known = new Map(Object.entries({ ...values, ...param_values }))
  return (raw_content || content || '').replace(/\{\{(\w+)\}\}|\{(\w+)\}/g, (placeholder, double?: string, single?: string) => {
    const value = known.get((double ?? single)!)
    return value == null ? placeholder : escape(value)
  })
}
