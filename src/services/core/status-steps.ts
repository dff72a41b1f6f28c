/**
 * Checks whether a step has succeeded. A step is a request that moves a record to its next status, or deletes it; there is one check
 * for each endpoint that refuses the same step a second time. `send-once.ts` runs the checks after a lost response. Their own
 * requests show no loading indicator and no errors.
 */
import type { Gives, Id, Payslip, Reply, Takes, TempApplication, Url } from '@/api'
import { byId, isOneOf, isSameId, listOf, recordOf, rowsOf, text, whole, type Loose } from '@/api/values'
import { Group } from '@/records/codes/accounts'
import { ContractStatus } from '@/records/codes/contracts'
import { EmploymentStatus, ResignationStatus } from '@/records/codes/employments'
import { EnrollStatus, TaskStatus } from '@/records/codes/gigs'
import { HrAgentStatus } from '@/records/codes/human-resources'
import { ApplicationStatus, InterviewStatus, JobStatus } from '@/records/codes/hiring'
import { PayStatus } from '@/records/codes/money'
import { TempApplicationStatus } from '@/records/codes/temp-workers'
import { PayslipStatus } from '@/records/codes/wages'
import { RequestStatus } from '@/records/codes/work'
import { todayDate, shiftDate } from '@/records/dates'
import { globalData } from '../global-data'
import { firstPage, ownResume, partsOf, quiet, sentencesIn } from './created-records'
import { ask, get } from './request'

/** Resolves to whether the step has been taken, or to the data of the lost response. */
type StepCheck<U extends Url<'POST'>> = (sent: Takes<U, 'POST'>) => Promise<Gives<U, 'POST'> | boolean | undefined>

/** Checks whether the record has one of these statuses, to which the step leads. */
const hasStatus =
  <Sent>(statusOf: (sent: Sent) => Promise<Loose>, ...to: number[]) =>
  async (sent: Sent) =>
    isOneOf(await statusOf(sent), ...to)
/** Whether a record is missing from its list. */
async function isDeleted<Data>(
  asked: Promise<Reply<Data> | undefined>,
  listIn: (data: Data) => readonly { id?: Id }[] | undefined,
  id: Id,
) {
  const reply = await asked
  // A reply without the record gives true and one that still lists it gives false. With no reply
  // the result is undefined, as a list that never arrived proves nothing.
  return reply && !byId(listIn(reply.data), id)
}

/* The current status of records */
async function taskOf({ task_id: id }: { task_id: Id }) {
  return recordOf((await get({ url: 'dedozoda.task/detail', data: { id }, ...quiet }))?.data.task)
}
const taskStatus = async (sent: { task_id: Id }) => (await taskOf(sent))?.task_status
/**
 * `hasStatus` hands over everything that was sent, and only `enroll_id` is used. So the steps of
 * the employer and of the worker can share this lookup, whatever else they send.
 */
async function enrolmentStatus({ enroll_id }: { enroll_id: Id }) {
  const reply = await get({ url: 'dedozoda.task/enroll_detail', data: { enroll_id }, ...quiet })
  return recordOf(recordOf(reply?.data)?.enroll)?.status
}
/**
 * The steps send the id as `contract_id`, while the detail endpoint takes it as `id`.
 */
async function contractStatus({ contract_id: id }: { contract_id: Id }) {
  return recordOf((await ask({ url: 'dedozoda.contract/company_detail', data: { id }, ...quiet }))?.data.contract)?.status
}
/**
 * Returns the whole record and not just its status, because `switch_sign_type` has to compare
 * `sign_type`.
 */
async function employmentOf({ id }: { id: Id }) {
  return recordOf((await ask({ url: 'dedozoda.employment/company_detail', data: { id }, ...quiet }))?.data.employment)
}
const employmentStatus = async (sent: { id: Id }) => (await employmentOf(sent))?.status
/**
 * The signed-in user's group picks the list, so one lookup serves the steps of the company and of
 * the worker. Only the first page is requested; for a resignation that isn't on it the result is
 * undefined, and the step isn't confirmed.
 */
