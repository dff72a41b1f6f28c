/** Messages and buttons on the cards of an employee's own jobs. */
import type { Employment } from '@/api'
import { isOn, isOneOf, num, text, whole } from '@/api/values'
import { ContractStatus, SignType } from '@/records/codes/contracts'
import { EmploymentStatus } from '@/records/codes/employments'
import { firstCode } from '@/records/employment'

export const isCurrent = ({ status }: Employment): boolean =>
  isOneOf(status, EmploymentStatus.starting, EmploymentStatus.employed, EmploymentStatus.onProbation)
export const isLeaving = ({ status }: Employment): boolean => whole(status) === EmploymentStatus.leaving
export const isOver = ({ status }: Employment): boolean => isOneOf(status, EmploymentStatus.gone, EmploymentStatus.calledOff)

export type Step = 'reject' | 'accept' | 'cancel' | 'progress' | 'sign'
interface Next {
  message?: string
  /** Something still has to be done, by the employee or by the company: the message is highlighted. */
  isPending?: boolean
  steps?: readonly (readonly [name: string, step: Step])[]
}
const [cancel, progress] = [['取消入职', 'cancel'] as const, ['查看入职进度', 'progress'] as const]

/** For an employee who has not started work yet. */
export function nextWhileStarting(employment: Employment): Next {
  const { sub_status, sub_status_text, salary_amount, user_accept, contract_status } = employment
  if (sub_status === 'waiting_onboard' && num(salary_amount) <= 0) return { message: '面试通过，企业正在准备入职邀请' }
  if (isOn(user_accept))
    return {
      message: sub_status_text || '已同意入职，请等待企业继续办理',
      isPending: !!sub_status && sub_status !== 'ready_confirm',
      steps: contract_status === 'signed' ? [progress] : [cancel, progress],
    }
  if (contract_status === 'user_signed') return { message: '您已签署合同，等待企业确认签署', steps: [cancel, progress] }
  return {
    steps: [
      ['拒绝', 'reject'],
      ['同意入职', 'accept'],
    ],
  }
}

const signed = '您已签署离职协议，离职手续办理中...'
const agreements: Partial<Record<string, Next>> = {
  [ContractStatus.unsigned]: { message: '企业正在签署离职协议，请等待...', isPending: true },
  [ContractStatus.signedByEmployee]: { message: signed },
  [ContractStatus.signedByCompany]: {
    message: '离职协议待您签署，签署后将正式离职',
    isPending: true,
    steps: [['签署离职协议', 'sign']],
  },
}
/** For an employee who is leaving. */
export function nextWhileLeaving({ resign_contract_sign_type, resign_contract_status }: Employment): Next {
  // Checked first, because an agreement in force needs no signature, online or on paper.
  if (whole(resign_contract_status) === ContractStatus.inForce) return { message: signed }
  if (firstCode(resign_contract_sign_type) === SignType.paper)
    return { message: '企业已选择线下签署，请到公司签署纸质离职协议', isPending: true }
  return agreements[text(resign_contract_status)] ?? { message: '等待企业发起离职协议签署', isPending: true }
}
