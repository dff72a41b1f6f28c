import type { Corporate, Page } from './common'
import type { PackageOrder } from './package_order'
import type { Id, Numeric } from './values'

/** What a package contains: jobs to publish, contact details to view, interview invitations, and refreshes of jobs. */
export interface Quotas {
  job_publish_num?: Numeric
  resume_view_num?: Numeric
  interview_num?: Numeric
  job_refresh_num?: Numeric
}

/** A service package for companies. */
export interface Package extends Quotas {
  id: Id
  name?: string
  salesprice?: Numeric
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.package/lists': { verb: 'GET'; takes: { page: number }; gives: Page<Package> }
    /** Creates an order; `pay/pay` pays for it. */
    'dedozoda.package/order': {
      verb: 'POST'
      takes: Corporate & {
        package_id: Id
        platform: string
        /** A `PayType`. */
        pay_type: number
        /** The `code` of a `PayMethod`. */
        method_code: string
        remarks: string
        /** The picture of a bank transfer's receipt. */
        cert?: string
      }
      gives: Pick<PackageOrder, 'id' | 'pay_type'> & { platform?: string }
    }
  }
}
