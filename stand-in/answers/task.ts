/*
 * Answers the requests around gig tasks: browsing open tasks and workers, publishing and running a
 * task as its employer, and enrolling, signing and finishing as a worker. Tasks, enrolments and
 * profiles live in the modules under `records/`; the handlers check the caller, pick the record
 * and shape the answer. An enrolment joins the two sides: the employer reaches it through its
 * task, the worker through its `worker` field. Publishing, inviting and asking for a worker's
 * number also require `isVerified`. Enrolment lists and the detail merge `shownEnrolment` with
 * `workerInfo`, so both sides read the same fields.
 */
import type { GigQuery } from '../../src/api/index.ts'
import { AuditStatus, Group, RealNameStatus } from '../../src/records/codes/accounts.ts'
import { ContractStatus } from '../../src/records/codes/contracts.ts'
import { DepositStatus, EnrollStatus, SealStatus } from '../../src/records/codes/gigs.ts'
import { accounts, checkCode, personWith, type Account } from '../records/accounts.ts'
import { companies, companyOf } from '../records/companies.ts'
import { shownContract } from '../records/contracts.ts'
import * as progress from '../records/gig-progress.ts'
import { gigWorkerOf, gigWorkers, numberOf, saveGigWorker, shownGigWorker } from '../records/gig-workers.ts'
import { areaNamed } from '../records/dictionaries.ts'
import { statuses, statusOf, types } from '../records/insurances.ts'
import { matchesFilter } from '../records/lists.ts'
import { favouritesOf, isFavourite, toggleFavourite } from '../records/marks.ts'
import * as record from '../records/tasks.ts'
import { genderIn } from '../records/numbers.ts'
import { beginRealName, realNameOf } from '../records/real-names.ts'
import { numberFor } from '../records/recruitment.ts'
import { reviewsAbout } from '../records/reviews.ts'
import { shownUser } from '../records/talks.ts'
import { datetimeText } from '../records/clock.ts'
import { resumeOf } from '../records/resumes.ts'
import { cancelTask } from '../records/task-orders.ts'
import { shownDay, summaryOf } from '../records/work-days.ts'
import { signingPage } from '../outside/esign.ts'
import { Refusal } from '../refusal.ts'
import { answer, find, page, type Caller } from '../service.ts'
import { shownReview } from './unified_comment.ts'

const { answerInvitation, answerOffer, enrolments, enrolmentsOf, shownTask, tasks } = record

/** Whether the person is verified, or the company certified. Needed for publishing tasks and contacting workers. */
const isVerified = (account?: Account) =>
  !!account &&
  (account.group_id === Group.company
    ? companyOf(account).audit_status === AuditStatus.certified
    : realNameOf(account).status === RealNameStatus.verified)

/** The task as workers see it: always with the total price, even if the employer has set one per person. */
function shownToWorker(task: record.Task) {
  const shown = shownTask(task)
  return { ...shown, main_amount_text: `¥${shown.total_after_fee} (总金额)` }
}

/**
 * Query values arrive as text, so the keys of the query type are kept but their values are
 * optional strings.
 */
type Asked = { [Key in keyof GigQuery]?: string }
/**
 * Without a search text everything matches. Otherwise one text that contains it is enough; upper
 * and lower case differ.
 */
const matchesText = (q: string | undefined, ...texts: (string | undefined)[]) => !q || texts.some((text) => text?.includes(q))

