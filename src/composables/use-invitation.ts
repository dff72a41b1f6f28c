import type { Applicant } from '@/api'
import { text } from '@/api/values'
import type { Invited } from '@/routes/recruitment'
import { core } from '@/services/core'
import { useAction } from './use-action'
import { useScreen } from './use-screen'

interface Invitation {
  resume?: Invited | null
  /** The job application that the invitation answers. */
  apply?: Applicant
  /** The title of the dialog that says why the company can't invite. */
  title?: string
  /** Runs once the invitation has been sent. */
  sent?: () => unknown
}

/** Opens the interview invitation for a candidate. The service checks first whether the company may invite, and sends the latest resume. */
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
