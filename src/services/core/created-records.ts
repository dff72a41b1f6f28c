/**
 * Finds the record that a request has created. There is one finder for each endpoint that creates something. `send-once.ts` runs
 * them after a lost response. Their own requests show no loading indicator and no errors.
 */
import type {
  Contract,
  Education,
  Gives,
  Id,
  Intention,
  ListedModule,
  Maybe,
  PackageOrder,
  Reply,
  Resume,
  Sentence,
  Skill,
  Takes,
  Url,
  Work,
  WorkDay,
} from '@/api'
import { isOneOf, isSameId, listOf, num, recordOf, rowsOf, text, whole } from '@/api/values'
import { ContractStatus } from '@/records/codes/contracts'
import { EmploymentType } from '@/records/codes/employments'
import { DepositStatus } from '@/records/codes/gigs'
import { LogType, PayStatus, PayType } from '@/records/codes/money'
import { PunchType } from '@/records/codes/work'
import { ask, get, INTERNAL_ERROR } from './request'
import type { stepChecks } from './status-steps'

/** A record that the request may have created, because it holds the same data. */
export interface Match<Given> {
  /** Tells a new record from earlier ones. Without an id there can be only one, which always counts as created by the request. */
  id?: Id
  /** The response data, as far as the record holds them. */
  gives?: Given
}
/**
 * Receives the body of the request and resolves to the candidates for the record it made. An empty
 * list says that the service has answered and holds no such record; a rejection says that this
 * could not be found out. Callers must keep the two apart, or a request could be repeated that has
 * already taken effect.
 */
type Finder<U extends Url<'POST'>> = (sent: Takes<U, 'POST'>) => Promise<Match<Gives<U, 'POST'>>[]>

/** Endpoints that change something, but need neither a finder here nor a check in `status-steps.ts`. */
type Harmless =
  // Idempotent, or refused the second time without harm.
  | 'dedozoda.bank_card/card_set_default'
  | `dedozoda.contract/${'company_sign' | 'sign' | 'submit_employee_vars' | 'update_and_resign'}`
  | `dedozoda.contract/${'update_offline_file' | 'upload_file'}`
  | `dedozoda.employment/${'accept_offer' | 'confirm_personal_info' | 'onboard'}`
  | `dedozoda.enterprise/${'audit' | 'auth_letter'}`
  | 'dedozoda.gig_agreement/agree'
  | `dedozoda.human_resource/${'candidate_edit' | 'company_candidate_status' | 'qualification_submit'}`
  | `dedozoda.insurance/${'gig_confirm_insurance' | 'update_insurance' | 'update_policy_image' | 'upload_policy_mobile'}`
  | `dedozoda.job_manage/${'edit/id/:id' | 'switch_off/id/:id'}`
  | `dedozoda.onboard_agreement/${'agree' | 'sign'}`
  | 'dedozoda.package_order/up_cert'
  | `dedozoda.payroll/${'batch_edit' | 'pay_by_wechat'}`
  | `dedozoda.resign_apply/${'bind_leave_contract' | 'company_initiate'}`
  | `dedozoda.resume/${'add_files' | 'get_contact'}`
  | `${'dedozoda.' | ''}sms/send`
  | `dedozoda.task/${'add_intention' | 'change_task_group' | 'edit/id/:task_id'}`
  | `dedozoda.task/${'start_face_auth' | 'submit_manual_auth' | 'worker_sign_contract'}`
  | 'dedozoda.temp_worker/company_assign'
  | `dedozoda.user/${'login' | 'privacy_setting' | 'profile' | 'quick_resume_save' | 'resume_enterprise_setup'}`
  // Their callers handle a lost response.
  | `dedozoda.chat/${'say' | 'session_delete' | 'setread'}`
  | 'dedozoda.company/set_blacklist_company'
  | `dedozoda.${'company' | 'job' | 'resume' | 'task'}/toggle_fav`
  | 'dedozoda.task/resume_toggle_fav'
  | 'dedozoda.user/register'
  // No endpoint tells whether they have succeeded.
  | 'dedozoda.feedback/feedback'
  | 'dedozoda.gig_dispute/cancel'
  | 'dedozoda.job/inform'
  | 'dedozoda.job_manage/refresh_job'
  | 'dedozoda.train/add_intention'
  | `dedozoda.user/${'app_bind_mobile' | 'mobilelogin' | 'personal_mobilelogin' | 'resetpwd' | 'wxlogin'}`
