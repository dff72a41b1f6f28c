/** The agreements that a future employee is asked to sign: the platform's own, and those of the company that it chooses. */
import type { Id, ParamValues, WorkerAgreement } from '@/api'
import { isOn, isSameId, whole } from '@/api/values'
import { todayDate } from '@/records/dates'

export interface WorkerAgreementsProps {
  companyId: Id
  /** The kind of employment; another kind has other agreements. */
  employType: number
  /** What their placeholders stand for. */
  values: ParamValues
  /** Each one says whose it is. */
  sourced?: boolean
}

export interface WorkerAgreementsExposed {
  /**
   * The ids to send, in their order, joined by commas. What did not load is asked for once more; nothing when it still doesn't,
   * of which the person has been told.
   */
  ids(): Promise<string | undefined>
}

/** Whom the agreements are with, and what for. */
export interface Parties {
  worker?: string
  mobile?: string
  company?: string
  job_id?: Id
  employment_id?: Id
}
/** What the placeholders of agreements are called, as of today. */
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

export const isPlatforms = ({ company_id }: WorkerAgreement): boolean => whole(company_id) === 0
export const isRequired = (agreement: WorkerAgreement): boolean => isPlatforms(agreement) || isOn(agreement.is_required)

/** What is required comes first. */
export const inOrder = (agreements: readonly WorkerAgreement[]): WorkerAgreement[] =>
  [...agreements].sort((a, b) => Number(isOn(b.is_required)) - Number(isOn(a.is_required)) || whole(a.sort) - whole(b.sort))

/** The company's own that are not chosen yet. */
export const candidates = (all: readonly WorkerAgreement[], chosen: readonly WorkerAgreement[]): WorkerAgreement[] =>
  all.filter((agreement) => !isPlatforms(agreement) && !chosen.some(({ id }) => isSameId(id, agreement.id)))

const marks: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' }
const escape = (value: string | number) => String(value).replace(/[&<>"']/g, (mark) => marks[mark]!)

/** The text with its placeholders, `{{name}}` or `{name}`, filled in; those without a value stay. */
export function renderAgreementContent({ raw_content, content, param_values }: WorkerAgreement, values: ParamValues): string {
  const known = new Map(Object.entries({ ...values, ...param_values }))
  return (raw_content || content || '').replace(/\{\{(\w+)\}\}|\{(\w+)\}/g, (placeholder, double?: string, single?: string) => {
    const value = known.get((double ?? single)!)
    return value == null ? placeholder : escape(value)
  })
}