// `page` is renamed to `number` because it would otherwise hide the imported `page` function that
// is called at the end.
answer('GET open', 'dedozoda.task/index', ({ page: number, pagesize, ...query }, { cityid }) => {
  const asked: Asked = query
  // A task has to pass all conditions; without a `cityid` those of all cities remain. `filter`
  // makes a new array, so the sorting below doesn't reorder the shared `tasks`.
  const found = tasks.filter(
    (task) =>
      record.isOpen(task) &&
      (!cityid || task.city_id === cityid) &&
      matchesFilter(asked.gender, task.gender) &&
      matchesFilter(asked.is_bargaining, task.is_bargaining) &&
      matchesFilter(asked.district_id, task.district_id) &&
      matchesFilter(asked.category_id, ...task.category_ids) &&
      matchesText(asked.q, task.name, task.requirement),
  )
  // The position is longitude first: '113.5,22.3' gives `lng` 113.5 and `lat` 22.3. Without one,
  // the empty text becomes 0 and the missing second part defaults to 0.
  const [lng = 0, lat = 0] = (asked.pos ?? '').split(',').map(Number)
  // The result is in degrees, not metres; it only serves to order the tasks.
  const away = ({ gps_lat, gps_lng }: record.Task) => Math.hypot(gps_lat - lat, gps_lng - lng)
  // Sorting by distance needs a position. Without it, and for any other value than 'new', the most
  // viewed tasks come first.
  if (asked.sort === 'distance' && asked.pos) found.sort((a, b) => away(a) - away(b))
  else if (asked.sort === 'new') found.sort((a, b) => b.createtime - a.createtime)
  else found.sort((a, b) => b.view_num - a.view_num)
  return page(found.map(shownToWorker), { page: number, pagesize })
})
answer('GET open', 'dedozoda.task/resume', ({ page: number, pagesize, ...query }, { cityid }) => {
  const asked: Asked = query
  // The city is derived from the preferred district by dropping the last digit: district 1234
  // counts for city 123. The search text is also compared with the name of the worker's category.
  const found = gigWorkers.filter(
    (worker) =>
      (!cityid || Math.floor(Number(worker.fav_district_id) / 10) === cityid) &&
      matchesFilter(asked.gender, worker.gender) &&
      matchesFilter(asked.district_id, worker.fav_district_id) &&
      matchesFilter(asked.category_id, worker.category_id) &&
      matchesText(asked.q, worker.username, worker.summary, shownGigWorker(worker).category?.name ?? ''),
  )
  // Later entries of `gigWorkers` come first. Reversing in place is fine here, as `filter` has
  // made a new array.
  if (asked.sort === 'new') found.reverse()
  return page(found.map(shownGigWorker), { page: number, pagesize })
})
// Success returns no data; what matters is whether one of the refusals is thrown. The second one
// carries a 3, which sets it apart from a missing verification.
answer('POST', 'dedozoda.task/change_task_group', (_, { me }) => {
  if (!isVerified(me)) throw new Refusal(me.group_id === Group.company ? '请先完成企业认证' : '请先完成实名认证')
  if (!record.tasksOf(me).length) throw new Refusal('您还没有发布过零工任务，是否现在发布？', 3)
})

answer('GET open', 'dedozoda.task/detail', ({ id }, { me }) => {
  const task = find(tasks, id)
  // Each request counts as a view, even the employer's own, and the default order of the task list
  // depends on this number.
  task.view_num++
  return {
    task: shownToWorker(task),
    is_fav: isFavourite(me, task),
    is_apply: record.hasEnrolled(me, task),
  }
})
answer('POST', 'dedozoda.task/toggle_fav', ({ task_id }, { me }) => ({ is_fav: toggleFavourite(me, find(tasks, task_id)) }))

/**
 * Reviews from other kinds of employment are left out. Only `origin` is needed of the caller, so a
 * handler can pass just that.
 */
const reviewsOf = (about: Account, caller: Pick<Caller, 'origin'>) =>
  reviewsAbout(about)
    .filter(({ employment_type }) => employment_type === 'gig')
    .map(shownReview(caller))
answer('GET open', 'dedozoda.task/employer_profile', ({ task_id }, caller) => {
  const { employer } = find(tasks, task_id)
  const { display_name, avatar } = shownUser(employer)
  // An employer counts as a company if an entry in `companies` has them as its owner. Without one,
  // they are shown as a private employer and the address stays undefined.
  const company = companies.find(({ owner }) => owner === employer)
  return {
    employer: { name: display_name, avatar, type_text: company ? '企业雇主' : '个人雇主', address: company?.info.address },
    comments: reviewsOf(employer, caller),
    tasks: record.tasksOf(employer).filter(record.isOpen).map(shownTask),
  }
})

