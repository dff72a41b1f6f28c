/** The fields of a contract that the employee fills in, in the order of the template. */
import { isOn } from '@/api/values'
import { isDateGroupMember } from '@/records/contract-draft/recognise'
import type { TemplateVar } from '@/records/contract-draft/template-var'
import { questionOf, type ExtraVar } from '@/records/employee-vars'
import type { Refusal } from '@/records/form-check'
import { groupBy } from '@/records/lists'

/** A checkbox for an illness; all of them share one row. */
const isHealthQuestion = (variable: TemplateVar) =>
  variable.var_type === 'check' && variable.var_group === '健康状况' && !isDateGroupMember(variable)

export interface FillRow extends ExtraVar {
  isHealth: boolean
}
export const displayVars = (variables: readonly TemplateVar[]): FillRow[] =>
  [
    ...groupBy(variables, (variable) =>
      isDateGroupMember(variable) ? `date|${variable.var_group}` : isHealthQuestion(variable) ? 'health' : variable.var_key,
    ).values(),
  ].map((sources) => ({ ...questionOf(sources), isHealth: isHealthQuestion(sources[0]!) }))

/** The first required field that is empty: the message names the field, and its row is marked. */
export function missingIn(variables: readonly TemplateVar[]): Refusal | undefined {
  const missing = variables.find(({ is_required, value }) => isOn(is_required) && !value)
  const row = missing && displayVars(variables).find(({ sources }) => sources.includes(missing))
  return row && { name: row.key, text: `请填写${missing.var_label}` }
}
