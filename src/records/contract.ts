/** Rules for contracts, for companies and employees. Each screen has its own texts for the codes. */
import type { Contract, ContractTemplate, Gives, Named } from '@/api'
import { codeOf, listOf, rowsOf, whole } from '@/api/values'
import { ContractStatus, SignType } from './codes/contracts'
import { todayDate } from './dates'

/** Whether the contract is signed on paper. Any other `sign_type` means online. */
export const isPaper = ({ sign_type }: Pick<Contract, 'sign_type'>): boolean => whole(sign_type) === SignType.paper
export const signTypes: Named[] = [
  { id: SignType.online, name: '线上签署' },
  { id: SignType.paper, name: '线下签署' },
]
/** Whether the contract is still marked as in force although its end date has passed. */
export const isExpired = (contract: Contract, today = todayDate()): boolean =>
  codeOf(contract.status) === ContractStatus.inForce && !!contract.end_date && contract.end_date < today

const endedTexts: Partial<Record<number, string>> = {
  [ContractStatus.void]: '合同已作废',
  [ContractStatus.ended]: '合同已终止',
  [ContractStatus.ending]: '合同终止中',
}
/** Text for a contract that is void or terminated; undefined for any other. */
export const endedText = ({ status }: Pick<Contract, 'status'>): string | undefined =>
  codeOf(status) > ContractStatus.inForce ? (endedTexts[codeOf(status)] ?? '合同已终止') : undefined

export const templatesIn = (answer: Gives<'dedozoda.contract/template_list', 'ASK'>): ContractTemplate[] =>
  'templates' in answer ? listOf(answer.templates) : rowsOf(answer)
