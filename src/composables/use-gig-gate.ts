import { isOn, recordOf, text, whole } from '@/api/values'
import { confirm, toast } from '@/platform/dialogs'
import { Group } from '@/records/codes/accounts'
import { core } from '@/services/core'
import { hasRealNameFor } from '@/services/core/real-name'
import { useScreen } from './use-screen'

const WANTED = '请先完善零工求职信息，完成后才可以联系雇主或申请接单。'

/**
 * Who may talk to employers about work by the day, and take it: a person with a verified name who has said what they seek. Whoever
 * lacks something is told what, led there, and taps again afterwards.
 */
export function useGigGate() {
  const { open } = useScreen()
  async function ensureIntentionBeforeApply(content = WANTED): Promise<boolean> {
    const own = (await core.post({ url: 'dedozoda.task/my_intention', loading: false }))?.data
    // Whoever has to sign in again is asked for nothing else.
    if (!core.getUserinfo()) return false
    if (isOn(own?.has_intention) || (own?.id && own.username && own.mobile && whole(own.category_id))) return true
    if (await confirm({ title: '提示', content, confirmText: '去完善', cancelText: '取消' }))
      open('pages/user/individual_registration')
    return false
  }

  async function ensureGigActionReady(wanted?: string): Promise<boolean> {
    if (core.getUserinfo()?.group_id === Group.company) {
      const content = '企业身份不能联系雇主或申请接单，请先切换为个人身份。'
      await core.showModalSafe({ title: '提示', content, confirmText: '我知道了', showCancel: false })
      return false
    }
    return (await hasRealNameFor('联系雇主或申请接单', open)) && (await ensureIntentionBeforeApply(wanted))
  }

  /** Enrols once the person has agreed to the worker's agreement; on one screen they do so each time. */
  async function enrolAgreed(enrol: () => unknown, asksAgain = false): Promise<void> {
    const type = 'worker'
    const reply = await core.post({ url: 'dedozoda.gig_agreement/check', data: { type }, loading: false })
    const known = recordOf(reply?.data)
    if (!known) return
    if (!whole(text(known.agreement_id))) return toast('《用工告知函》未配置，请联系管理员', { ms: 2500 })
    if (isOn(known.signed) && !asksAgain) return void (await enrol())
    const content = '报名前请先阅读并确认《用工告知函》'
    if (await confirm({ title: '温馨提示', content, confirmText: '去查看', cancelText: '取消' }))
      open('pagesA/gig_agreement_sign', { type }, { agreementSigned: () => void enrol() })
  }
  return { ensureGigActionReady, enrolAgreed }
}
