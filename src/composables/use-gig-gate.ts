import { isOn, recordOf, text, whole } from '@/api/values'
import { Group } from '@/records/codes/accounts'
import { core } from '@/services/core'
import { mayGoOn, type Check } from '@/services/core/admission'
import { realNameFor } from '@/services/core/real-name'
import { useScreen } from './use-screen'

const INCOMPLETE_PROFILE = '请先完善零工求职信息，完成后才可以联系雇主或申请接单。'

interface Enrolment {
  /** Opens the agreement even if the user has signed it before. */
  asksAgain?: boolean
  /** Returns false once the user has closed the form. */
  isWanted?: () => boolean
}

/**
 * Checks before a user may contact an employer or apply for gig work: a personal account, a verified name and a complete gig profile.
 * If something is missing, a dialog leads to the screen for it; afterwards the user taps again.
 */
export function useGigGate() {
  const { open } = useScreen()
  const person: Check = async () => {
    if (core.getUserinfo()?.group_id !== Group.company) return
    const content = '企业身份不能联系雇主或申请接单，请先切换为个人身份。'
    return { title: '提示', content, confirmText: '我知道了', showCancel: false }
  }
  const intention =
    (content: string): Check =>
    async () => {
      const reply = await core.ask({ url: 'dedozoda.task/my_intention', loading: false })
      if (!reply) return ''
      const own = reply.data
      if (isOn(own.has_intention) || (own.id && own.username && own.mobile && whole(own.category_id))) return
      const lead = () => open('pages/user/individual_registration')
      return { title: '提示', content, confirmText: '去完善', cancelText: '取消', lead }
    }
  const ensureGigActionReady = (hint = INCOMPLETE_PROFILE) => mayGoOn(person, realNameFor('联系雇主或申请接单'), intention(hint))

  /** Calls `enrol` if the user has signed the worker agreement, or as soon as they have. */
  async function enrolAgreed(enrol: () => unknown, { asksAgain, isWanted = () => true }: Enrolment = {}): Promise<void> {
    const type = 'worker'
    const hasAgreed = await mayGoOn(async () => {
      const reply = await core.ask({ url: 'dedozoda.gig_agreement/check', data: { type }, loading: false })
      const known = recordOf(reply?.data)
      if (!known || !isWanted()) return ''
      if (!whole(text(known.agreement_id))) return '《用工告知函》未配置，请联系管理员'
      if (isOn(known.signed) && !asksAgain) return
      const content = '报名前请先阅读并确认《用工告知函》'
      const lead = () => open('pagesA/gig_agreement_sign', { type }, { agreementSigned: () => void enrol() })
      return { title: '温馨提示', content, confirmText: '去查看', cancelText: '取消', lead }
    })
    if (hasAgreed) await enrol()
  }
  return { ensureGigActionReady, enrolAgreed }
}