async function resignationOf({ id }: { id: Id }) {
  const isCompany = globalData.userinfo?.group_id === Group.company
  const url = isCompany ? 'dedozoda.resign_apply/company_list' : 'dedozoda.resign_apply/my_list'
  return byId((await ask({ url, data: { page: 1 }, ...quiet }))?.data.list, id)
}
const resignationStatus = async (sent: { id: Id }) => (await resignationOf(sent))?.status
async function hrAgentStatus({ id }: { id: Id }) {
  return byId((await ask({ url: 'dedozoda.human_resource/company_agents', data: {}, ...quiet }))?.data.list, id)?.status
}
/** Whether no application is left that the step should have changed; false if they don't fit on one page. */
async function noTempApplicationLeft(status: '1,3' | 4, isLeft: (application: TempApplication) => boolean) {
  const reply = await ask({ url: 'dedozoda.temp_worker/company_list', data: { status, page: 1, pagesize: 100 }, ...quiet })
  const listed = listOf(reply?.data.list)
  // The proof is that nothing was found, so it holds only for a complete list. With 100
  // applications listed and a total of 130, a waiting one could be among the other 30, and the
  // answer is false. A missing reply gives false too, although its list would be empty.
  return !!reply && !listed.some(isLeft) && listed.length === whole(reply.data.total)
}
/** This year and the last: December's payslips are handled in January. */
const recentYears = () => [0, -1].map((by) => shiftDate(todayDate().slice(0, 4), by))
/**
 * Some steps name the payslip `payroll_id` and others `id`; the default makes either work.
 * `dispute`, for instance, sends the first and `confirm_receipt` the second.
 */
async function payslipStatus({ payroll_id, id = payroll_id }: { payroll_id?: Id; id?: Id }) {
  for (const year of recentYears()) {
    const reply = await ask({ url: 'dedozoda.payroll/lists', data: { year, ...firstPage }, ...quiet })
    const own = byId(rowsOf<Payslip>(reply?.data), id)
    // The search stops at the year that has the payslip, so last year is requested only if this
    // year's list doesn't contain it. If neither does, the result is undefined and matches no
    // status.
    if (own) return own.status
  }
}
/** The status that these payslips of one month have in common, as their company sees it. Payslips are only listed by month. */
async function payslipsStatus({ id = '', ids = text(id) }: { id?: Id; ids?: string }) {
  // Steps for one payslip send `id`, batches send `ids` joined by commas, and the default turns
  // the first into the second. The search then goes through the months of each year, with one
  // request per month, until a month contains one of the payslips.
  for (const year of recentYears()) {
    const months = await ask({ url: 'dedozoda.payroll/company_batch_list', data: { year: whole(year) }, ...quiet })
    for (const month of listOf(months?.data.list)) {
      const reply = await ask({ url: 'dedozoda.payroll/company_batch_detail', data: { id: month.id }, ...quiet })
      // The ids are compared as text, since splitting '12,15' gives strings while a payslip's id
      // may be a number.
      const [first, ...others] = listOf(reply?.data.payrolls).filter((one) => ids.split(',').includes(text(one.id)))
      // A batch counts only if its payslips agree. If 12 is paid and 15 is still signed, the
      // result is undefined and `batch_pay` isn't confirmed. The first month with a match ends the
      // search, so the ids have to belong to one month.
      if (first) return others.every(({ status }) => isSameId(status, first.status)) ? first.status : undefined
    }
  }
}
/**
 * A withdrawn request is recognised by its absence from the user's own list, so there is no status
 * to compare. The kind becomes part of the address, which is why the appeal has its long name here
 * and a short one in `isDecided`.
 */
const isWithdrawn =
  (kind: 'leave' | 'overtime' | 'attendance_appeal') =>
  ({ id }: { id: Id }) =>
    isDeleted(ask({ url: `dedozoda.${kind}_apply/my_list`, ...quiet }), ({ list }) => list, id)
/**
 * Asks for the list of requests that already have the wanted status; finding the id there is the
 * proof. Only the first page is read, so a request beyond it stays unconfirmed.
 */
const isDecided =
  (kind: 'leave' | 'overtime' | 'appeal', status: number) =>
  async ({ id }: { id: Id }) =>
    !!byId(rowsOf((await get({ url: `dedozoda.approval/${kind}_list`, data: { ...firstPage, status }, ...quiet }))?.data), id)
