import type { Id } from './values'

/** A city in which the platform is available. */
export interface SiteCity {
  id: Id
  name?: string
  /** The initial letter. */
  first?: string
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.site_city/get_cities': { verb: 'GET'; open: true; gives: SiteCity[] }
  }
}
