/** What an employment says to its employee, and what they can do next. */
import type { Employment } from '@/api'
import { isOn, isOneOf, num, text, whole } from '@/api/values'
import { ContractStatus, SignType } from '@/records/codes/contracts'
import { EmploymentStatus } from '@/records/codes/employments'
import { firstCode } from '@/records/employment'

export const isCurrent = ({ status }: Employment): boolean =>
  isOneOf(status, EmploymentStatus.starting, EmploymentStatus.employed, EmploymentStatus.onProbation)
export const isLeaving = ({ status }: Employment): boolean => whole(status) === EmploymentStatus.leaving
export const isOver = ({ status }: Employment): boolean => isOneOf(status, EmploymentStatus.gone, EmploymentStatus.calledOff)

export const salaryOf = ({ salary_amount, salary_type_text }: Employment): string =>
  num(salary_amount) > 0 ? `${text(salary_amount)}元/${salary_type_text ?? ''}` : '待确认'

export type Step = 'reject' | 'accept' | 'cancel' | 'progress' | 'sign'
interface Next {
  says?: string
  /** What is said is a wait for somebody else. */
  waits?: boolean
  steps?: readonly (readonly [name: string, step: Step])[]
}
const [cancel, progress] = [['取消入职', 'cancel'] as const, ['查看入职进度', 'progress'] as const]

/** Before the first day. */
export function startOf(employment: Employment): Next {
  const { sub_status, sub_status_text, salary_amount, user_accept, contract_status } = employment
  if (sub_status === 'waiting_onboard' && num(salary_amount) <= 0) return { says: '面试通过，企业正在准备入职邀请' }
  if (isOn(user_accept))
    return {
      says: sub_status_text || '已同意入职，请等待企业继续办理',
      waits: !!sub_status && sub_status !== 'ready_confirm',
      steps: contract_status === 'signed' ? [progress] : [cancel, progress],
    }
  if (contract_status === 'user_signed') return { says: '您已签署合同，等待企业确认签署', steps: [cancel, progress] }
  return {
    steps: [
      ['拒绝', 'reject'],
      ['同意入职', 'accept'],
    ],
  }
}

const signed = '您已签署离职协议，离职手续办理中...'
const agreements: Partial<Record<string, Next>> = {
  [ContractStatus.unsigned]: { says: '企业正在签署离职协议，请等待...', waits: true },
  [ContractStatus.signedByEmployee]: { says: signed },
  [ContractStatus.signedByCompany]: {
    says: '离职协议待您签署，签署后将正式离职',
    waits: true,
    steps: [['签署离职协议', 'sign']],
  },
}
/** Before the last one. */
export function endOf({ resign_contract_sign_type, resign_contract_status }: Employment): Next {
  // Whatever it was signed on, nobody has to sign it again.
  if (whole(resign_contract_status) === ContractStatus.inForce) return { says: signed }
  if (firstCode(resign_contract_sign_type) === SignType.paper)
    return { says: '企业已选择线下签署，请到公司签署纸质离职协议', waits: true }
  return agreements[text(resign_contract_status)] ?? { says: '等待企业发起离职协议签署', waits: true }
}
