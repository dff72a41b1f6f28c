/** What a future employee confirms, and how the start is told to them. */
import type { BankCard, Employment, OnboardContractState, OnboardSteps, PersonalInfo } from '@/api'
import { isOn, text, whole } from '@/api/values'
import { SignType } from '@/records/codes/contracts'
import { normalizeVarLabel, type TemplateVar } from '@/records/contract-draft/template-var'
import {
  answersOf,
  getEmployeeVarKind,
  isSystemAutoEmployeeKind,
  type EmployeeVarKind,
  type ExtraVar,
} from '@/records/employee-vars'
import { firstCode } from '@/records/employment'
import type { Refusal } from '@/records/form-check'
import type { Tone } from '@/records/tone'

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
export type PersonalForm = ReturnType<typeof newForm>

export function prefilled(info: PersonalInfo | null | undefined): PersonalForm {
  const { gender, cert_type, ...known } = info ?? {}
  const texts = Object.fromEntries(Object.entries(known).map(([name, value]) => [name, text(value)]))
  const other = known.other_cert_no ? 'other' : 'idcard'
  return { ...newForm(), ...texts, gender: whole(gender), cert_type: cert_type || other }
}

/** The holder of a new card is the person themselves, once they have said who they are. */
export const holderOf = ({ realname, card_holder }: PersonalForm): string => realname || card_holder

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
      return card?.card_holder || holderOf(form)
    case 'bank_card':
      return card ? '' : form.card_no
    case 'bank_name':
      return card?.bank_name || form.bank_name
    default:
      return form[kind]
  }
}

/** All that the contract wants to know, by the keys of its variables. */
export function buildEmployeeVarsData(
  variables: readonly TemplateVar[],
  questions: readonly ExtraVar[],
  form: PersonalForm,
  card?: BankCard,
): Record<string, string> {
  const own = variables.map((variable) => {
    const kind = getEmployeeVarKind(variable)
    return [variable.var_key, kind ? valueOfKind(kind, form, card) : '']
  })
  return Object.fromEntries([...own, ...questions.flatMap(answersOf)].filter(([, value]) => value))
}

export const isEmployeeKindRequired = (variables: readonly TemplateVar[], kind: EmployeeVarKind): boolean =>
  variables.some((variable) => isOn(variable.is_required) && getEmployeeVarKind(variable) === kind)

/** The first reason not to send the form; what is wrong in it has the name of its field, or the key of its question. */
export function validateStep1Form(
  form: PersonalForm,
  variables: readonly TemplateVar[],
  questions: readonly ExtraVar[],
  card?: BankCard,
): Refusal | undefined {
  const isOther = form.cert_type === 'other'
  const checks: [isWrong: boolean, name: keyof PersonalForm, text: string][] = [
    [!form.realname, 'realname', '请输入姓名'],
    [!form.phone, 'phone', '请输入手机号'],
    [!isOther && !/^\d{17}[\dXx]$/.test(form.id_card), 'id_card', '请输入正确的18位身份证号'],
    [isOther && !form.other_cert_name, 'other_cert_name', '请填写其他证件名称和证件号'],
    [isOther && !form.other_cert_no, 'other_cert_no', '请填写其他证件名称和证件号'],
    [!card && !holderOf(form), 'card_holder', '请填写持卡人姓名'],
    [!card && !/^\d{8,30}$/.test(form.card_no.replace(/\s/g, '')), 'card_no', '请输入正确的银行卡号'],
    [!card && !form.bank_name, 'bank_name', '请填写开户行'],
  ]
  const wrong = checks.find(([isWrong]) => isWrong)
  if (wrong) return { name: wrong[1], text: wrong[2] }

  const skipped = isOther ? ['id_card'] : ['other_cert_name', 'other_cert_no']
  for (const variable of variables) {
    const kind = getEmployeeVarKind(variable)
    if (!kind || !isOn(variable.is_required) || isSystemAutoEmployeeKind(kind) || skipped.includes(kind)) continue
    if (!valueOfKind(kind, form, card)) return { name: kind, text: `请填写${normalizeVarLabel(variable.var_label)}` }
  }
  const open = questions.find(({ required, value }) => required && !value)
  return open && { name: open.key, text: `请填写${open.label}` }
}

interface ContractNews {
  tone: Tone
  title: string
  note?: string
  /** What the person can do: fill in what the contract asks, or sign it. */
  button?: readonly [name: string, step: 'fill' | 'sign']
}
const [WAIT, DONE] = ['wait', 'good'] as const

/** How the contract stands, once the person has agreed to start. */
export function newsOf(
  { status = 'none', need_fill_vars }: NonNullable<OnboardSteps['step2']>,
  isPending: boolean,
): ContractNews {
  if (isPending && ['none', 'waiting_company', 'offline_waiting'].includes(status))
    return { tone: WAIT, title: '等待企业办理合同', note: '合同双方签署完成后，企业将确认您的入职；保险由企业在入职后单独添加。' }
  const news: Partial<Record<OnboardContractState, ContractNews>> = {
    signed: { tone: DONE, title: '合同已签署，等待企业确认入职' },
    offline: { tone: DONE, title: '线下合同已提交', note: '企业已上传线下合同，后续由企业继续办理' },
    offline_waiting: {
      tone: WAIT,
      title: '等待企业上传线下合同',
      note: '线下签署不需要您在线签合同，企业上传合同后将确认入职',
    },
    user_signed: { tone: DONE, title: '您已签署，等待企业确认', button: ['查看合同', 'sign'] },
    pending: {
      tone: 'busy',
      title: '企业已签署，待您签署',
      button: isOn(need_fill_vars) ? ['去签署合同', 'fill'] : ['去签署', 'sign'],
    },
    waiting_company: { tone: WAIT, title: '企业正在办理合同', note: '企业填写合同资料并签署后，将通知您签署' },
  }
  return news[status] ?? { tone: WAIT, title: '等待企业办理合同', note: '企业收到您的资料后，会填写合同资料并发起签署' }
}

export const isOffline = ({ step2 }: OnboardSteps, employment?: Employment | null): boolean =>
  firstCode(step2?.sign_type, employment?.contract_sign_type, employment?.sign_type) === SignType.paper
