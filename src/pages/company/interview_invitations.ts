/** Tabs of the recruitment screen, and the status label and next step of each row. */
import { isOneOf, whole } from '@/api/values'
import { interviewOf, recruitmentStatusText, type RecruitTab, type Row } from '@/records/candidate'
import { EmploymentStatus } from '@/records/codes/employments'
import { ApplicationStatus, InterviewStatus } from '@/records/codes/hiring'
import type { Tone } from '@/records/tone'

/**
 * The source decides which set of status codes the number belongs to, so source and status must be
 * changed together. The first tab has no status and lists applications only, not interviews.
 */
export const tabs: readonly RecruitTab[] = [
  { title: '全部', source: 'apply' },
  { title: '投递待处理', source: 'apply', status: ApplicationStatus.waiting },
  { title: '已邀请', source: 'interview', status: InterviewStatus.invited },
  { title: '面试中', source: 'interview', status: InterviewStatus.accepted },
  { title: '录用', source: 'interview', status: InterviewStatus.hired },
  { title: '拒绝邀请', source: 'interview', status: InterviewStatus.declined },
  { title: '不合适', source: 'interview', status: InterviewStatus.notPassed },
  { title: '投递拒绝', source: 'apply', status: ApplicationStatus.refused },
]

type Mark = readonly [text: string, tone: Tone] | undefined

/**
 * Placeholder for hired rows, whose label depends on the employment and is worked out in markOf.
 * nextOf also uses it to recognise a hire in either list.
 */
const HIRED = 'hired'
/**
 * Waiting applications have no entry on purpose of the lookup: they get no label, and nextOf
 * offers an answer instead.
 */
const marks: Record<RecruitTab['source'], Partial<Record<number, Mark | typeof HIRED>>> = {
  apply: {
    [ApplicationStatus.refused]: ['不合适', 'none'],
    [ApplicationStatus.invited]: ['待面试', 'wait'],
    [ApplicationStatus.invitationDeclined]: ['候选人拒绝', 'bad'],
    [ApplicationStatus.invitationAccepted]: ['面试中', 'busy'],
    [ApplicationStatus.notPassed]: ['面试未通过', 'bad'],
    [ApplicationStatus.hired]: HIRED,
    [ApplicationStatus.postDeclined]: ['候选人拒入职', 'bad'],
  },
  interview: {
    [InterviewStatus.invited]: ['已邀请', 'wait'],
    [InterviewStatus.declined]: ['候选人拒绝', 'bad'],
    [InterviewStatus.accepted]: ['面试中', 'busy'],
    [InterviewStatus.notPassed]: ['不合适', 'none'],
    [InterviewStatus.hired]: HIRED,
  },
}
/**
 * A status without an entry gives undefined, so the caller must be ready for a row without a
 * label.
 */
export function markOf(row: Row, source: RecruitTab['source']): Mark {
  const mark = marks[source][whole(row.status)]
  if (mark !== HIRED) return mark
  const isOver = isOneOf(row.employment_status, EmploymentStatus.gone, EmploymentStatus.calledOff)
  return [recruitmentStatusText(row), isOver ? 'none' : 'good']
}

/** The company's next step: answer the application, enter the interview's result, or open the employment that follows. */
export function nextOf(row: Row, source: RecruitTab['source']): 'answer' | 'result' | 'employment' | undefined {
  const status = whole(row.status)
  if (source === 'apply' && status === ApplicationStatus.waiting) return 'answer'
  // Both conditions are needed: a missing employment_status reads as 0, which is the starting
  // status, so without the id check a row with no employment would pass as starting.
  const isStarting = whole(row.employment_id) > 0 && whole(row.employment_status) === EmploymentStatus.starting
  // A hire whose employment is no longer starting matches neither this nor the interview check
  // below, and so has no next step.
  if (isStarting && marks[source][status] === HIRED) return 'employment'
  // An application needs the id of its interview before a result can be entered; a row of the
  // interview list is itself the interview.
  const isInterviewing =
    source === 'apply'
      ? status === ApplicationStatus.invitationAccepted && interviewOf(row, source) > 0
      : status === InterviewStatus.accepted
  // Once an employment exists it is opened, even while the status still says that the interview is
  // under way.
  if (isInterviewing) return whole(row.employment_id) ? 'employment' : 'result'
}
