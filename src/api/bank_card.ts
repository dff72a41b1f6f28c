import type { Id, Numeric, Switch } from './values'

/** A person's bank card, or a bank account of a company. */
export interface BankCard {
  id: Id
  bank_name?: string
  /** May be masked; `card_detail` returns the whole number. */
  card_no?: string
  card_no_last4?: string
  card_no_masked?: string
  card_holder?: string
  is_default?: Switch
  createtime?: Numeric
  /** A `CardStatus`. */
  status?: Numeric
}

/** An employee, and the bank card to which their wages go. */
interface StaffCard {
  name?: string
  avatar?: string
  department?: string
  position?: string
  /** The employee has added a card. */
  bind_status?: Switch
  bank_name?: string
  card_no_last4?: string
}

declare module './endpoints' {
  interface Endpoints {
    /** The user's own cards. */
    'dedozoda.bank_card/card_list': { verb: 'ASK'; gives: BankCard[] }
    'dedozoda.bank_card/card_add': {
      verb: 'POST'
      takes: { card_holder: string; card_no: string; bank_name: string; phone?: string }
    }
    'dedozoda.bank_card/card_delete': { verb: 'POST'; takes: { card_id: Id } }
    'dedozoda.bank_card/card_set_default': { verb: 'POST'; takes: { card_id: Id } }
    /** The unmasked number. */
    'dedozoda.bank_card/card_detail': { verb: 'ASK'; takes: { card_id: Id }; gives: { card_no?: string } }
    /** The number of employees in all, with a card, and without one. */
    'dedozoda.bank_card/company_summary': {
      verb: 'ASK'
      gives: { summary?: { total?: Numeric; bindCount?: Numeric; unbindCount?: Numeric } }
    }
    'dedozoda.bank_card/company_list': { verb: 'ASK'; gives: { list?: StaffCard[] } }
  }
}