/**
 * What is left of the POST endpoints once the harmless ones and those with a step check are taken
 * out. `finders` is mapped over this type, so a new POST endpoint does not compile until it gets a
 * finder, gets a check, or is listed in `Harmless`.
 */
type CreatingUrl = Exclude<Url<'POST'>, keyof typeof stepChecks | Harmless>

/**
 * Request options of a lookup: no loading indicator, no toast. Without a response, or after an internal error, it throws, since
 * the records are unknown; a refusal means that there are none.
 */
export const quiet = {
  loading: false,
  timeout: 15_000,
  // After a refusal the lookup goes on without a reply, which is why the finders read
  // `reply?.data` and end with an empty list. Returning false for a lost answer as well would make
  // an unknown outcome look like a record that does not exist.
  fail(reply?: Reply) {
    if (!reply || reply.msg === INTERNAL_ERROR) throw new Error('No answer')
    return false
  },
}
/** The first page: lists begin with the newest record. */
export const firstPage = { page: 1, pagesize: 20 }

/** A filter for records whose fields of these names equal those of the request. */
const like =
  <Name extends string>(sent: { [N in Name]?: unknown }, ...names: Name[]) =>
  (record: { [N in Name]?: unknown }) =>
    names.every((name) => text(record[name]).trim() === text(sent[name]).trim())
/** A match told by its status or time instead of an id: when these change, it counts as new. No match while all are empty. */
const matchByStatus = (...parts: unknown[]) => (parts.some((part) => text(part)) ? [{ id: parts.map(text).join(' ') }] : [])
/**
 * The response of these endpoints carries the whole contract, so the listed record can stand in
 * for it.
 */
const asContract = (contract: Contract) => ({ id: contract.id, gives: { contract } })
/**
 * Contracts whose status is void or beyond are left out, so that a cancelled contract for the same
 * employment is not taken for the new one.
 */
const isLive = ({ status }: Contract) => whole(status) < ContractStatus.void

/**
 * Without an `employment_id` the list is not narrowed to one employment, which suits a renewal,
 * whose finder compares title and start date instead. `firstPage` is spread last, so the data
 * cannot change the page.
 */
async function contractsOf(data: { employment_id?: Id }) {
  const reply = await ask({ url: 'dedozoda.contract/company_list', data: { ...data, ...firstPage }, ...quiet })
  return rowsOf(reply?.data).filter(isLive)
}
/**
 * Package orders and recharges come from the same endpoint, and `order_type` keeps them apart. The
 * callers filter by payment status or proof themselves, since they differ in which orders count.
 */
async function ordersOf(order_type: NonNullable<PackageOrder['order_type']>) {
  const data = { page: 1, state: -1, order_type }
  return rowsOf((await get({ url: 'dedozoda.package_order/lists', data, ...quiet }))?.data)
}
/**
 * Serves both the single and the batch submission. Nothing of the request is compared, so the id
 * alone has to tell a new application from the earlier ones.
 */
async function invoices() {
  const reply = await get({ url: 'dedozoda.invoice/apply_lists', data: firstPage, ...quiet })
  return rowsOf(reply?.data).map((apply) => ({ id: apply.id, gives: { apply } }))
}
/** The clock-in or clock-out of a day, if it has been made. */
const punchOf = (type: number, day?: Maybe<WorkDay>) => {
  // A day that is missing reads as an empty record and so gives no match.
  const { clock_in_time, clock_out_time } = recordOf(day) ?? {}
  // Any type other than `PunchType.in` reads the clock-out time.
  const time = whole(type === PunchType.in ? clock_in_time : clock_out_time)
  // The time itself becomes the id, so a later punch on the same day counts as a new one. A time
  // of zero has to be sorted out here, because `matchByStatus` drops values only when their text
  // is empty.
  return time ? matchByStatus(time) : []
}
/**
 * An item has the fields of its own module only. The intersection lets a single filter name fields
 * of all four.
 */
