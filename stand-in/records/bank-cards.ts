/** Bank cards of persons and bank accounts of companies, for wages and withdrawals. */
import { CardStatus } from '../../src/records/codes/money.ts'
import { Refusal } from '../refusal.ts'
import type { Account } from './accounts.ts'
import { seconds } from './clock.ts'
import { findOrAdd, newIds } from './lists.ts'

interface CardForm {
  card_holder: string
  card_no: string
  bank_name: string
  /** Companies only: the phone number registered with the bank. */
  phone?: string
}
export interface BankCard extends CardForm {
  id: number
  owner: Account
  isDefault: boolean
  createtime: number
}
export const bankCards: BankCard[] = []
const newId = newIds()

/**
 * Keeps the order of `bankCards`, on which the fallback to the first card depends.
 */
export const bankCardsOf = (owner: Account) => bankCards.filter((card) => card.owner === owner)
/** The card for wages: the default one, else the first. */
export const defaultCardOf = (owner: Account) => bankCardsOf(owner).find(({ isDefault }) => isDefault) ?? bankCardsOf(owner)[0]

export function bindBankCard(owner: Account, form: CardForm): BankCard {
  // Spaces are removed before the check and the comparison, so `1234 5678` and `12345678` are the
  // same card.
  const [card_holder, card_no, bank_name] = [form.card_holder.trim(), form.card_no.replace(/\s/g, ''), form.bank_name.trim()]
  if (!card_holder || !bank_name || !/^\d{8,30}$/.test(card_no)) throw new Refusal('银行卡信息不正确')
  // A card is the same if owner and number match; another owner can bind the same number. The
  // owner's first card becomes the default, as the list is still empty when the record is made.
  return findOrAdd(
    bankCards,
    (card) => card.owner === owner && card.card_no === card_no,
    () => ({
      card_holder,
      card_no,
      bank_name,
      phone: form.phone,
      id: newId(),
      owner,
      createtime: seconds(),
      isDefault: !bankCardsOf(owner).length,
    }),
  )
}
/**
 * The card must still be in the list. If it was the default, no other card is marked instead, and
 * `defaultCardOf` falls back to the first one left.
 */
export const unbindBankCard = (card: BankCard) => void bankCards.splice(bankCards.indexOf(card), 1)
export function makeDefault(chosen: BankCard): void {
  // Goes through all cards of the owner, so that exactly one stays marked.
  for (const card of bankCardsOf(chosen.owner)) card.isDefault = card === chosen
}

/**
 * Leaves out the full number, the owner and the phone number.
 */
export const shownBankCard = ({ id, card_holder, card_no, bank_name, isDefault, createtime }: BankCard) => ({
  id,
  card_holder,
  bank_name,
  createtime,
  status: CardStatus.inUse,
  is_default: Number(isDefault),
  card_no_last4: card_no.slice(-4),
  card_no_masked: `**** **** **** ${card_no.slice(-4)}`,
})
