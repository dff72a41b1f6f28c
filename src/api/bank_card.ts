import type { Id, Numeric } from './values'

/** A bound bank card; a company's are its corporate accounts. */
export interface BankCard {
  id: Id
  bank_name?: string
  card_no?: string
  card_no_last4?: string
  card_no_masked?: string
  card_holder?: string
  is_default?: Numeric
  createtime?: Numeric
  status?: Numeric
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.bank_card/card_list': { verb: 'POST'; gives: BankCard[] }
  }
}