answer('GET open', 'dedozoda.task/resume_detail', ({ id }, { me, origin }) => {
  const worker = find(gigWorkers, id)
  // `task_status` is 1 or 0 and tells whether the viewer, not the worker, is verified; without an
  // account it is 0.
  return {
    resume: shownGigWorker(worker),
    is_fav: isFavourite(me, worker),
    task_status: Number(isVerified(me)),
    comments: reviewsOf(worker.owner, { origin }),
  }
})
answer('POST', 'dedozoda.task/resume_toggle_fav', ({ id }, { me }) => ({ is_fav: toggleFavourite(me, find(gigWorkers, id)) }))
answer('ASK', 'dedozoda.task/resume_contact', ({ id }, { me }) => {
  // This comes before the lookup, so an unverified caller gets the same refusal whatever the id
  // is.
  if (!isVerified(me)) throw new Refusal('认证未通过')
  return { mobile: numberOf(find(gigWorkers, id)) }
})
answer('ASK', 'dedozoda.task/hireable_tasks', (_, { me }) => record.tasksOf(me).filter(record.isOpen).map(shownTask))
answer('POST', 'dedozoda.task/invite_worker', ({ task_id, worker_user_id }, { me }) => {
  if (!isVerified(me)) throw new Refusal('认证未通过')
  // The condition limits the search to the caller's own tasks, so nobody can invite workers to the
  // task of another employer.
  const task = find(tasks, task_id, ({ employer }) => employer === me)
  // Only accounts of the person group can be invited, not companies.
  record.inviteWorker(
    task,
    find(accounts, worker_user_id, ({ group_id }) => group_id === Group.person),
  )
})

answer('GET, ASK', 'dedozoda.task/my_intention', (_, { me }) => {
  // Without a profile, `owner` is undefined and the answer is empty. Otherwise the owner's account
  // is taken out and only its id is returned, so that the account's other data isn't sent.
  const { owner, ...own } = gigWorkerOf(me) ?? {}
  return owner ? { ...own, user_id: owner.id, has_intention: true } : {}
})
answer('POST', 'dedozoda.task/add_intention', (form, { me, setMessage }) => {
  // Form values arrive as text, but these two are saved as numbers.
  saveGigWorker(me, { ...form, gender: Number(form.gender), is_train: Number(form.is_train) })
  setMessage('保存成功')
})
// `code` and `type` are split off from the form: the code is only for the check below and doesn't
// get into the enrolment, while `type` is added again at the end.
answer('POST', 'dedozoda.task/enroll', ({ task_id, code, type, ...form }, { me }) => {
  if (me.group_id === Group.company) throw new Refusal('企业身份不可报名')
  // Both checks look at the caller, even when the enrolment is for somebody else.
  if (!gigWorkerOf(me)) throw new Refusal('请先完善零工求职意向')
  const task = find(tasks, task_id)
  // The code has to be checked before `personWith` picks the account, since the enrolment is then
  // made in the name of that number's owner. Callers who enrol themselves need no code.
  if (type === 'other') checkCode(form.mobile, code)
  // The owner of the phone number is the worker, who signs, clocks in and is paid.
  const worker = type === 'other' ? personWith(form.mobile, form.username) : me
  // The order matters: the form replaces the empty address and idcard if it has its own, and
  // `type` comes last.
  record.enrol(worker, task, { address: '', idcard: '', ...form, type })
})

/**
 * Missing or unreadable input counts as 0, because `Number` then gives 0 or NaN and both are
 * falsy.
 */
const number = (value: unknown) => Number(value) || 0
/**
 * Converts the texts of a form for both adding and editing. Only the fields listed here get
 * through, and the cast at the end hides a forgotten one from the compiler, so a new field of
 * `TaskForm` has to be added to one of the lists.
 */
function read(form: { [Key in keyof record.TaskForm]: unknown }): record.TaskForm {
  const numbers = ['plan_count', 'price_mode', 'is_bargaining', 'province_id', 'city_id', 'district_id', 'gender'] as const
  const places = ['gps_lat', 'gps_lng', 'gps_range'] as const
  const texts = ['name', 'total_budget', 'address', 'requirement', 'gps_address'] as const
  const times = ['work_start_date', 'work_end_date', 'work_start_time', 'work_end_time', 'checkin_time'] as const
  // '3,5' becomes [3, 5]. An empty field splits into one empty text, which has to be filtered out
  // below, or it would turn into category 0.
  const ids = String(form.category_ids || '').split(',')
  // The budget per person gets two decimals, so '12.5' becomes '12.50' and a missing one '0.00',
  // while the total budget stays as it was entered.
  return {
    ...Object.fromEntries([...numbers, ...places].map((key) => [key, number(form[key])])),
    ...Object.fromEntries([...texts, ...times].map((key) => [key, String(form[key] ?? '')])),
    per_person_budget: number(form.per_person_budget).toFixed(2),
    category_ids: ids.filter(Boolean).map(Number),
  } as record.TaskForm
}
/**
 * The employer's actions on a task look it up here, so that they reach only tasks of the caller.
 */
