/** Who is entered for a company's projects: how they stand, and when they are interviewed, as each side reads it. */
import type { HrCandidate } from '@/api'
import { text, whole } from '@/api/values'
import { HrCandidateStatus } from './codes/human-resources'
import { formatDatetime } from './dates'
import type { Tone } from './tone'

type Standing = readonly [text: string, tone: Tone | 'lapsed']
const standings: Partial<Record<string, Standing>> = {
  [HrCandidateStatus.toInterview]: ['待面试', 'wait'],
  [HrCandidateStatus.notPassed]: ['面试未通过', 'bad'],
  [HrCandidateStatus.passed]: ['面试通过', 'busy'],
  [HrCandidateStatus.employed]: ['在职', 'good'],
  [HrCandidateStatus.gone]: ['离职', 'none'],
}
const reader =
  (lapsed: string, unknown: Standing) =>
  ({ status }: Pick<HrCandidate, 'status'>): Standing =>
    standings[text(status)] ?? (whole(status) === HrCandidateStatus.lapsed ? [lapsed, 'lapsed'] : unknown)
export const standingAtCompany = reader('失效', ['-', 'none'])
export const standingForAgent = reader('已失效', ['未知状态', 'lapsed'])

/** What a company can say of them, from 1 on. */
export const outcomes = [1, 2, 3, 4].map((status) => standings[status]![0])

const inSeconds = (time: HrCandidate['interview_time'], format: string) =>
  /^\d+$/.test(text(time)) ? formatDatetime(text(time), format) : ''

/** For the company; a time that comes as text stays as it is. */
export const formatInterviewTime = (time: HrCandidate['interview_time']): string =>
  /\D/.test(text(time)) ? text(time) : inSeconds(time, 'yyyy-mm-dd hh:ii') || '-'
/** For the agent's list. */
export const formatDay = (time: HrCandidate['interview_time']): string => inSeconds(time, 'yyyy-mm-dd') || '-'
/** As a form holds and sends it. */
export const interviewTimeIn = (time: HrCandidate['interview_time']): string => inSeconds(time, 'yyyy-mm-dd hh:ii:00')
/** People are invited for the morning. */
export const interviewOn = (date: string): string => `${date} 09:00:00`
