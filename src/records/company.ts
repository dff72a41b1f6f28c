import type { Company, EnterpriseRecord } from '@/api'
import { text } from '@/api/values'

/** The name under which a company is shown. */
export const companyName = ({ enterpriseinfo }: Pick<Company, 'enterpriseinfo'>): string =>
  enterpriseinfo?.full_name || enterpriseinfo?.company_name || ''

/** Pictures of the workplace; the service sends a list or a comma-separated text. */
export const environmentPictures = ({ environment_images: pictures }: Pick<EnterpriseRecord, 'environment_images'>): string[] =>
  (Array.isArray(pictures) ? pictures : text(pictures).split(',')).filter(Boolean)
