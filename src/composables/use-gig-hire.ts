import type { Enroll, Id } from '@/api'
import { byId, isOn } from '@/api/values'
import type { Question } from '@/platform/dialogs'
import { budgetText, placeOf } from '@/records/task'
import { core } from '@/services/core'
import { mayGoOn, unchanged } from '@/services/core/admission'
import { useAction } from './use-action'
import { useScreen } from './use-screen'
import { useSubmit } from './use-submit'

interface Options {
  /** The confirmation dialog before the acceptance is sent. */
  ask?: string | Question
  /** Accepts the offer as soon as the user has signed the agreement; otherwise they have to tap again. */
  goesOn?: boolean
}

/** What a worker agrees to. */
const termsOf = ({ task }: Enroll) => {
  const { work_start_date, work_end_date, work_start_time, work_end_time } = task ?? {}
  return [budgetText(task), placeOf(task ?? {}), work_start_date, work_end_date, work_start_time, work_end_time]
}

/**
 * A worker accepts or rejects an employer's offer to hire them. `shown` returns the enrolments that the screen shows, and `renew`
 * loads them again and resolves to whether that has succeeded.
 */
export function useGigHire(renew: () => Promise<boolean>, shown: () => readonly Enroll[]) {
  const { open } = useScreen()
  const { act } = useAction(renew)

  /** Returns a check whether the terms are still those that the worker sees now: the employer may change them. */
  function sameTerms(enroll_id: Id) {
    const seen = byId(shown(), enroll_id)!
    // If the enrolment is gone from the list, the service says why.
    return unchanged(() => termsOf(byId(shown(), enroll_id) ?? seen), renew)
  }
  const accept = (enroll_id: Id, check: ReturnType<typeof sameTerms>, ask?: Options['ask']) =>
    act({
      row: enroll_id,
      ask,
      check,
      send: () => core.post({ url: 'dedozoda.task/confirm_hire', data: { enroll_id } }),
      done: '已确认录用',
    })
  const { busy, submit: confirmHire } = useSubmit(async (enroll_id: Id, { ask, goesOn }: Options = {}) => {
    const check = sameTerms(enroll_id)
    const type = 'worker'
    const hasAgreed = await mayGoOn(async () => {
      const reply = await core.ask({ url: 'dedozoda.gig_agreement/check', data: { type }, loading: false })
      if (!reply) return ''
      if (isOn(reply.data.signed)) return
      const content = '确认录用前请先阅读并同意《用工告知函》'
      const hears = goesOn ? { agreementSigned: () => void accept(enroll_id, check) } : {}
      const lead = () => open('pagesA/gig_agreement_sign', { type }, hears)
      return { title: '温馨提示', content, confirmText: '去查看', cancelText: '取消', lead }
    })
    if (hasAgreed) await accept(enroll_id, check, ask)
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
  return { busy, sameTerms, confirmHire, rejectHire }
}
