/** The bank cards to which people have their money sent. */
import { Refusal } from '../refusal.ts'
import type { Account } from './accounts.ts'
import { seconds } from './clock.ts'
import { findOrAdd, idsFrom } from './lists.ts'

interface CardForm {
  card_holder: string
  card_no: string
  bank_name: string
}
/**
 * `owner` is the account object itself and is compared by identity.
 */
interface BankCard extends CardForm {
  id: number
  owner: Account
  createtime: number
}
const bankCards: BankCard[] = []
const newId = idsFrom(8001)

/** The first is the one that wages go to. */
export const bankCardsOf = (owner: Account) => bankCards.filter((card) => card.owner === owner)

/**
 * Spaces are removed before the test and before the comparison, so `1234 5678` and `12345678` are
 * one card. A card is looked up by owner and number together, so two people may each bind the same
 * one.
 */
export function bindBankCard(owner: Account, form: CardForm): BankCard {
  const card_no = form.card_no.replace(/\s/g, '')
  if (!form.card_holder || !form.bank_name || !/^\d{8,30}$/.test(card_no)) throw new Refusal('银行卡信息不正确')
  return findOrAdd(
    bankCards,
    (card) => card.owner === owner && card.card_no === card_no,
    () => ({ ...form, card_no, id: newId(), owner, createtime: seconds() }),
  )
}

/**
 * Leaves out the full number and the owner; `12345678` shows only its `5678`.
 */
export const shownBankCard = ({ id, card_holder, card_no, bank_name }: BankCard) => ({
  ...{ id, card_holder, bank_name },
  card_no_last4: card_no.slice(-4),
  card_no_masked: `**** **** **** ${card_no.slice(-4)}`,
})
