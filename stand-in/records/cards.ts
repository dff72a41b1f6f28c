/** Chat cards: messages that hold the id of a record and show its current state. */
import type { ChatCard } from '../../src/api/index.ts'
import { MessageType } from '../../src/records/codes/chat.ts'
import { Refusal } from '../refusal.ts'
import type { Written } from '../written.ts'
import type { Account } from './accounts.ts'
import { applications } from './applications.ts'
import { interviewCard, interviews } from './interviews.ts'
import { jobCard, jobs, type Job } from './jobs.ts'
import { byId } from './lists.ts'
import { personalFor } from './recruitment.ts'
import { resumes, shownIntention, type Resume } from './resumes.ts'

interface Card {
  job?: Job
  /** The only account that can send the card; without it, everybody can. */
  sender?: Account
  shown: Written<ChatCard>
}

const kinds: Record<number, (id: string) => Card | undefined> = {
  [MessageType.job](id) {
    const job = byId(jobs, id)
    return job && { job, shown: jobCard(job) }
  },
  [MessageType.application](id) {
    const application = byId(applications, id)
    return application && { job: application.job, sender: application.resume.owner, shown: jobCard(application.job) }
  },
  [MessageType.resume](id) {
    const resume = byId(resumes, id)
    return resume && { shown: resumeCard(resume) }
  },
  [MessageType.interview](id) {
    const interview = byId(interviews, id)
    return interview && { job: interview.job, sender: interview.job.company.owner, shown: interviewCard(interview) }
  },
}
/** Refuses a card if its record doesn't exist, or is somebody else's application or invitation. */
export function checkCard(me: Account, type: number, content: string): void {
  const card = cardOf({ type, content })
  if (!card || (card.sender ?? me) !== me) throw new Refusal('记录不存在')
}
export const cardOf = ({ type, content }: { type: number; content: string }): Card | undefined => kinds[type]?.(content)

function resumeCard(resume: Resume) {
  const { realname, education_level, work_experience } = personalFor(resume)
  const [main] = resume.job_intention.map(shownIntention)
  return {
    id: resume.id,
    resume_id: resume.id,
    name: realname,
    salary: main?.expect_salary?.name,
    education_level: education_level?.name,
    work_experience: work_experience?.name,
  }
}
