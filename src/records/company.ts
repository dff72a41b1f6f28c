import type { Company } from '@/api'

/** The name under which a company is shown. */
export const companyName = ({ enterpriseinfo }: Pick<Company, 'enterpriseinfo'>): string =>
  enterpriseinfo?.full_name || enterpriseinfo?.company_name || ''
