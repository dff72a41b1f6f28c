/** Bound bank cards: what the screens of persons, companies and agents share, and the texts that differ between them. */
import type { BankCard } from '@/api'
import { isOn, text } from '@/api/values'
import type { Question } from '@/platform/dialogs'
import type { Refusal } from '@/records/form-check'
import { cardEndingIn } from '@/records/masks'
import type { Tone } from '@/records/tone'

type FieldTexts = readonly [label: string, placeholder: string, missing: string]

export interface CardRules {
  /** Text of the button that opens the form, and heading of the form. */
  add: string
  holder: FieldTexts
  number: FieldTexts
  bank: FieldTexts
  /** The phone number that the bank knows, which is optional; the form has no such field without these texts. */
  phone?: readonly [label: string, placeholder: string]
  /** Minimum number of digits. */
  least: number
  save: string
  saved: string
  /** Clears the form also when it is closed without saving. */
  forgets?: boolean
  empty: string
  /** Colour of a card, if it has one. */
  toneOf?: (card: BankCard) => Tone
  /** Shown if the name of the bank is missing. */
  unnamed: string
  /** Question before a card is unbound. */
  unbind: string
  /**
   * If one of the cards is the default. `stays`: the message that it can't be unbound; `ask`: the question before another one
   * becomes the default.
   */
  standard?: { stays?: string; ask?: (card: BankCard) => Question }
}

/** The texts that persons and agents share. */
export const ownCards = {
  add: '添加银行卡',
  holder: ['持卡人姓名', '请输入持卡人姓名', '请输入持卡人姓名'],
  number: ['银行卡号', '请输入银行卡号', '请输入正确的银行卡号'],
  bank: ['开户行', '如: 中国工商银行', '请输入开户行'],
  least: 15,
  save: '确认添加',
  saved: '添加成功',
  unnamed: '银行卡',
} satisfies Partial<CardRules>

export const newCard = () => ({ card_holder: '', card_no: '', bank_name: '', phone: '' })
type CardDraft = ReturnType<typeof newCard>

export const withoutBlanks = (card_no: string): string => card_no.replace(/\s/g, '')

export function cardRefusal(
  { card_holder, card_no, bank_name }: CardDraft,
  { holder, number, bank, least }: CardRules,
): Refusal<keyof CardDraft> | undefined {
  if (!card_holder.trim()) return { name: 'card_holder', text: holder[2] }
  if (withoutBlanks(card_no).length < least) return { name: 'card_no', text: number[2] }
  return bank_name.trim() ? undefined : { name: 'bank_name', text: bank[2] }
}

export const isDefault = ({ is_default }: BankCard): boolean => isOn(is_default)
export const last4Of = ({ card_no_last4, card_no }: BankCard): string => card_no_last4 || text(card_no).slice(-4) || '****'
export const maskedNo = (card: BankCard): string => card.card_no_masked || card.card_no || cardEndingIn(last4Of(card))
export const groupCardNo = (card_no: string): string => withoutBlanks(card_no).replace(/(.{4})(?=.)/g, '$1 ')
