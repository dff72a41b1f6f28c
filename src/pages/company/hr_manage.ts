/** Review status of a company's HR licences, and what the screen offers in each. */
import type { HrChange, HrQualification } from '@/api'
import { whole } from '@/api/values'
import { ChangeStatus, QualificationStatus } from '@/records/codes/human-resources'
import type { Tone } from '@/records/tone'

type StatusLabel = readonly [text: string, tone: Tone]
const states: Partial<Record<number, StatusLabel>> = {
  [QualificationStatus.none]: ['待提交', 'wait'],
  [QualificationStatus.underReview]: ['待审核', 'wait'],
  [QualificationStatus.approved]: ['已通过', 'good'],
  [QualificationStatus.refused]: ['已拒绝', 'bad'],
}

export function reviewStateOf(qualification?: HrQualification, isChanging = false) {
  const status = whole(qualification?.status)
  const isQualified = status === QualificationStatus.approved
  const isRejected = status === QualificationStatus.refused
  const isForm = !qualification || isRejected || isChanging
  return {
    state: qualification ? (states[status] ?? (['-', 'wait'] as const)) : (['未申请', 'wait'] as const),
    isQualified,
    isRejected,
    /** The application is neither approved nor refused yet. */
    isWaiting: !!qualification && !isQualified && !isRejected,
    /** Title of the application form; false while there is no form to fill in. */
    form: isForm && (isQualified ? '申请资质变更' : isRejected ? '修改资料后重新申请' : '人力资源公司申请'),
    isBlocked: !isForm && !isQualified,
  }
}

export const isPending = (change?: HrChange): boolean => whole(change?.status) === ChangeStatus.underReview
const changes: Partial<Record<number, string>> = { [ChangeStatus.underReview]: '待审核', [ChangeStatus.refused]: '已拒绝' }
export const changeStateOf = ({ status }: HrChange): string => changes[whole(status)] ?? '-'