type ResumePart = Intention & Work & Education & Skill
export const ownResume = async () => recordOf((await get({ url: 'dedozoda.user/my_resume', ...quiet }))?.data.resume)
/**
 * Files the lists of a resume under the module names that `save_module` sends, for instance
 * `works` under `work`, so that `module` can serve as the key.
 */
export const partsOf = ({ job_intention, works, educations, skills }: Resume) => ({
  job_intention,
  work: works,
  education: educations,
  skill: skills,
})
/**
 * The service answers either with an object that holds `list` or with the list itself. The test
 * for `given` must come first, since `in` throws on undefined.
 */
export async function sentencesIn({ scene, role_type }: Takes<'dedozoda.sentence'>) {
  const given = (await get({ url: 'dedozoda.sentence', data: { scene, role_type }, ...quiet }))?.data
  return listOf(given && 'list' in given ? given.list : (given as Sentence[] | undefined))
}
/**
 * Shared by the offer and the onboarding, which both act on the employment of an interview. Id and
 * status are joined: employment 12 with status 1 gives '12 1', and a step to status 2 gives '12
 * 2', which counts as new although the employment is the same. Interviews without an employment
 * give no match.
 */
async function employmentFrom({ interview_id }: { interview_id: Id }) {
  const reply = await ask({ url: 'dedozoda.job_interview/company_list', data: { interview_id }, ...quiet })
  return rowsOf(reply?.data).flatMap(({ employment_id, employment_status }) =>
    whole(employment_id) ? matchByStatus(employment_id, employment_status) : [],
  )
}

