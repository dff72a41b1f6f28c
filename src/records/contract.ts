/** Contracts as both sides see them. Each screen has its own texts for their codes. */
import type { Contract, ContractTemplate, Gives } from '@/api'
import { codeOf, listOf, whole } from '@/api/values'
import { ContractStatus, SignType } from './codes/contracts'
import { todayDate } from './dates'

/** Anything that is not on paper is signed online. */
export const isPaper = ({ sign_type }: Pick<Contract, 'sign_type'>): boolean => whole(sign_type) === SignType.paper
export const signTypes: Partial<Record<number, string>> = { [SignType.online]: '线上签署', [SignType.paper]: '线下签署' }
/** It was in force until a day before today. */
export const isExpired = (contract: Contract, today = todayDate()): boolean =>
  codeOf(contract.status) === ContractStatus.inForce && !!contract.end_date && contract.end_date < today

export const templatesIn = (answer: Gives<'dedozoda.contract/template_list', 'POST'>): ContractTemplate[] =>
  listOf(Array.isArray(answer) ? answer : answer.templates)
