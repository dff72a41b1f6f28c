/** Tabs and rules for the list of candidates that an HR agent has entered. */
import type { HrCandidate } from '@/api'
import { text } from '@/api/values'
import { HrCandidateStatus } from '@/records/codes/human-resources'

export const tabs = [
  { title: '全部', status: '' },
  { title: '待面试', status: HrCandidateStatus.toInterview },
  { title: '未通过', status: HrCandidateStatus.notPassed },
  { title: '面试通过', status: HrCandidateStatus.passed },
  { title: '在职', status: HrCandidateStatus.employed },
  { title: '离职', status: HrCandidateStatus.gone },
  { title: '失效', status: HrCandidateStatus.lapsed },
] as const

/** Candidates can be edited until they are employed. */
export const canEdit = ({ status }: Pick<HrCandidate, 'status'>): boolean =>
  text(status) !== '' && Number(status) < HrCandidateStatus.employed
