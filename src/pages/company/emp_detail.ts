/** Rules of the employee screen: texts, and the buttons for each status. */
import type { Contract, Employment } from '@/api'
import { isOn, isOneOf, listOf, text, whole } from '@/api/values'
import { ContractStatus } from '@/records/codes/contracts'
import { EmploymentStatus, PolicyReview, PolicyStatus } from '@/records/codes/employments'
import { daysBetween, todayDate } from '@/records/dates'
import { hasOffer, isDispatched, statusOf } from '@/records/employment'

/** The service may send the code "activating" in place of a text; it is not shown. */
export const displayStatusText = (employment: Employment): string => statusOf(employment).replace(/^activating$/, '')

/** Days of employment, including the first day and today. */
export const employedDays = (entryDate = '', today = todayDate()): number =>
  Math.max(0, (daysBetween(entryDate, today) ?? -1) + 1)

/** The newest contract that waits for the company's signature. */
export const pendingContract = ({ contracts }: Employment): Contract | undefined =>
  listOf(contracts)
    .filter(({ status }) => isOneOf(status, ContractStatus.unsigned, ContractStatus.signedByEmployee))
    .sort((a, b) => whole(text(b.id)) - whole(text(a.id)))[0]

const hasContractInForce = ({ contracts }: Employment) =>
  listOf(contracts).some(({ status }) => whole(status) === ContractStatus.inForce)
const hasSignedContract = (employment: Employment) => isOn(employment.contract_signed, hasContractInForce(employment))

/** An offer from the interview list has no way of signing, template or report time. */
const isInvited = (employment: Employment) => {
  const { report_time, template_id, sign_type, contracts } = employment
  const isFiled = !!report_time || whole(text(template_id)) > 0 || whole(sign_type) > 0 || listOf(contracts).length > 0
  return isFiled || hasOffer(employment)
}

/** Dispatched employees count as working once they have a signed contract and an approved policy, whatever their status. */
const isReadyDispatch = (employment: Employment) =>
  isDispatched(employment) &&
  (isOn(employment.contract_signed) || hasContractInForce(employment)) &&
  listOf(employment.insurances).some(
    ({ policy_image, audit_status, status }) =>
      policy_image && (whole(audit_status) === PolicyReview.accepted || whole(status) === PolicyStatus.inForce),
  )
export const canResign = (employment: Employment): boolean =>
  isOneOf(employment.status, EmploymentStatus.employed, EmploymentStatus.onProbation) || isReadyDispatch(employment)

export type Step = 'sign' | 'create' | 'onboard' | 'confirmRegular' | 'resign' | 'cancel'
/** Without a step, the button only tells what the company is waiting for. */
type StepButton = readonly [name: string, step?: Step]

function contractButton(employment: Employment): StepButton | undefined {
  if (pendingContract(employment)) return ['签署合同', 'sign']
  if (listOf(employment.contracts).length) return
  if (!isInvited(employment)) return ['办理入职', 'onboard']
  return isOn(employment.user_accept) ? ['签署合同', 'create'] : ['等待员工确认入职']
}

export function buttonsOf(employment: Employment): StepButton[] {
  const status = whole(employment.status)
  if (status > EmploymentStatus.onProbation) return []
  const isStarting = status === EmploymentStatus.starting
  const buttons: (StepButton | false | undefined)[] = [
    isStarting && contractButton(employment),
    status === EmploymentStatus.onProbation && ['转正', 'confirmRegular'],
    canResign(employment) && ['办理离职', 'resign'],
    isStarting && !hasSignedContract(employment) && ['取消入职', 'cancel'],
  ]
  return buttons.filter((button) => !!button)
}
