/** Contents of the cards in a chat, for the person and for the company. */
import type { ChatCard, Numeric } from '@/api'
import { listOf, text, whole } from '@/api/values'
import { MessageType } from '@/records/codes/chat'
import { InterviewStatus } from '@/records/codes/hiring'
import { formatDatetime } from '@/records/dates'
import type { Tone } from '@/records/tone'
import type { Target } from '@/routes/hand-overs'

interface Content {
  /** Title for a record that has no name. */
  name?: string
  /** Short facts about the record, shown as tags. */
  facts: string[]
  /** Time and address of the interview. */
  meeting?: [name: string, value: string][]
  /** Status of an application. */
  note?: string
  /** The answer to an interview invitation, or the result of the interview. */
  outcome?: { text: string; tone: Tone }
  /** The user can answer the invitation. */
  isOpen?: boolean
  /** Screen for the user's next step once the person is hired. */
  next?: Target
  /** What a tap on the card opens. */
  target?: Target
}

const outcomes: Record<number, Content['outcome']> = {
  [InterviewStatus.declined]: { text: '拒绝面试', tone: 'bad' },
  [InterviewStatus.accepted]: { text: '同意面试', tone: 'good' },
  [InterviewStatus.notPassed]: { text: '面试未通过', tone: 'none' },
}

export const placeOf = ({ city, district }: ChatCard): string => [city, district].filter(Boolean).join(' ')

export function contentOf(type: Numeric | number, card: ChatCard, isPerson: boolean): Content {
  const { id = 0, job_id = 0, education_level, work_experience, benefits } = card
  const facts = [education_level, work_experience, ...listOf(benefits).map(({ name }) => name)]
  const only = (texts: (string | undefined)[]) => texts.filter(Boolean) as string[]
  const target = isPerson ? ({ route: 'pages/user/post_info', query: { id } } as const) : undefined

  switch (whole(type)) {
    case MessageType.application:
      return { facts: only([placeOf(card), ...facts]), note: isPerson ? '投递成功' : '对方已投递', target }
    case MessageType.resume:
      return {
        name: '简历',
        facts: only(facts),
        target: isPerson ? undefined : { route: 'pages/company/talent_details', query: { id: card.resume_id ?? id } },
      }
    case MessageType.interview: {
      const status = whole(card.status)
      return {
        facts: only(facts),
        meeting: [
          ['面试时间', formatDatetime(text(card.interview_time), 'yyyy.mm.dd hh:ii')],
          ['面试地址', text(card.interview_address)],
        ],
        outcome: outcomes[status],
        isOpen: isPerson && status === InterviewStatus.invited,
        next:
          status === InterviewStatus.hired
            ? { route: isPerson ? 'pages/user/my_job' : 'pages/company/interview_invitations' }
            : undefined,
        target: target && { ...target, query: { id: job_id } },
      }
    }
    default:
      return { facts: only(facts), target }
  }
}
