/** Candidates for a company's projects: status texts and interview times, for the company and its agents. */
import type { HrCandidate } from '@/api'
import { text, whole } from '@/api/values'
import { HrCandidateStatus } from './codes/human-resources'
import { formatDatetime } from './dates'
import type { Tone } from './tone'

type StatusText = readonly [text: string, tone: Tone | 'lapsed']
const statusTexts: Partial<Record<string, StatusText>> = {
  [HrCandidateStatus.toInterview]: ['待面试', 'wait'],
  [HrCandidateStatus.notPassed]: ['面试未通过', 'bad'],
  [HrCandidateStatus.passed]: ['面试通过', 'busy'],
  [HrCandidateStatus.employed]: ['在职', 'good'],
  [HrCandidateStatus.gone]: ['离职', 'none'],
}
const statusReader =
  (lapsed: string, unknown: StatusText) =>
  ({ status }: Pick<HrCandidate, 'status'>): StatusText =>
    statusTexts[text(status)] ?? (whole(status) === HrCandidateStatus.lapsed ? [lapsed, 'lapsed'] : unknown)
export const statusForCompany = statusReader('失效', ['-', 'none'])
export const statusForAgent = statusReader('已失效', ['未知状态', 'lapsed'])

/** The statuses that a company can set; the first one has the code 1. */
export const settableStatuses = [1, 2, 3, 4].map((status) => statusTexts[status]![0])

const formatSeconds = (time: HrCandidate['interview_time'], format: string) =>
  /^\d+$/.test(text(time)) ? formatDatetime(text(time), format) : ''

/** Interview time for the company; a time that comes as text is shown as it is. */
export const formatInterviewTime = (time: HrCandidate['interview_time']): string =>
  /\D/.test(text(time)) ? text(time) : formatSeconds(time, 'yyyy-mm-dd hh:ii') || '-'
/** Interview date for the agent's list. */
export const formatDay = (time: HrCandidate['interview_time']): string => formatSeconds(time, 'yyyy-mm-dd') || '-'
/** Interview time in the format of the form and its request. */
export const interviewTimeIn = (time: HrCandidate['interview_time']): string => formatSeconds(time, 'yyyy-mm-dd hh:ii:00')
/** The form only asks for a date; interviews are at 9:00. */
export const interviewOn = (date: string): string => `${date} 09:00:00`
