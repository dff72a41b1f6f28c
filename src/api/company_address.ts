import type { Id, Loose, Numeric, Switch } from './values'

/** An address of a company, used as the place of work in jobs. */
export interface CompanyAddress {
  id: Id
  /** The name of the place on the map. */
  address_name?: string
  address?: string
  /** Floor, unit or door. */
  house_number?: string
  lat?: Loose
  lng?: Loose
  province_id?: Numeric
  city_id?: Numeric
  district_id?: Numeric
  /** Selected in the address list. */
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