async function accountDeletion(status: 'pending' | 'withdrawn') {
  const reply = await ask({ url: 'dedozoda.user/account_deletion_status', data: { receipt_token: '' }, ...quiet })
  // Gives the data themselves, which take the place of the lost response. It is false if the
  // status differs or no reply came.
  return reply?.data.status === status && reply.data
}

/**
 * Keyed by the endpoint of the step. `satisfies` compares each check with what its endpoint takes
 * and gives, yet keeps the exact set of keys in the type. A truthy result means the step was
 * taken, so a check that can't tell has to end in a falsy one.
 */
export const stepChecks = {
  'dedozoda.task/cancel_task': hasStatus(taskStatus, TaskStatus.cancelled),
  'dedozoda.task/confirm_arrival': async (sent) => (await taskOf(sent))?.lifecycle_status === '到岗中',
  /** The endpoint starts only the workers who are ready, so the task can be running while some of them still have to start. */
  async 'dedozoda.task/start_task'(sent) {
    const reply = await get({ url: 'dedozoda/task/enroll_list', data: { ...sent, page: 1, pagesize: 100 }, ...quiet })
    const workers = rowsOf(reply?.data)
    const isLeft = workers.some(
      ({ status, contract_progress }) => isOneOf(status, EnrollStatus.arrived) && contract_progress === 'ready',
    )
    // If the page doesn't hold all workers, it is unknown whether one is left. The service may limit its size.
    const isComplete = !!reply && workers.length === whole(reply.data.total)
    // The task's status is requested last, and only if the complete list shows nobody waiting.
    // With 20 of 60 workers listed the answer is false, even if the task is running.
    return !isLeft && isComplete && isOneOf(await taskStatus(sent), TaskStatus.running)
  },
  'dedozoda.task/del/id/:id': async ({ id }) => !(await taskOf({ task_id: id })),
  'dedozoda.task/finish_task': hasStatus(taskStatus, TaskStatus.finished),
  'dedozoda.task/handle_enroll': (sent) =>
    hasStatus(enrolmentStatus, sent.action === 'hire' ? EnrollStatus.offered : EnrollStatus.refused)(sent),
  'dedozoda.task/respond_invite': (sent) =>
    hasStatus(enrolmentStatus, sent.action === 'accept' ? EnrollStatus.invitationAccepted : EnrollStatus.cancelled)(sent),
  'dedozoda.task/confirm_hire': hasStatus(enrolmentStatus, EnrollStatus.offerAccepted),
  'dedozoda.task/reject_hire': hasStatus(enrolmentStatus, EnrollStatus.cancelled),
  'dedozoda.task/confirm_arrival_single': hasStatus(enrolmentStatus, EnrollStatus.arrived),
  'dedozoda.task/apply_finish': hasStatus(enrolmentStatus, EnrollStatus.finishing, EnrollStatus.paid),

  'dedozoda.payroll/batch_send': hasStatus(payslipsStatus, PayslipStatus.sent),
  'dedozoda.payroll/batch_pay': hasStatus(payslipsStatus, PayslipStatus.paid),
  'dedozoda.payroll/company_handle_dispute': async (sent) =>
    !isOneOf((await payslipsStatus(sent)) ?? PayslipStatus.disputed, PayslipStatus.disputed),
  'dedozoda.payroll/confirm': hasStatus(payslipStatus, PayslipStatus.signed, PayslipStatus.paid),
  'dedozoda.payroll/dispute': hasStatus(payslipStatus, PayslipStatus.disputed),
  'dedozoda.payroll/confirm_receipt': hasStatus(payslipStatus, PayslipStatus.received),
  'dedozoda.payroll/dispute_receipt': hasStatus(payslipStatus, PayslipStatus.disputed),
  async 'dedozoda.package_order/cancel'({ package_order_id: order_id }) {
    const reply = await get({ url: 'dedozoda.package_order/detail', data: { order_id }, ...quiet })
    return isOneOf(recordOf(reply?.data)?.pay_status, PayStatus.calledOff)
  },

  'dedozoda.leave_apply/cancel': isWithdrawn('leave'),
  'dedozoda.overtime_apply/cancel': isWithdrawn('overtime'),
  'dedozoda.attendance_appeal_apply/cancel': isWithdrawn('attendance_appeal'),
  'dedozoda.approval/leave_approve': isDecided('leave', RequestStatus.accepted),
  'dedozoda.approval/leave_reject': isDecided('leave', RequestStatus.refused),
  'dedozoda.approval/overtime_approve': isDecided('overtime', RequestStatus.accepted),
  'dedozoda.approval/overtime_reject': isDecided('overtime', RequestStatus.refused),
  'dedozoda.approval/appeal_approve': isDecided('appeal', RequestStatus.accepted),
  'dedozoda.approval/appeal_reject': isDecided('appeal', RequestStatus.refused),

  'dedozoda.contract/confirm_offline': hasStatus(contractStatus, ContractStatus.inForce),
  'dedozoda.contract/void_contract': hasStatus(contractStatus, ContractStatus.void),
  'dedozoda.contract/switch_sign_type': async ({ employment_id: id, sign_type }) =>
    isOneOf((await employmentOf({ id }))?.sign_type, sign_type),
  'dedozoda.employment/abandon_onboard': hasStatus(employmentStatus, EmploymentStatus.calledOff),
  'dedozoda.employment/change_status': hasStatus(employmentStatus, EmploymentStatus.employed),
  'dedozoda.employment/confirm_onboard_final': hasStatus(
    employmentStatus,
    EmploymentStatus.employed,
    EmploymentStatus.onProbation,
  ),
  // The worker's own list is used here, unlike in `abandon_onboard`, which reads the company's
  // detail. Both steps lead to the same status, `calledOff`.
  async 'dedozoda.employment/reject_offer'({ id }) {
    const reply = await ask({ url: 'dedozoda.employment/my_list', data: { pagesize: 50 }, ...quiet })
    return isOneOf(byId(rowsOf(reply?.data.list), id)?.status, EmploymentStatus.calledOff)
  },
  'dedozoda.resign_apply/approve': hasStatus(resignationStatus, ResignationStatus.agreed),
  'dedozoda.resign_apply/reject': hasStatus(resignationStatus, ResignationStatus.refused),
  'dedozoda.resign_apply/cancel': hasStatus(resignationStatus, ResignationStatus.takenBack),
  'dedozoda.resign_apply/process_leave': hasStatus(resignationStatus, ResignationStatus.gone),
  async 'dedozoda.resign_apply/revoke_leave_contract'(sent) {
    const known = await resignationOf(sent)
    // The resignation has to be found and to have no leaving contract any more, that is, an id
    // that reads as 0. If it isn't found, the result is undefined and not a success.
    return known && !whole(text(known.leave_contract_id))
  },

  async 'dedozoda.job_interview/multi_status/interview_id/:interview_id'({ interview_id, status }) {
    // Declining and accepting are looked up in the invitee's own list, already filtered by the
    // status. Other statuses are looked up in the company's list for this interview. Both ways
    // give the record that was found, or undefined.
    if (isOneOf(status, InterviewStatus.declined, InterviewStatus.accepted)) {
      const reply = await get({ url: 'dedozoda.job_interview/personal_list', data: { status, page: 1 }, ...quiet })
      return byId(reply?.data, interview_id)
    }
    const reply = await ask({ url: 'dedozoda.job_interview/company_list', data: { interview_id }, ...quiet })
    return rowsOf(reply?.data).find((invitee) => isOneOf(invitee.status, status))
  },
  async 'dedozoda.job_apply/reject/id/:id'({ id }) {
    const data = { page: 1, status: ApplicationStatus.refused }
    const refused = byId(rowsOf((await get({ url: 'dedozoda.job_apply/company_list', data, ...quiet }))?.data), id)
    // Rebuilds the response that was lost, with the status from the list. A caller that reads
    // `job_apply.status` can go on as if the first answer had arrived.
    return refused && { job_apply: { status: refused.status } }
  },
  'dedozoda.human_resource/company_agent_audit': (sent) =>
    hasStatus(hrAgentStatus, sent.passed ? HrAgentStatus.accepted : HrAgentStatus.refused)(sent),
  'dedozoda.human_resource/company_agent_status': (sent) => hasStatus(hrAgentStatus, sent.status)(sent),
  'dedozoda.temp_worker/company_audit': ({ ids }) =>
    noTempApplicationLeft(
      '1,3',
      ({ id, status }) => ids.includes(whole(text(id))) && isOneOf(status, TempApplicationStatus.waiting),
    ),
  'dedozoda.temp_worker/company_worker_status': ({ ids }) =>
    noTempApplicationLeft(TempApplicationStatus.assigned, ({ temp_worker_id }) => ids.includes(whole(text(temp_worker_id)))),
  async 'dedozoda.job_manage/switch_on/id/:id'({ id }) {
    const job = byId((await get({ url: 'dedozoda.job_manage/index', ...quiet }))?.data.jobs, id)
    // No single target status is expected: whatever is neither off nor refused shows that the step
    // was taken. A job that is missing or has no status gives false.
    return !!job?.status && !isOneOf(job.status, JobStatus.off, JobStatus.refused) && { status: job.status }
  },
  'dedozoda.job_manage/del/id/:id': ({ id }) =>
    isDeleted(get({ url: 'dedozoda.job_manage/index', ...quiet }), ({ jobs }) => jobs, id),
  'dedozoda.attendance_rule/delete_rule': ({ rule_id }) =>
    isDeleted(ask({ url: 'dedozoda.attendance_rule/rules', ...quiet }), ({ rules }) => rules, rule_id),
  /** Special dates are listed by rule. */
  async 'dedozoda.attendance_rule/del_special_date'({ id }) {
    // The step sends just the id of the date and not its rule, so the rules are needed first and
    // then the dates of each one.
    const rules = listOf((await ask({ url: 'dedozoda.attendance_rule/rules', ...quiet }))?.data.rules)
    const datesOf = (rule_id: Id) => ask({ url: 'dedozoda.attendance_rule/special_dates', data: { rule_id }, ...quiet })
    const areGone = await Promise.all(rules.map((rule) => isDeleted(datesOf(rule.id), ({ dates }) => dates, id)))
    // `every` is true for an empty array, so without the length a failed request for the rules
    // would look like a deletion. A list of dates that didn't arrive gives undefined and makes the
    // result false as well.
    return !!rules.length && areGone.every(Boolean)
  },
  'dedozoda.bank_card/card_delete': ({ card_id }) =>
    isDeleted(ask({ url: 'dedozoda.bank_card/card_list', ...quiet }), (cards) => cards, card_id),
  'dedozoda.company_address/del': ({ id }) =>
    isDeleted(get({ url: 'dedozoda.company_address/index', ...quiet }), (places) => places, id),
  'dedozoda.invoice/title_del': ({ id }) =>
    isDeleted(get({ url: 'dedozoda.invoice/title_lists', ...quiet }), ({ list }) => list, id),
  /** Sentences are listed by role. */
  async 'dedozoda.sentence/del_sentence'({ sentence_id }) {
    const known = (await get({ url: 'dedozoda.sentence', data: { scene: '', role_type: '' }, ...quiet }))?.data
    // The reply can have a form without `contexts`. Then there are no roles to go through, and the
    // check ends in false.
    const roles = known && 'contexts' in known ? listOf(known.contexts) : []
    const lists = await Promise.all(roles.map(sentencesIn))
    // With no roles the joined lists would be empty and the sentence would seem deleted, hence the
    // check of the length.
    return !!roles.length && !byId(lists.flat(), sentence_id)
  },
  async 'dedozoda.user/del_module'({ module, id }) {
    const resume = await ownResume()
    // `module` names the part of the resume, such as `skill`, in which the entry is searched.
    // Without a resume the result stays falsy, so a failed request doesn't pass for a deletion.
    const isGone = resume && !byId<{ id?: Id }>(partsOf(resume)[module], id)
    // Takes the place of the lost response. The percentage comes from the resume just loaded, so
    // it already reflects the deletion.
    return isGone && { model: {}, complete_percent: resume.complete_percent }
  },
  'dedozoda.user/cancel_account': () => accountDeletion('pending'),
  'dedozoda.user/withdraw_account_deletion': () => accountDeletion('withdrawn'),
} satisfies { [U in Url<'POST'>]?: StepCheck<U> }
