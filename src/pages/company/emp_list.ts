/** What a company can do next for each of its employees. */
import type { Employment, EmploymentStep } from '@/api'
import { byId, isOn, whole } from '@/api/values'
import { SignType } from '@/records/codes/contracts'
import { EmploymentStatus } from '@/records/codes/employments'
import { signTypes } from '@/records/contract'
import { departmentOf, firstCode } from '@/records/employment'
import { groupBy } from '@/records/lists'

/**
 * The tab for everyone uses -1 because 0 is a real status, the one of employments that are still
 * starting.
 */
export const tabs = [
  { title: '全部', status: -1, counts: ['all'] },
  { title: '待入职', status: EmploymentStatus.starting, counts: ['pending'] },
  { title: '在职', status: EmploymentStatus.employed, counts: ['employed', 'probation'] },
  { title: '已离职', status: EmploymentStatus.gone, counts: ['resigned'] },
  { title: '已取消', status: EmploymentStatus.calledOff, counts: ['cancelled'] },
] as const

/**
 * Spreading the groups gives pairs of department name and members. The || sends an empty name to
 * the fallback group as well as a missing one.
 */
export const groupsOf = (employees: readonly Employment[]) => [
  ...groupBy(employees, (employment) => departmentOf(employment) || '未设置部门'),
]

/**
 * A code without an entry in signTypes is treated like no code: sign_type 3 with contract_signed
 * '0' gives 未选择, and with contract_signed 1 it would give 已签署.
 */
export const contractSignTypeText = (employment: Employment): string => {
  const { contract_sign_type, pending_contract_sign_type, sign_type, contract_signed } = employment
  // The order of the arguments is the precedence, and a 0 is passed over: with 0, '2' and 1 the
  // result is the pending '2', so 线下签署.
  const signType = firstCode(contract_sign_type, pending_contract_sign_type, sign_type)
  return byId(signTypes, signType)?.name || (isOn(contract_signed) ? '已签署' : '未选择')
}

export type Step = 'onboard' | 'confirmOnboard' | 'createContract' | 'signContract' | 'confirmRegular' | 'resign'
/**
 * An empty object is valid and means that the company has nothing to do or to wait for.
 */
interface Next {
  /** Text in place of buttons: what the company is waiting for. */
  waitingText?: string
  steps?: readonly (readonly [text: string, step: Step])[]
  /** The onboarding can still be cancelled. */
  mayCancel?: boolean
}

/**
 * One of the two fields naming paper is enough, whatever the other says; contract_sign_type plays
 * no part here.
 */
const isOfflineSign = ({ sign_type, pending_contract_sign_type }: Employment) =>
  [sign_type, pending_contract_sign_type].some((type) => whole(type) === SignType.paper)

/**
 * The status decides first; sub_status matters only while the employment is starting.
 */
export function nextOf(employment: Employment): Next {
  const { status, sub_status, sub_status_text, contract_signed } = employment
  const confirm: Next = { steps: [['确认入职', 'confirmOnboard']] }
  const review: Next = { waitingText: sub_status_text || '待审核' }
  // Built on each call because some entries depend on the employment. The Record type makes the
  // compiler demand an entry for every EmploymentStep, so a new step cannot be forgotten here. A
  // paper contract skips the online signing and goes straight to confirming the onboarding.
  const starting: Record<EmploymentStep, Next> = {
    waiting_onboard: { steps: [['办理入职', 'onboard']] },
    waiting_accept: { waitingText: '待员工确认' },
    ready_confirm: confirm,
    waiting_contract: isOfflineSign(employment) ? confirm : { steps: [['签署合同', 'createContract']] },
    waiting_company_sign: { steps: [['签署合同', 'signContract']] },
    waiting_employee_sign: { waitingText: '待员工签署合同' },
    activating: review,
    pending_audit: review,
  }
  switch (whole(status)) {
    case EmploymentStatus.starting:
      // A missing or unknown sub_status spreads nothing, which leaves just mayCancel. Cancelling
      // ends once the contract is signed.
      return { ...(sub_status && starting[sub_status]), mayCancel: !isOn(contract_signed) }
    case EmploymentStatus.employed:
      return { steps: [['办理离职', 'resign']] }
    case EmploymentStatus.onProbation:
      return {
        steps: [
          ['转正', 'confirmRegular'],
          ['办理离职', 'resign'],
        ],
      }
    default:
      return {}
  }
}
