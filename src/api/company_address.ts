import type { Id, Loose, Numeric, Switch } from './values'

/** A place of work in a company's address book. */
export interface CompanyAddress {
  id: Id
  /** What the map calls the place. */
  address_name?: string
  address?: string
  /** Floor, unit or door. */
  house_number?: string
  lat?: Loose
  lng?: Loose
  province_id?: Numeric
  city_id?: Numeric
  district_id?: Numeric
  checked?: Switch
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.company_address/index': { verb: 'GET'; gives: CompanyAddress[] }
    'dedozoda.company_address/add_address': {
      verb: 'POST'
      takes: { lat: number; lng: number; address_name: string; address: string; house_number: string }
      gives: CompanyAddress
    }
    'dedozoda.company_address/del': { verb: 'POST'; takes: { id: Id } }
  }
}