const ownTask = (id: string, me: Account) => find(tasks, id, ({ employer }) => employer === me)
// A company gets its audit status as it is, a person just 1 or 0.
answer('GET', 'dedozoda.task/add', (_, { me }) =>
  me.group_id === Group.company ? { audit_status: companyOf(me).audit_status } : { auth_status: Number(isVerified(me)) },
)
answer('POST', 'dedozoda.task/add', (form, { me }) => {
  if (!isVerified(me)) throw new Refusal(me.group_id === Group.company ? '请先完成企业认证并审核通过' : '请先完成实名认证')
  // `read` doesn't take over this id, so it has to be checked on the form itself.
  if (!Number(form.gig_agreement_sign_id)) throw new Refusal('请先阅读并同意雇主免责协议')
  // The amounts come from the created task and not from the form, so the answer shows what was
  // recorded.
  const { id, total_budget, per_person_budget, plan_count } = record.addTask(me, read(form))
  return { task_id: id, total_budget, per_person_budget, plan_count }
})
answer('GET', 'dedozoda.task/edit/id/:id', ({ id }, { me }) => shownTask(ownTask(id, me)))
answer('POST', 'dedozoda.task/edit/id/:task_id', ({ task_id, ...form }, { me, setMessage }) => {
  const task = ownTask(task_id, me)
  record.editTask(task, read(form))
  // Asked only after the change, so that the message fits the edited task: it either still has to
  // be paid or waits for approval.
  setMessage(record.depositOf(task) === DepositStatus.unpaid ? '修改成功，请完成预付款' : '修改成功，请等待审核')
  return shownTask(task)
})
answer('POST', 'dedozoda.task/del/id/:id', ({ id }, { me }) => record.deleteTask(ownTask(id, me)))

answer('GET, ASK', 'dedozoda.task/get_auth_info', (_, { me }) => {
  const { status, stage, form, time, refuse_reason } = realNameOf(me)
  // Without a form there are no personal details to show, only the status.
  if (!form) return { status }
  // The record and this endpoint name three fields differently; the others pass through unchanged.
  const { username: realname, idcard: id_card, mobile: phone, ...rest } = form
  // The gender in the résumé goes first; if it is unset, the one in the idcard number is used.
  const gender = resumeOf(me).personal.gender || genderIn(id_card)
  const auth_time = datetimeText(time)
  return { status, auth_status: stage, info: { realname, id_card, phone, gender, ...rest, auth_time, refuse_reason } }
})
answer('POST', 'dedozoda.task/start_face_auth', (form, { me, origin }) => {
  // The same flow id goes into the address of the page and into the answer.
  const { flow } = beginRealName(me, form, 'INIT')
  return { auth_url: `${origin}/esign/face?flow=${flow}`, flow_id: flow }
})
answer('ASK', 'dedozoda.task/face_auth_status', (_, { me }) => {
  const { stage, status } = realNameOf(me)
  return { auth_status: stage, status }
})
answer('POST', 'dedozoda.task/submit_manual_auth', (form, { me }) => {
  // Checked before `beginRealName`, so that a request without both photos doesn't start a
  // verification.
  if (!form.id_card_front || !form.id_card_back) throw new Refusal('请上传身份证正反面照片')
  beginRealName(me, form, 'MANUAL')
})

