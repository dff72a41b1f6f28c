import type { Corporate, Page } from './common'
import type { PackageOrder } from './package_order'
import type { Id, Numeric } from './values'

/** What a package lets a company do. */
export interface Quotas {
  job_publish_num?: Numeric
  resume_view_num?: Numeric
  interview_num?: Numeric
  job_refresh_num?: Numeric
}

export interface Package extends Quotas {
  id: Id
  name?: string
  salesprice?: Numeric
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.package/lists': { verb: 'GET'; takes: { page: number }; gives: Page<Package> }
    /** It is paid afterwards. */
    'dedozoda.package/order': {
      verb: 'POST'
      takes: Corporate & {
        package_id: Id
        platform: string
        pay_type: number
        method_code: string
        remarks: string
        /** The picture that proves a transfer. */
        cert?: string
      }
      gives: Pick<PackageOrder, 'id' | 'pay_type'> & { platform?: string }
    }
  }
}
