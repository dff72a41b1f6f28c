/*
 * Shows one tab of candidates at a time: the tab's `source` decides whether applications or
 * interviews are requested, and its `status` is sent along. The list follows `nav`. The actions on
 * a row come from `useCandidates` and `useInvitation`, which are given `renew` to bring the list
 * up to date. An interview result is entered in a popup that remembers its row in `judged`.
 */
import { ref, shallowRef, type ShallowRef } from 'vue'
import { toast } from '@/platform/dialogs'
import { interviewOf, type RecruitTab, type Row } from '@/records/candidate'
import { InterviewStatus } from '@/records/codes/hiring'
import { core } from '@/services/core'
import { useCandidates } from './use-candidates'
import { useInvitation } from './use-invitation'
import { usePagedList } from './use-paged-list'
import { useReturn } from './use-return'

/** The company's applicants and invited candidates, in tabs, and the actions on them. */
export function useRecruitment<Tab extends RecruitTab>(tabs: readonly Tab[], changed: () => unknown = () => {}) {
  // `tabs` must not be empty, as the first one is selected at the start.
  const nav = shallowRef(tabs[0]!) as ShallowRef<Tab>
  const list = usePagedList<{ data: Row[] }, Row, Tab>(
    (page, { source, status }) => {
      const data = { page, status }
      return source === 'apply'
        ? core.get({ url: 'dedozoda.job_apply/company_list', data, loading: false })
        : core.get({ url: 'dedozoda.job_interview/company_list', data, loading: false })
    },
    { follows: nav },
  )
  function renew() {
    changed()
    return list.renew()
  }
  // While the list has no rows, coming back neither renews it nor calls `changed`.
  useReturn(() => list.rows.length && renew())

  const { act, reject, ...rest } = useCandidates(renew)
  const { busy: isInviting, invite } = useInvitation()
  const bindRejectApply = (row: Row) => reject(row, '已标记')
  const bindAcceptApply = (row: Row) =>
    invite({ resume: row.resume, apply: row, title: '暂时无法邀请', sent: () => void renew() })

  /** The candidate whose interview result is being entered. */
  const judged = shallowRef<{ row: Row; interview: number }>()
  const showResultPopup = ref(false)
  function openResultPopup(row: Row) {
    // The interview is looked up with the tab's source now, so a later change of tab doesn't
    // affect which one is judged.
    judged.value = { row, interview: interviewOf(row, nav.value.source) }
    showResultPopup.value = true
  }
  // Needs `openResultPopup` first: without a judged row, this throws.
  const judge = (status: typeof InterviewStatus.notPassed | typeof InterviewStatus.hired) =>
    core.post({
      url: 'dedozoda.job_interview/multi_status/interview_id/:interview_id',
      data: { interview_id: judged.value!.interview, status },
    })
  const setResultFail = () =>
    act({
      row: judged.value!.row.id,
      send: () => judge(InterviewStatus.notPassed),
      done() {
        showResultPopup.value = false
        toast('已标记为面试不通过')
      },
    })
  return {
    nav,
    list,
    renew,
    act,
    ...rest,
    isInviting,
    bindRejectApply,
    bindAcceptApply,
    judged,
    judge,
    showResultPopup,
    openResultPopup,
    setResultFail,
  }
}
