import type { Id } from '@/api'
import { isOn } from '@/api/values'
import type { Question } from '@/platform/dialogs'
import { core } from '@/services/core'
import { mayGoOn } from '@/services/core/admission'
import { useAction } from './use-action'
import { useScreen } from './use-screen'
import { useSubmit } from './use-submit'

interface Options {
  /** The confirmation dialog before the acceptance is sent. */
  ask?: string | Question
  /** Accepts the offer as soon as the user has signed the agreement; otherwise they have to tap again. */
  goesOn?: boolean
}

/** A worker accepts or rejects an employer's offer to hire them. */
export function useGigHire(reload: () => unknown) {
  const { open } = useScreen()
  const { act } = useAction(reload)

  const accept = (enroll_id: Id, ask?: Options['ask']) =>
    act({
      row: enroll_id,
      ask,
      send: () => core.post({ url: 'dedozoda.task/confirm_hire', data: { enroll_id } }),
      done: '已确认录用',
    })
  const { busy, submit: confirmHire } = useSubmit(async (enroll_id: Id, { ask, goesOn }: Options = {}) => {
    const type = 'worker'
    const hasAgreed = await mayGoOn(async () => {
      const reply = await core.ask({ url: 'dedozoda.gig_agreement/check', data: { type }, loading: false })
      if (!reply) return ''
      if (isOn(reply.data.signed)) return
      const content = '确认录用前请先阅读并同意《用工告知函》'
      const hears = goesOn ? { agreementSigned: () => void accept(enroll_id) } : {}
      const lead = () => open('pagesA/gig_agreement_sign', { type }, hears)
      return { title: '温馨提示', content, confirmText: '去查看', cancelText: '取消', lead }
    })
    if (hasAgreed) await accept(enroll_id, ask)
  })
  const rejectHire = async (enroll_id: Id) => {
    // The acceptance is being sent.
    if (busy.value) return
    await act({
      row: enroll_id,
      ask: '确认拒绝此录用？',
      send: () => core.post({ url: 'dedozoda.task/reject_hire', data: { enroll_id } }),
      done: '已拒绝',
    })
  }
  return { busy, confirmHire, rejectHire }
}
