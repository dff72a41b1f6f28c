/*
 * Serves bank cards to two sides: people manage their own, and a company sees which of its staff
 * have a card for wages. Both company answers build on `staffOf`, so the summary and the list
 * cover the same people.
 */
import type { Account } from '../records/accounts.ts'
import * as record from '../records/bank-cards.ts'
import { companyOf } from '../records/companies.ts'
import { departmentsOf } from '../records/departments.ts'
import { employeeName, employmentsAt, isOnStaff } from '../records/employments.ts'
import { byId } from '../records/lists.ts'
import { answer, find } from '../service.ts'

/**
 * Matches the owner as well as the id, so deleting, choosing the default and reading the number
 * work on the caller's cards only.
 */
const ownCard = (me: Account, id: string) => find(record.bankCards, id, ({ owner }) => owner === me)

answer('ASK', 'dedozoda.bank_card/card_list', (_, { me }) =>
  record.bankCardsOf(me).map((card) => {
    const shown = record.shownBankCard(card)
    // The masked number takes the place of `card_no`; the unmasked one is given by `card_detail`,
    // for one card at a time.
    return { ...shown, card_no: shown.card_no_masked }
  }),
)
answer('POST', 'dedozoda.bank_card/card_add', (form, { me }) => void record.bindBankCard(me, form))
answer('POST', 'dedozoda.bank_card/card_delete', ({ card_id }, { me }) => record.unbindBankCard(ownCard(me, card_id)))
answer('POST', 'dedozoda.bank_card/card_set_default', ({ card_id }, { me }) => record.makeDefault(ownCard(me, card_id)))
answer('ASK', 'dedozoda.bank_card/card_detail', ({ card_id }, { me }) => ({ card_no: ownCard(me, card_id).card_no }))

/** The company's current employees, each with the card for their wages. */
const staffOf = (me: Account) =>
  employmentsAt(companyOf(me))
    .filter(isOnStaff)
    .map((employment) => ({
      ...employment,
      name: employeeName(employment),
      card: record.defaultCardOf(employment.resume.owner),
    }))
answer('ASK', 'dedozoda.bank_card/company_summary', (_, { me }) => {
  const staff = staffOf(me)
  // Counts people, not cards: of 8 employees, 5 with a default card, 3 are unbound.
  const bindCount = staff.filter(({ card }) => card).length
  return { summary: { total: staff.length, bindCount, unbindCount: staff.length - bindCount } }
})
// Someone without a card stays in the list with `bind_status` 0 and no bank or digits. Of the
// number itself, only the last four digits are passed on.
answer('ASK', 'dedozoda.bank_card/company_list', (_, { me }) => ({
  list: staffOf(me).map(({ name, company, resume: { personal, owner }, department_id, position, card }) => ({
    name,
    avatar: personal.avatar || owner.avatar,
    department: byId(departmentsOf(company), department_id)?.name,
    position,
    bind_status: Number(!!card),
    bank_name: card?.bank_name,
    card_no_last4: card?.card_no.slice(-4),
  })),
}))
