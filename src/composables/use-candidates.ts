/*
 * Gives company screens the actions for the people in their lists: rejecting an applicant, and
 * opening a resume or an employment. Rejection goes through `act`, so it shares its confirmation,
 * reload and busy state with the actions that a screen adds itself.
 */
import type { Applicant, Candidate } from '@/api'
import { whole, type Loose } from '@/api/values'
import { toast } from '@/platform/dialogs'
import { hasAccepted } from '@/records/candidate'
import { EmploymentStatus } from '@/records/codes/employments'
import { core } from '@/services/core'
import { useAction, type Action } from './use-action'
import { useScreen } from './use-screen'

/** A company's actions on applicants and invited candidates. */
export function useCandidates(reload?: Parameters<typeof useAction>[0]) {
  const { open } = useScreen()
  const { busy, isBusy, act } = useAction(reload)

  // With the id as `row`, only this applicant stays busy while the list reloads; `done` lets the
  // caller handle the reply.
  const reject = ({ id }: Applicant, done: Action<{ job_apply?: { status?: Applicant['status'] } }>['done']) =>
    act({
      row: id,
      ask: '确认标记为 不合适 ？',
      send: () => core.post({ url: 'dedozoda.job_apply/reject/id/:id', data: { id } }),
      done,
    })

  function openResume(id: number) {
    if (id) open('pages/company/talent_details', { id })
    else toast('该候选人暂无可查看的简历')
  }
  /** Opens the employment; if the candidate has accepted the offer, opens the screen where the company confirms their start. */
  function openEmployment(row: Candidate, status: Loose = row.employment_status) {
    // Id and status may arrive as text, so both become numbers before they are compared. An id of
    // 0 opens nothing.
    const id = whole(row.employment_id)
    if (!id) toast('入职记录不存在')
    else if (whole(status) === EmploymentStatus.starting && hasAccepted(row)) open('pages/company/emp_confirm_onboard', { id })
    else open('pages/company/emp_detail', { id })
  }
  return { busy, isBusy, act, reject, openResume, openEmployment }
}