/* An employer's own tasks */
const groups: Record<string, string[]> = {
  ing: ['招募中', '待到岗', '到岗中', '进行中', '待确认完工'],
  auth: ['待支付', '待审核', '未通过'],
  done: ['已完成', '已取消'],
}
answer('GET', 'dedozoda.task/my_task', ({ status, category_id, ...query }, { me }) => {
  // `status` names a group, so 'done' stands for finished and cancelled tasks. A missing or
  // unknown name gives undefined, and then the tasks of all stages are listed.
  const wanted = groups[status ?? '']
  const found = record
    .tasksOf(me)
    .filter((task) => (!wanted || wanted.includes(record.lifecycleOf(task))) && matchesFilter(category_id, ...task.category_ids))
  return page(found.map(shownTask), query)
})
answer('POST', 'dedozoda.task/cancel_task', ({ task_id }, { me }) => cancelTask(ownTask(task_id, me)))
// Covers the whole task, whereas `confirm_arrival_single` below records the arrival of one worker.
answer('POST', 'dedozoda.task/confirm_arrival', ({ task_id }, { me }) => progress.arriveAll(ownTask(task_id, me)))
answer('POST', 'dedozoda.task/start_task', ({ task_id }, { me }) => progress.startTask(ownTask(task_id, me)))
answer('POST', 'dedozoda.task/finish_task', ({ task_id }, { me }) => record.finishTask(ownTask(task_id, me)))

/* The workers in an employer's tasks */
const enrolmentInOwnTask = (id: string, me: Account) => find(enrolments, id, ({ task }) => task.employer === me)
// Every action other than 'hire' is a refusal. Hiring only makes an offer, which the worker
// answers through `confirm_hire` or `reject_hire`.
answer('POST', 'dedozoda.task/handle_enroll', ({ enroll_id, action }, { me }) =>
  (action === 'hire' ? record.offerHire : record.refuseEnrolment)(enrolmentInOwnTask(enroll_id, me)),
)
answer('POST', 'dedozoda.task/confirm_arrival_single', ({ enroll_id }, { me }) =>
  record.arrive(enrolmentInOwnTask(enroll_id, me)),
)

/* A worker's own enrolments */
const shownGroups: Record<string, number[]> = {
  working: [EnrollStatus.working, EnrollStatus.arrived],
  done: [EnrollStatus.finishing, EnrollStatus.done],
  settled: [EnrollStatus.paid, EnrollStatus.disputed],
  pending: [EnrollStatus.requested, EnrollStatus.invitationAccepted, EnrollStatus.offerAccepted, EnrollStatus.offered],
  cancelled: [EnrollStatus.cancelled, EnrollStatus.refused],
}
answer('GET', 'dedozoda.task/task_enroll_list', ({ status_group, ...query }, { me }) => {
  // As in `my_task`, an unknown or missing group means no restriction: 'settled' gives paid and
  // disputed enrolments, no group gives them all.
  const wanted = shownGroups[status_group ?? '']
  return page(
    enrolmentsOf(me)
      .filter(({ status }) => !wanted || wanted.includes(status))
      .map((enrolment) => ({ ...progress.shownEnrolment(enrolment), ...workerInfo(enrolment) })),
    query,
  )
})
/**
 * The worker's counterpart of `enrolmentInOwnTask`: it finds only enrolments in which the caller
 * is the worker.
 */
export const ownEnrolment = (id: string, me: Account) => find(enrolments, id, ({ worker }) => worker === me)
// Every action other than 'accept' declines the invitation.
answer('POST', 'dedozoda.task/respond_invite', ({ enroll_id, action }, { me }) =>
  answerInvitation(ownEnrolment(enroll_id, me), action === 'accept'),
)
answer('POST', 'dedozoda.task/confirm_hire', ({ enroll_id }, { me }) => answerOffer(ownEnrolment(enroll_id, me), true))
answer('POST', 'dedozoda.task/reject_hire', ({ enroll_id }, { me }) => answerOffer(ownEnrolment(enroll_id, me), false))
answer('POST', 'dedozoda.task/apply_finish', ({ enroll_id }, { me }) => record.askToFinish(ownEnrolment(enroll_id, me)))
answer('POST', 'dedozoda.task/worker_sign_contract', ({ enroll_id }, { me, origin }) => {
  // The contract's state decides the answer. With no contract, or one that the company hasn't
  // signed, the result is empty; once the company has signed, the worker gets the signing page.
  const contract = progress.contractFor(ownEnrolment(enroll_id, me))
  if (contract?.status === ContractStatus.signedByEmployee) throw new Refusal('您已签署合同，请等待雇主签署')
  // A contract in force can still lack the platform's seal, so that is checked separately.
  if (contract?.status === ContractStatus.inForce)
    return progress.isSealed(contract) ? { signed: true } : { wait_platform_sign: true }
  // The employer signs first.
  if (contract?.status !== ContractStatus.signedByCompany) return {}
  return { contract_id: contract.id, sign_url: origin + signingPage(contract, 'employee') }
})

