/** The state of the contract as a future employee sees it. */
import type { Employment, OnboardContractState, OnboardProgress, OnboardSteps } from '@/api'
import { isOn, recordOf, whole } from '@/api/values'
import { SignType } from '@/records/codes/contracts'
import { EmploymentStatus } from '@/records/codes/employments'
import { firstCode } from '@/records/employment'
import type { Tone } from '@/records/tone'

interface ContractNotice {
  tone: Tone
  title: string
  note?: string
  /** The employee's next step: fill in missing fields of the contract, or sign it. */
  button?: readonly [name: string, step: 'fill' | 'sign']
}
const [WAIT, DONE] = ['wait', 'good'] as const

/** The notice about the contract after the employee has accepted the offer. */
export function contractNoticeOf(
  { status = 'none', need_fill_vars }: NonNullable<OnboardSteps['step2']>,
  isPending: boolean,
): ContractNotice {
  if (isPending && ['none', 'waiting_company', 'offline_waiting'].includes(status))
    return { tone: WAIT, title: '等待企业办理合同', note: '合同双方签署完成后，企业将确认您的入职；保险由企业在入职后单独添加。' }
  const notices: Partial<Record<OnboardContractState, ContractNotice>> = {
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
  return notices[status] ?? { tone: WAIT, title: '等待企业办理合同', note: '企业收到您的资料后，会填写合同资料并发起签署' }
}

/**
 * The step to show; 0 if the service doesn't tell. An offer that waits for the employee's answer is always at the first one: their
 * personal data may have been saved without the acceptance, which is a second request.
 */
export function stepOf({ employment, current_step, all_done, steps }: OnboardProgress): number {
  const { status, sub_status, user_accept } = recordOf(employment) ?? {}
  // An offer from the interview list may be open before the company has filed all of its terms.
  const isOpen = sub_status === 'waiting_accept' || (sub_status === 'waiting_onboard' && !isOn(user_accept, true))
  // Later on, the service may still send the last step of the onboarding.
  if (isOpen && whole(status) === EmploymentStatus.starting) return 1
  return whole(current_step) || (isOn(all_done) ? 4 : isOn(steps?.step1?.done) ? 2 : 0)
}

export const isOffline = ({ step2 }: OnboardSteps, employment?: Employment | null): boolean =>
  firstCode(step2?.sign_type, employment?.contract_sign_type, employment?.sign_type) === SignType.paper
