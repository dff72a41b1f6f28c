/** Who leaves, and on which terms. */
import { Refusal } from '../refusal.ts'
import { seconds } from './clock.ts'
import { beginLeaving, type Employment } from './employments.ts'
import { idsFrom } from './lists.ts'

export interface Resignation {
  id: number
  employment: Employment
  /** 0 asked for, 1 the agreement is in force, 2 refused, 3 gone, 4 agreed, 5 taken back */
  status: number
  expected_date: string
  reason: string
  /** 0 while there is none. */
  leave_contract_id: number
  createtime: number
}
export const resignations: Resignation[] = []
const newId = idsFrom(7001)

const isOpen = ({ status }: Resignation) => [0, 1, 4].includes(status)
export const openResignationOf = (employment: Employment) =>
  resignations.find((one) => one.employment === employment && isOpen(one))

/** The company itself begins: nobody has to agree first. */
export function initiateResignation(employment: Employment, expected_date: string, reason: string): Resignation {
  if (openResignationOf(employment)) throw new Refusal('该员工已有进行中的离职')
  beginLeaving(employment, expected_date, reason)
  const rest = { status: 4, expected_date, reason, leave_contract_id: 0, createtime: seconds() }
  const resignation = { id: newId(), employment, ...rest }
  resignations.unshift(resignation)
  return resignation
}

export function bindAgreement(resignation: Resignation, contract: { id: number; status: number }): void {
  if (resignation.status !== 4) throw new Refusal('离职状态已变化，请刷新')
  resignation.leave_contract_id = contract.id
  if (contract.status === 3) agreeLeaving(contract.id)
}
/** The agreement is in force. */
export function agreeLeaving(contract_id: number): void {
  const resignation = resignations.find((one) => one.leave_contract_id === contract_id)
  if (resignation?.status === 4) resignation.status = 1
}
