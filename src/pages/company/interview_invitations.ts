/** The recruitment screen's tabs, and what it says of each row. */
import { whole } from '@/api/values'
import { interviewOf, recruitmentStatusText, type RecruitTab, type Row } from '@/records/candidate'
import type { Tone } from '@/records/tone'

export const tabs: readonly RecruitTab[] = [
  { title: '全部', source: 'apply' },
  { title: '投递待处理', source: 'apply', status: 0 },
  { title: '已邀请', source: 'interview', status: 0 },
  { title: '面试中', source: 'interview', status: 2 },
  { title: '录用', source: 'interview', status: 4 },
  { title: '拒绝邀请', source: 'interview', status: 1 },
  { title: '不合适', source: 'interview', status: 3 },
  { title: '投递拒绝', source: 'apply', status: 1 },
]

type Mark = readonly [text: string, tone: Tone] | undefined

const HIRED = 'hired'
const marks: Record<RecruitTab['source'], (Mark | typeof HIRED)[]> = {
  apply: [
    undefined,
    ['不合适', 'none'],
    ['待面试', 'wait'],
    ['候选人拒绝', 'bad'],
    ['面试中', 'busy'],
    ['面试未通过', 'bad'],
    HIRED,
    ['候选人拒入职', 'bad'],
  ],
  interview: [['已邀请', 'wait'], ['候选人拒绝', 'bad'], ['面试中', 'busy'], ['不合适', 'none'], HIRED],
}
export function markOf(row: Row, source: RecruitTab['source']): Mark {
  const mark = marks[source][whole(row.status)]
  return mark === HIRED ? [recruitmentStatusText(row), 'good'] : mark
}

/** What the company can do next: answer an application, say how an interview has ended, look at the start that follows. */
export function nextOf(row: Row, source: RecruitTab['source']): 'answer' | 'result' | 'employment' | undefined {
  const status = whole(row.status)
  if (source === 'apply' && status === 0) return 'answer'
  const isMeeting = source === 'apply' ? status === 4 && interviewOf(row, source) > 0 : status === 2
  if (isMeeting) return whole(row.employment_id) ? 'employment' : 'result'
}