export const finders: { [U in CreatingUrl]: Finder<U> } = {
  // The status is part of the id, so an application that changes the status of an existing agent
  // is noticed too.
  async 'dedozoda.agent/apply'() {
    const agent = recordOf((await ask({ url: 'dedozoda.agent/apply_status', ...quiet }))?.data)
    return matchByStatus(agent?.agent_id, agent?.status)
  },
  // Amounts are compared as numbers, so '50.00' in the list equals 50 in the request. The rows are
  // returned as they are: their `id` is what a match needs, and no response data are offered.
  async 'dedozoda.agent/withdraw_apply'({ amount }) {
    const reply = await ask({ url: 'dedozoda.agent/withdraw_list', data: firstPage, ...quiet })
    return listOf(reply?.data.list).filter((withdrawal) => num(withdrawal.amount) === amount)
  },

  async 'dedozoda.attendance/punch'({ type, employment_id }) {
    const reply = await ask({ url: 'dedozoda.attendance/today', data: { employment_id }, ...quiet })
    return punchOf(type, reply?.data.attendance)
  },
  // The answer covers all tasks of today, so the one that was punched is picked first. If it is
  // not among them, `punchOf` gets undefined and finds nothing.
  async 'dedozoda.task_attendance/punch'({ type, task_id }) {
    const reply = await ask({ url: 'dedozoda.task_attendance/today_tasks', ...quiet })
    return punchOf(type, listOf(reply?.data.tasks).find((task) => isSameId(task.task_id, task_id))?.attendance)
  },
  // The type is a word here and is translated to the code that `punchOf` compares with. Earlier
  // days in the list give matches too, which their times tell apart from the new one.
  async 'dedozoda.temp_worker/punch'({ type, temp_worker_id }) {
    const reply = await ask({ url: 'dedozoda.temp_worker/my_attendance_records', data: { temp_worker_id }, ...quiet })
    return listOf(reply?.data.records).flatMap((day) => punchOf(type === 'in' ? PunchType.in : PunchType.out, day))
  },
  async 'dedozoda.temp_worker/makeup_apply'({ temp_worker_id, date, type }) {
    const reply = await ask({ url: 'dedozoda.temp_worker/my_attendance_records', data: { temp_worker_id }, ...quiet })
    // The request writes the day without hyphens, so they are taken out of the record's date
    // before the two are compared.
    const day = listOf(reply?.data.records).find((one) => text(one.date).replaceAll('-', '') === date)
    // The type picks the field, so 'in' reads `makeup_in`. Its status serves as the id, and a day
    // without such an application gives no match.
    return matchByStatus(day?.[`makeup_${type}`]?.status)
  },
  async 'dedozoda.attendance_appeal_apply/apply'(sent) {
    const reply = await ask({ url: 'dedozoda.attendance_appeal_apply/my_list', ...quiet })
    return listOf(reply?.data.list).filter(like(sent, 'type', 'reason'))
  },
  // `like` trims both sides, so a reason typed with a trailing space still equals the stored one.
  // An earlier application with the same dates and reason matches as well and differs by its id.
  async 'dedozoda.leave_apply/apply'(sent) {
    const reply = await ask({ url: 'dedozoda.leave_apply/my_list', ...quiet })
    return listOf(reply?.data.list).filter(like(sent, 'start_date', 'end_date', 'reason'))
  },
  async 'dedozoda.overtime_apply/apply'(sent) {
    const reply = await ask({ url: 'dedozoda.overtime_apply/my_list', ...quiet })
    return listOf(reply?.data.list).filter(like(sent, 'date', 'type', 'reason'))
  },
  async 'dedozoda.attendance_rule/save_rule'(sent) {
    return listOf((await ask({ url: 'dedozoda.attendance_rule/rules', ...quiet }))?.data.rules).filter(like(sent, 'name'))
  },
  // The rule is already fixed by the query, so it is taken out of the data and the date alone is
  // compared.
  async 'dedozoda.attendance_rule/add_special_date'({ rule_id, ...sent }) {
    const reply = await ask({ url: 'dedozoda.attendance_rule/special_dates', data: { rule_id }, ...quiet })
    return listOf(reply?.data.dates).filter(like(sent, 'date'))
  },

  async 'dedozoda.bank_card/card_add'({ card_no }) {
    const reply = await ask({ url: 'dedozoda.bank_card/card_list', ...quiet })
    // Comparing the last four characters also works for a list that masks the rest of the number.
    // The input is trimmed first: '1234 ' would otherwise end in '234 ' and match nothing.
    return listOf(reply?.data).filter((card) => text(card.card_no).slice(-4) === card_no.trim().slice(-4))
  },
  async 'dedozoda.company_address/add_address'(sent) {
    const reply = await get({ url: 'dedozoda.company_address/index', ...quiet })
    const places = listOf(reply?.data).filter(like(sent, 'address_name', 'address', 'house_number'))
    // The endpoint responds with the address itself, so the record is both the source of the id
    // and the response data.
    return places.map((gives) => ({ id: gives.id, gives }))
  },

  'dedozoda.contract/create': async ({ employment_id }) => (await contractsOf({ employment_id })).map(asContract),
  'dedozoda.contract/create_offline': async ({ employment_id }) => (await contractsOf({ employment_id })).map(asContract),
  'dedozoda.contract/renew': async (sent) => (await contractsOf({})).filter(like(sent, 'title', 'start_date')).map(asContract),
  // The service names at most one existing contract for an enrolment, so there is nothing to
  // filter. The response holds just its id.
  async 'dedozoda.contract/gig_create_contract'({ enroll_id }) {
    const reply = await ask({ url: 'dedozoda.contract/check_existing', data: { enroll_id }, ...quiet })
    const contract = recordOf(reply?.data.existing_contract)
    return contract ? [{ id: contract.id, gives: { contract_id: contract.id } }] : []
  },

  'dedozoda.employment/offer': employmentFrom,
  'dedozoda.employment/onboard_from_interview': employmentFrom,
  // The query narrows the list to dispatched employments; among those the person decides.
  async 'dedozoda.employment/dispatch_create'(sent) {
    const data = { ...firstPage, status: -1, keyword: '', type: EmploymentType.dispatched, scope: 'work' } as const
    const reply = await ask({ url: 'dedozoda.employment/company_list', data, ...quiet })
    return rowsOf(reply?.data.list).filter(like(sent, 'user_id'))
  },
  async 'dedozoda.job_interview/create_interview'(sent) {
    const reply = await get({ url: 'dedozoda.job_interview/company_list', data: { page: 1 }, ...quiet })
    const interviews = rowsOf(reply?.data).filter(like(sent, 'user_id'))
    // Several interviews with the same person all match, and their ids tell the new one from the
    // others.
    return interviews.map((interview) => ({ id: interview.id, gives: { interview } }))
  },
  async 'dedozoda.job/apply'({ job_id }) {
    const reply = await get({ url: 'dedozoda.job_apply/apply_list', data: { page: 1 }, ...quiet })
    const applications = listOf(reply?.data).filter((application) => isSameId(application.job_id, job_id))
    // The response data need an id, so an application without one falls back to empty text.
    return applications.map(({ id = '' }) => ({ id, gives: { id } }))
  },
  async 'dedozoda.job_manage/add'(sent) {
    const reply = await get({ url: 'dedozoda.job_manage/index', ...quiet })
    return listOf(reply?.data.jobs)
      .filter(like(sent, 'job_name'))
      .map((job) => ({ id: job.id, gives: { job } }))
  },

  async 'dedozoda.gig_dispute/submit'({ enroll_id }) {
    const reply = await get({ url: 'dedozoda.gig_dispute/detail', data: { enroll_id }, ...quiet })
    return matchByStatus(recordOf(reply?.data.detail)?.id)
  },
  // The response is rebuilt from the list row: the row's `id` becomes `task_id`, and the budgets
  // and the head count are copied for the caller.
  async 'dedozoda.task/add'(sent) {
    const data = { ...firstPage, status: '', category_id: '' }
    const reply = await get({ url: 'dedozoda.task/my_task', data, ...quiet })
    return rowsOf(reply?.data)
      .filter(like(sent, 'name', 'work_start_date'))
      .map(({ id, total_budget, per_person_budget, plan_count }) => ({
        id,
        gives: { task_id: id, total_budget, per_person_budget, plan_count },
      }))
  },
  async 'dedozoda.task/enroll'(sent) {
    const reply = await get({ url: 'dedozoda.task/task_enroll_list', data: firstPage, ...quiet })
    const { username } = sent
    // The row is spread over the name from the request. A row that has a `username` is compared by
    // it; a row without that field takes the sent name, so that `task_id` alone decides.
    return rowsOf(reply?.data).filter((one) => like(sent, 'task_id', 'username')({ username, ...one }))
  },
  // The request calls the person `worker_user_id`, the rows call it `user_id`. The renaming lets
  // `like` compare them under one name.
  async 'dedozoda.task/invite_worker'({ task_id, worker_user_id: user_id }) {
    const reply = await get({ url: 'dedozoda/task/enroll_list', data: { task_id, ...firstPage }, ...quiet })
    return rowsOf(reply?.data).filter(like({ user_id }, 'user_id'))
  },
  async 'dedozoda.task_pay/create_order'({ task_id, method }) {
    const reply = await get({ url: 'dedozoda.task/detail', data: { id: task_id }, ...quiet })
    // An offline payment counts as made once the deposit is under review, any other only when it
    // is paid. With a deposit under review, 'offline' therefore gives a match, while another
    // method gives none.
    const done = method === 'offline' ? DepositStatus.underReview : DepositStatus.paid
    // The deposit is a state of the task and not a record of its own, so the match has no id.
    return isOneOf(recordOf(reply?.data.task)?.deposit_status, done) ? [{ gives: { paid: true } }] : []
  },

  // The status is part of the id, so a repeated application that reuses the agent's record shows
  // up when its status changes.
  async 'dedozoda.human_resource/agent_apply'({ company_id }) {
    const reply = await ask({ url: 'dedozoda.human_resource/agent_status', data: { company_id }, ...quiet })
    const agent = recordOf(reply?.data.agent)
    return matchByStatus(agent?.id, agent?.status)
  },
  async 'dedozoda.human_resource/project_save'(sent) {
    return listOf((await ask({ url: 'dedozoda.human_resource/projects', ...quiet }))?.data.list).filter(like(sent, 'name'))
  },
  async 'dedozoda.human_resource/candidate_add'(sent) {
    const data = { ...firstPage, status: '' } as const
    const reply = await ask({ url: 'dedozoda.human_resource/agent_candidates', data, ...quiet })
    return listOf(reply?.data.list).filter(like(sent, 'project_id', 'name'))
  },
  async 'dedozoda.human_resource/company_candidate_add'(sent) {
    const reply = await ask({ url: 'dedozoda.human_resource/company_candidates', ...quiet })
    return listOf(reply?.data.list).filter(like(sent, 'project_id', 'name'))
  },
  async 'dedozoda.temp_worker/apply'({ company_id }) {
    const reply = await ask({ url: 'dedozoda.temp_worker/my_apply', data: { company_id }, ...quiet })
    const application = recordOf(reply?.data.apply)
    return matchByStatus(application?.id, application?.status)
  },

  // The query limits the list to one employment and nothing else is compared, so earlier policies
  // are returned too and differ by their ids.
  async 'dedozoda.insurance/buy'({ employment_id }) {
    const reply = await ask({ url: 'dedozoda.insurance/company_list', data: { employment_id, ...firstPage }, ...quiet })
    return rowsOf(reply?.data).map((insurance) => ({ id: insurance.id, gives: { insurance } }))
  },
  'dedozoda.invoice/apply_submit': invoices,
  'dedozoda.invoice/apply_batch_submit': invoices,
  async 'dedozoda.invoice/title_save'(sent) {
    return listOf((await get({ url: 'dedozoda.invoice/title_lists', ...quiet }))?.data.list).filter(like(sent, 'name', 'tax_no'))
  },

  /** A retry continues with the same order until the outcome of its payment is known. */
  async 'dedozoda.package/order'({ cert }) {
    // Orders that were called off are left out, since a retry could not go on with them.
    const orders = (await ordersOf('package')).filter((order) => whole(order.pay_status) !== PayStatus.calledOff)
    const mine = orders.filter((order) => text(order.cert) === text(cert))
    // With a `cert`, the proof of payment ties the order to this request, so the match goes
    // without an id and counts as created by it. Without one, orders that have no proof match, and
    // their ids must tell old from new.
    return mine.map(({ id, pay_type }) => ({ id: cert ? undefined : id, gives: { id, pay_type } }))
  },
  async 'dedozoda.pay/pay'({ order_id, pay_type }) {
    const reply = await get({ url: 'dedozoda.package_order/detail', data: { order_id }, ...quiet })
    const order = recordOf(reply?.data)
    // This test comes first because a paid order settles the matter whatever `pay_type` was sent.
    if (isOneOf(order?.pay_status, PayStatus.paid)) return [{ gives: { paid: true } }]
    // A bank transfer follows later: the request only makes the order wait for it.
    return isOneOf(pay_type, PayType.transfer) && order?.pay_method === 'offline' ? matchByStatus(order.pay_method) : []
  },
  // The year only shortens the list; the comparison of the full `settle_period` picks the batch.
  // The response calls the id `batch_id`.
  async 'dedozoda.payroll/generate_batch'(sent) {
    const data = { year: whole(sent.settle_period) }
    const reply = await ask({ url: 'dedozoda.payroll/company_batch_list', data, ...quiet })
    const batches = listOf(reply?.data.list).filter(like(sent, 'settle_period'))
    return batches.map(({ id }) => ({ id, gives: { batch_id: id } }))
  },
  async 'dedozoda.wallet/recharge'({ amount }) {
    // The response claims `paid: true`, so a recharge that is still open must not match, even with
    // the same amount.
    const paid = (await ordersOf('recharge')).filter((order) => whole(order.pay_status) === PayStatus.paid)
    const mine = paid.filter((order) => num(order.pay_price) === amount)
    return mine.map(({ id }) => ({ id, gives: { order_id: id, paid: true } }))
  },
  async 'dedozoda.wallet/recharge_offline'({ offline_proof: cert }) {
    // The uploaded proof identifies the request, so neither an id nor response data are given. It
    // is renamed because orders store it as `cert`.
    return (await ordersOf('recharge')).filter(like({ cert }, 'cert')).map(() => ({}))
  },
  async 'dedozoda.wallet/withdraw_apply'({ amount }) {
    const data = { ...firstPage, type: text(LogType.withdrawal) }
    const entries = rowsOf((await ask({ url: 'dedozoda.wallet/logs', data, ...quiet }))?.data)
    // The sign of the logged amount is ignored, so an entry of -50 matches a withdrawal of 50.
    // Time and balance together form the id: two withdrawals of 50 in the same second still
    // differ, with balances of 150 and 100 for example.
    return entries
      .filter((entry) => Math.abs(num(entry.amount)) === amount)
      .flatMap((entry) => matchByStatus(entry.createtime, entry.balance_after))
  },

  async 'dedozoda.resign_apply/apply'(sent) {
    return listOf((await ask({ url: 'dedozoda.resign_apply/my_list', ...quiet }))?.data.list).filter(like(sent, 'reason'))
  },
  'dedozoda.sentence/add_sentence': async ({ content: name, ...role }) =>
    (await sentencesIn(role)).filter(like({ name }, 'name')),
  // The trainings in this list are identified by the id of the job, so `job_id` is compared under
  // the name `id`.
  async 'dedozoda.train/job_enroll'({ job_id: id }) {
    const reply = await get({ url: 'dedozoda.train/my_train', data: { page: 1 }, ...quiet })
    return rowsOf(reply?.data).filter(like({ id }, 'id'))
  },
  // The first two fields select the comments of one relation, and the text then picks the one that
  // was sent.
  async 'dedozoda.unified_comment/add_comment'({ source_type, relation_id, ...sent }) {
    const data = { source_type, relation_id }
    const reply = await ask({ url: 'dedozoda.unified_comment/relation_comments', data, ...quiet })
    const reviews = listOf(reply?.data.list).filter(like(sent, 'content'))
    return reviews.map((comment) => ({ id: comment.id, gives: { comment } }))
  },
  async 'dedozoda.user/save_module'(sent) {
    const resume = await ownResume()
    // A module without a list in the resume, or a resume that was refused, leaves no items to
    // compare.
    const items: readonly ResumePart[] = listOf(resume && partsOf(resume)[sent.module as ListedModule])
    // Fields that are missing on both sides count as equal. For a skill with `skill_name`
    // 'Welding' the other four are absent in the request and in the record, so the name alone
    // decides.
    const mine = items.filter(
      like(sent as ResumePart, 'skill_name', 'school_name', 'company_name', 'job_title', 'fav_category_id'),
    )
    // The percentage belongs to the whole resume, so it comes from there and not from the item.
    return mine.map((model) => ({ id: model.id, gives: { model, complete_percent: resume?.complete_percent } }))
  },
  // The activity carries the user's own sign-up. Its status is the id, so a sign-up whose status
  // has changed counts as new, and no sign-up gives no match.
  async 'dedozoda.volunteer/signup'({ activity_id: id }) {
    const reply = await get({ url: 'dedozoda.volunteer/detail', data: { id }, ...quiet })
    return matchByStatus(recordOf(recordOf(reply?.data)?.my_signup)?.status)
  },
}