/** For the worker and the employer. */
answer('GET', 'dedozoda.task/enroll_detail', ({ enroll_id }, { me }) => {
  // Either side may read the enrolment: its worker or the employer of its task.
  const enrolment = find(enrolments, enroll_id, ({ worker, task }) => worker === me || task.employer === me)
  const { task, memo, days } = enrolment
  const [contract, policy] = [progress.contractFor(enrolment), progress.policyFor(enrolment)]
  const { display_name } = shownUser(task.employer)
  // The summary covers all days, but only the first seven are listed. The memo of an invitation is
  // left blank. A missing contract or policy becomes null, since JSON would drop an undefined
  // field altogether.
  return {
    enroll: { ...progress.shownEnrolment(enrolment), ...workerInfo(enrolment) },
    summary: summaryOf(days, task),
    records: days.slice(0, 7).map((day) => shownDay(day, task)),
    preview_amount: progress.previewOf(enrolment),
    memo_display: record.isInvitation(enrolment) ? '' : memo,
    employer_info: { name: display_name, mobile: task.employer.mobile, address: task.address },
    contract_info:
      (contract && {
        ...shownContract(contract),
        platform_sign_status: progress.isSealed(contract) ? SealStatus.sealed : SealStatus.none,
        sign_time: contract.sign_time ? datetimeText(contract.sign_time) : '',
      }) ??
      null,
    insurance_info:
      (policy && {
        type_text: types[policy.type],
        policy_no: policy.policy_no,
        policy_image: policy.policy_images[0],
        status: statusOf(policy),
        status_text: statuses[statusOf(policy)],
        start_date: policy.start_date,
        end_date: policy.end_date,
      }) ??
      null,
  }
})

/**
 * Handlers further up use this constant too, which works because they run only after the whole
 * module has been loaded.
 */
const workerInfo = (enrolment: record.Enrolment) => {
  const { worker, applicant, hire_time } = enrolment
  // An enrolment without applicant data counts as made by the worker, with the number that
  // `numberFor` gives. Its second argument tells whether the worker has been hired, which is the
  // case once `hire_time` is above 0.
  const { type = 'self', mobile = numberFor(resumeOf(worker), hire_time > 0), experience } = applicant ?? {}
  const username = record.workerNameIn(enrolment)
  // `nickname` has to follow the spread, so that the name used in the enrolment replaces the one
  // of the account.
  return { type, mobile, experience, username, user: { ...shownUser(worker), nickname: username } }
}
const enrolled = ({ task_id, ...query }: { task_id: string; page?: string; pagesize?: string }, { me }: Caller) => {
  const shown = record.enrolmentsIn(ownTask(task_id, me)).map((enrolment) => {
    // A worker may have no gig profile; `intention` is then undefined and the enrolment is listed
    // all the same.
    const profile = gigWorkerOf(enrolment.worker)
    const intention = profile && { ...shownGigWorker(profile), district: areaNamed(profile.fav_district_id) }
    return { ...progress.shownEnrolment(enrolment), ...workerInfo(enrolment), intention }
  })
  return page(shown, query)
}
// This address has a slash where the others in this module have a dot, and it is requested in that
// form.
answer('GET', 'dedozoda/task/enroll_list', enrolled)

answer('ASK', 'dedozoda.task/get_enroll_info', ({ enroll_id }, { me }) => {
  const enrolment = enrolmentInOwnTask(enroll_id, me)
  const { task, worker } = enrolment
  // The dates are derived from the task, so they don't depend on which of its workers is asked
  // about.
  const { start_date, end_date } = record.termFrom(task)
  return {
    work_start_date: start_date,
    work_end_date: end_date,
    worker_name: record.workerNameIn(enrolment),
    worker_avatar: worker.avatar,
    task_name: task.name,
  }
})

// Tasks and workers share the same functions for favourites; the list passed in decides which kind
// is returned.
answer('GET', 'dedozoda.task/fav_list', (query, { me }) => page(favouritesOf(me, tasks).map(shownToWorker), query))
answer('GET', 'dedozoda.task/resume_fav_list', (query, { me }) => page(favouritesOf(me, gigWorkers).map(shownGigWorker), query))
