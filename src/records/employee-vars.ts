/** Contract variables that the employee answers: some from their personal data, the others through extra questions. */
import type { TemplateVarRow } from '@/api'
import { isOn, text } from '@/api/values'
import { joinDate, setDateVarValue } from './contract-draft/date-vars'
import { isDateGroupMember } from './contract-draft/recognise'
import { normalizeTemplateVar, normalizeVarLabel, type TemplateVar, type VarType } from './contract-draft/template-var'
import { isShownToEmployee } from './contract-draft/visibility'
import { groupBy } from './lists'

/** Normalizes a variable as for the company, but selects no option on the employee's behalf. */
export const employeeVar = (row: TemplateVarRow): TemplateVar => {
  const variable = normalizeTemplateVar(row)
  const value = text(row.value) || (variable.var_type === 'check' ? '×' : '')
  return { ...variable, value, placeholder: text(row.placeholder) || `请填写${variable.var_label}` }
}

/** Kinds of personal data, with the words that identify them in a variable's label or key. The first match wins. */
const kinds = [
  ['emergency_phone', ['紧急联系人电话'], ['emergency_phone']],
  ['phone', ['联系电话', '手机'], ['phone', 'mobile']],
  ['realname', ['员工姓名', '真实姓名'], ['staffname', 'realname']],
  ['id_card', ['身份证号'], ['idcard', 'id_card']],
  ['other_cert_name', ['其他证件名称'], ['certname', 'cert_name']],
  ['other_cert_no', ['其他证件号'], ['certno', 'cert_no']],
  ['address', ['户籍地址', '经常居住地', '家庭地址', '联系地址'], ['address']],
  ['emergency_contact', ['紧急联系人'], ['emergency_contact']],
  ['sign_date', ['签署日期', '签订日期'], ['sign_date']],
  ['bank_holder', ['户名', '户主'], ['card_holder', 'account_name']],
  ['bank_card', ['银行卡', '银行账户', '银行账号', '卡号'], ['bank_account', 'bank_card', 'card_no']],
  ['bank_name', ['开户行', '开户银行', '银行名称'], ['bank_name', 'open_bank']],
] as const
export type EmployeeVarKind = (typeof kinds)[number][0]

export function getEmployeeVarKind({ var_label, var_key }: Pick<TemplateVar, 'var_label' | 'var_key'>): EmployeeVarKind | '' {
  const [label, key] = [var_label.replace(/\s/g, ''), var_key.toLowerCase()]
  const kind = kinds.find(
    ([name, labels, keys]) =>
      (name === 'realname' && label === '劳动者') ||
      labels.some((word) => label.includes(word)) ||
      keys.some((word) => key.includes(word)),
  )
  return kind?.[0] ?? ''
}
/** Whether the service fills in this kind itself, so that the form needn't require it. */
export const isSystemAutoEmployeeKind = (kind: EmployeeVarKind | ''): boolean =>
  ['sign_date', 'bank_holder', 'bank_card', 'bank_name'].includes(kind)

/** One question of the form, which may answer several variables of the contract. */
export interface ExtraVar {
  key: string
  label: string
  type: VarType
  options: TemplateVar['var_options']
  required: boolean
  placeholder: string
  value: string
  sources: TemplateVar[]
}

/** Variables with the same key are asked for once: labels that differ only in a number, and the parts of a date. */
function questionKey(variable: TemplateVar): string {
  if (isDateGroupMember(variable)) return `date|${normalizeVarLabel(variable.var_group)}`
  const label = normalizeVarLabel(variable.var_label)
  return label ? JSON.stringify([label, variable.var_type, variable.var_options]) : variable.var_key
}

/** Merges variables into one question. */
export function questionOf(sources: readonly TemplateVar[]): ExtraVar {
  const [first] = sources as [TemplateVar]
  const isDate = isDateGroupMember(first)
  return {
    key: first.var_key,
    label: isDate ? first.var_group : first.var_label,
    type: isDate ? 'date' : first.var_type,
    options: first.var_options,
    required: sources.some(({ is_required }) => isOn(is_required)),
    placeholder: isDate ? '请选择日期' : first.placeholder,
    value: isDate ? joinDate(sources) : (sources.find(({ value }) => value)?.value ?? ''),
    sources: [...sources],
  }
}

/** The questions that the personal data don't answer. */
export function buildDisplayEmployeeVars(variables: readonly TemplateVar[]): ExtraVar[] {
  const extra = variables.filter((variable) => !getEmployeeVarKind(variable) && isShownToEmployee(variables, variable))
  const questions = [...groupBy(extra, questionKey).values()].map(questionOf)
  return questions.map((question) => ({ ...question, label: normalizeVarLabel(question.label) || question.label }))
}

/** Writes an answer to the question's variables. */
export function answerVar({ type, sources }: ExtraVar, value: string): void {
  for (const source of sources) {
    if (type === 'date') setDateVarValue(source, value)
    else source.value = value
  }
}
/** The question's answer as pairs of variable key and value; each part of a date has its own value. */
export const answersOf = ({ value, sources }: ExtraVar) =>
  sources.map((source) => [source.var_key, isDateGroupMember(source) ? source.value : value] as const)
