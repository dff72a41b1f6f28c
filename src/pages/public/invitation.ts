/** Tabs of the older recruitment screen, and the next step after an interview. */
import type { Invitee } from '@/api'
import { whole } from '@/api/values'
import { hasAccepted, type RecruitTab } from '@/records/candidate'
import { EmploymentStatus } from '@/records/codes/employments'
import { ApplicationStatus, InterviewStatus } from '@/records/codes/hiring'

export interface CountedTab extends RecruitTab {
  /**
   * Joins the source and a status number, as in 'interview_4' for the hired. The type checks only
   * this form, so a changed `status` needs its key changed by hand.
   */
  countKey: 'total' | `${RecruitTab['source']}_${number}`
}
export const tabs: readonly CountedTab[] = [
  { title: '全部', source: 'interview', countKey: 'total' },
  { title: '待处理', source: 'apply', status: ApplicationStatus.waiting, countKey: 'apply_0' },
  { title: '已邀请', source: 'interview', status: InterviewStatus.invited, countKey: 'interview_0' },
  { title: '面试中', source: 'interview', status: InterviewStatus.accepted, countKey: 'interview_2' },
  { title: '录用', source: 'interview', status: InterviewStatus.hired, countKey: 'interview_4' },
  { title: '拒绝邀请', source: 'interview', status: InterviewStatus.declined, countKey: 'interview_1' },
  { title: '不合适', source: 'interview', status: InterviewStatus.notPassed, countKey: 'interview_3' },
  { title: '投递拒绝', source: 'apply', status: ApplicationStatus.refused, countKey: 'apply_1' },
]

/** A button, or a plain text if it leads nowhere. */
interface Next {
  text: string
  leads?: 'employment' | 'result' | 'offer'
}
export function nextOf(row: Invitee): Next | undefined {
  // Falsy if the row has no employment id, so the cases below need only test `employment` to know
  // whether an employment exists.
  const employment = whole(row.employment_id) && { status: whole(row.employment_status) }
  // There is no default case: any other status, such as 0, gives undefined and thus no next step.
  switch (whole(row.status)) {
    case InterviewStatus.accepted:
      return employment ? { text: '查看入职', leads: 'employment' } : { text: '面试结果', leads: 'result' }
    case InterviewStatus.notPassed:
      return { text: '面试不合格' }
    case InterviewStatus.hired:
      if (!employment) return { text: '发起入职', leads: 'offer' }
      if (employment.status === EmploymentStatus.gone) return { text: '查看离职记录', leads: 'employment' }
      if (employment.status === EmploymentStatus.leaving) return { text: '离职中', leads: 'employment' }
      // The two endings are handled above, since they would otherwise reach this comparison and
      // lose their own texts. With employment status 0 the comparison fails and `hasAccepted`
      // decides: accepted leads to the employment, otherwise the text only says that the employee
      // has yet to confirm.
      return employment.status > EmploymentStatus.starting || hasAccepted(row)
        ? { text: '查看入职', leads: 'employment' }
        : { text: '待员工确认' }
  }
}
