import type { Id, Numeric, Switch } from './values'

/** A bound bank card; a company's are its corporate accounts. */
export interface BankCard {
  id: Id
  bank_name?: string
  card_no?: string
  card_no_last4?: string
  card_no_masked?: string
  card_holder?: string
  is_default?: Switch
  createtime?: Numeric
  status?: Numeric
}

/** An employee, and whether their wages have somewhere to go. */
export interface StaffCard {
  name?: string
  avatar?: string
  department?: string
  position?: string
  bind_status?: Switch
  bank_name?: string
  card_no_last4?: string
}

/** Each answers for the account that asks. */
declare module './endpoints' {
  interface Endpoints {
    'dedozoda.bank_card/card_list': { verb: 'ASK'; gives: BankCard[] }
    'dedozoda.bank_card/card_add': {
      verb: 'POST'
      takes: { card_holder: string; card_no: string; bank_name: string; phone?: string }
    }
    'dedozoda.bank_card/card_delete': { verb: 'POST'; takes: { card_id: Id } }
    'dedozoda.bank_card/card_set_default': { verb: 'POST'; takes: { card_id: Id } }
    /** The whole number. */
    'dedozoda.bank_card/card_detail': { verb: 'ASK'; takes: { card_id: Id }; gives: { card_no?: string } }
    'dedozoda.bank_card/company_summary': {
      verb: 'ASK'
      gives: { summary?: { total?: Numeric; bindCount?: Numeric; unbindCount?: Numeric } }
    }
    'dedozoda.bank_card/company_list': { verb: 'ASK'; gives: { list?: StaffCard[] } }
  }
}
