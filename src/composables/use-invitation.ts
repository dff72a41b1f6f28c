import type { Applicant } from '@/api'
import { text } from '@/api/values'
import type { Invited } from '@/routes/recruitment'
import { core } from '@/services/core'
import { useAction } from './use-action'
import { useScreen } from './use-screen'

interface Invitation {
  resume?: Invited | null
  /** The application that it answers. */
  apply?: Applicant
  /** Stands over the reason when the company may not invite now. */
  title?: string
  /** It is on its way to the candidate. */
  sent?: () => unknown
}

/** Invites somebody to an interview. The service says first whether the company may, and then has the newest resume. */
export function useInvitation() {
  const { open, tell } = useScreen()
  const { busy, act } = useAction()

  const invite = ({ resume, apply, title, sent }: Invitation) =>
    act({
      send: () =>
        core.ask({
          url: 'dedozoda.resume/get_interview',
          data: { resume_id: apply?.resume_id ?? resume?.id ?? '', user_id: apply?.user_id ?? resume?.user_id },
          fail(refusal) {
            void tell(refusal?.msg || '请稍后重试', title)
            return false
          },
        }),
      done({ data }) {
        const invited = [data, resume].find((one) => text(one?.id))
        if (!invited) return tell('候选人简历不存在或已失效')
        open('pages/company/invite_interview', undefined, { dataTransfer: () => sent?.() }).emit('dataTransfer', {
          resume: invited,
          apply,
        })
      },
    })
  return { busy, invite }
}
