/** The personal data of a new employee, and the contract variables that they answer. */
import type { BankCard, PersonalInfo } from '@/api'
import { isOn, text, whole } from '@/api/values'
import { normalizeVarLabel, type TemplateVar } from '@/records/contract-draft/template-var'
import {
  answersOf,
  getEmployeeVarKind,
  isSystemAutoEmployeeKind,
  type EmployeeVarKind,
  type ExtraVar,
} from '@/records/employee-vars'
import { isIdCard, type Refusal } from '@/records/form-check'

/**
 * Each call gives a fresh object. The field names matter beyond the form: `valueOfKind` reads most
 * kinds directly by name, and `refusalOf` reports them.
 */
export const newForm = () => ({
  realname: '',
  phone: '',
  cert_type: 'idcard',
  id_card: '',
  other_cert_name: '',
  other_cert_no: '',
  address: '',
  gender: 0,
  emergency_contact: '',
  emergency_phone: '',
  card_holder: '',
  card_no: '',
  bank_name: '',
})
type PersonalForm = ReturnType<typeof newForm>

/**
 * Lays the stored record over a blank form, so null or undefined yields the same values as
 * `newForm`.
 */
export function prefilled(info: PersonalInfo | null | undefined): PersonalForm {
  const { gender, cert_type, ...known } = info ?? {}
  // The checks and the card number's `replace` expect strings, so the stored values are converted
  // with `text`.
  const texts = Object.fromEntries(Object.entries(known).map(([name, value]) => [name, text(value)]))
  // Used only if the record names no certificate type: a stored number such as 'E1' then selects
  // 'other'.
  const other = known.other_cert_no ? 'other' : 'idcard'
  return { ...newForm(), ...texts, gender: whole(gender), cert_type: cert_type || other }
}

/** Holder of a new bank card: the employee's own name, once it is entered. */
export const holderOf = ({ realname, card_holder }: PersonalForm): string => realname || card_holder

/**
 * An empty string means that the form has no answer of this kind; `answersFor` leaves such
 * variables out. Only the chosen certificate gives a value, even if fields of the other one are
 * still filled in.
 */
function valueOfKind(kind: EmployeeVarKind, form: PersonalForm, card?: BankCard): string {
  const isOther = form.cert_type === 'other'
  switch (kind) {
    case 'sign_date':
      return ''
    case 'id_card':
      return isOther ? '' : form.id_card
    case 'other_cert_name':
    case 'other_cert_no':
      return isOther ? form[kind] : ''
    case 'bank_holder':
      // A stored card's holder takes precedence over the name in the form.
      return card?.card_holder || holderOf(form)
    case 'bank_card':
      return card ? '' : form.card_no
    case 'bank_name':
      return card?.bank_name || form.bank_name
    default:
      return form[kind]
  }
}

/** The payload with the personal data. A bank card that is already stored is sent by its id. */
export function payloadOf({ card_holder, card_no, bank_name, ...personal }: PersonalForm, card?: BankCard) {
  // The typed bank fields are blanked, so that the id alone identifies the card. Without a stored
  // card the id is 0 and the typed data is sent.
  if (card) return { ...personal, bank_card_id: card.id, bank_card_holder: '', bank_card_no: '', bank_name: '' }
  const bank_card_holder = personal.realname || card_holder
  return { ...personal, bank_card_id: 0, bank_card_holder, bank_card_no: card_no, bank_name }
}

/** The answers to the contract's variables, by key. */
export function answersFor(
  variables: readonly TemplateVar[],
  questions: readonly ExtraVar[],
  form: PersonalForm,
  card?: BankCard,
): Record<string, string> {
  // Variables without a kind get an empty answer here, which the filter below removes; theirs come
  // from the questions.
  const own = variables.map((variable) => {
    const kind = getEmployeeVarKind(variable)
    return [variable.var_key, kind ? valueOfKind(kind, form, card) : '']
  })
  // Empty values are dropped before the pairs are merged. If a key occurs twice, the question's
  // answer wins, but an empty one can't erase the form's.
  return Object.fromEntries([...own, ...questions.flatMap(answersOf)].filter(([, value]) => value))
}

/**
 * Flags may be 1 or '1', hence `isOn`.
 */
export const isRequired = (variables: readonly TemplateVar[], kind: EmployeeVarKind): boolean =>
  variables.some((variable) => isOn(variable.is_required) && getEmployeeVarKind(variable) === kind)

/** The first validation error, with the name of its field or the key of its question. */
export function refusalOf(
  form: PersonalForm,
  variables: readonly TemplateVar[],
  questions: readonly ExtraVar[],
  card?: BankCard,
): Refusal | undefined {
  const isOther = form.cert_type === 'other'
  // The order decides which error the user sees first. Identity checks depend on the chosen
  // certificate, and bank checks apply only without a stored card. Spaces in a card number are
  // ignored: '6222 0000 1111' counts as 12 digits.
  const checks: [isWrong: boolean, name: keyof PersonalForm, text: string][] = [
    [!form.realname, 'realname', '请输入姓名'],
    [!form.phone, 'phone', '请输入手机号'],
    [!isOther && !isIdCard(form.id_card), 'id_card', '请输入正确的18位身份证号'],
    [isOther && !form.other_cert_name, 'other_cert_name', '请填写其他证件名称和证件号'],
    [isOther && !form.other_cert_no, 'other_cert_no', '请填写其他证件名称和证件号'],
    [!card && !holderOf(form), 'card_holder', '请填写持卡人姓名'],
    [!card && !/^\d{8,30}$/.test(form.card_no.replace(/\s/g, '')), 'card_no', '请输入正确的银行卡号'],
    [!card && !form.bank_name, 'bank_name', '请填写开户行'],
  ]
  const wrong = checks.find(([isWrong]) => isWrong)
  if (wrong) return { name: wrong[1], text: wrong[2] }

  // A contract may require variables for both certificates, but the employee gives only one, so
  // those of the other are passed over.
  const skipped = isOther ? ['id_card'] : ['other_cert_name', 'other_cert_no']
  for (const variable of variables) {
    const kind = getEmployeeVarKind(variable)
    // Variables without a kind are left to the questions below, and kinds that the system fills in
    // can't be missing through the user's fault.
    if (!kind || !isOn(variable.is_required) || isSystemAutoEmployeeKind(kind) || skipped.includes(kind)) continue
    if (!valueOfKind(kind, form, card)) return { name: kind, text: `请填写${normalizeVarLabel(variable.var_label)}` }
  }
  // Questions come last, so an open one is reported only once the personal data is complete.
  const open = questions.find(({ required, value }) => required && !value)
  return open && { name: open.key, text: `请填写${open.label}` }
}
