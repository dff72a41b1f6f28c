import type { Id } from './values'

/** A city in which the platform works. */
export interface SiteCity {
  id: Id
  name?: string
  /** Its initial. */
  first?: string
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.site_city/get_cities': { verb: 'GET'; open: true; gives: SiteCity[] }
  }
}
