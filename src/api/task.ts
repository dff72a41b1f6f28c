import type { Named, Page } from './common'
import type { Review } from './unified_comment'
import type { Id, Maybe, Numeric, Switch } from './values'

/** A person's real-name verification. */
export interface AuthInfo {
  /** A `RealNameStatus`. */
  status?: Numeric
  /** "MANUAL" while people look at it; anything else while a face check is not finished. */
  auth_status?: string
  info?: {
    realname?: string
    id_card?: string
    phone?: string
    mobile?: string
    gender?: Numeric
    address?: string
    province_id?: Id
    city_id?: Id
    district_id?: Id
    /** As printed on the ID card. */
    hukou_address?: string
    auth_time?: string
    id_card_front?: string
    id_card_back?: string
    refuse_reason?: string
    auth_status?: string
  } | null
}

export interface AuthForm {
  username: string
  mobile: string
  idcard: string
  address: string
  hukou_address: string
  id_card_front: string
  id_card_back: string
}

/** What a worker gets; which of them is filled depends on how the task was priced. */
export interface WorkerAmounts {
  worker_per_person?: Numeric
  worker_price?: Numeric
  worker_budget?: Numeric
  per_person_budget?: Numeric
  budget?: Numeric
}

/** Work by the day. */
export interface Task extends WorkerAmounts {
  id: Id
  name?: string
  /** Older records have it in place of the name. */
  title?: string
  category?: Named[]
  category_ids?: Id[] | string
  /** How many are looked for, taken on, and still missing. */
  plan_count?: Numeric
  enroll_num?: Numeric
  remain_count?: Numeric
  gender_text?: string
  address?: string
  work_address?: string
  district_id?: Id
  work_district_id?: Id
  work_start_date?: string
  work_end_date?: string
  /** `08:30` */
  work_start_time?: string
  work_end_time?: string
  requirement?: string
  gps_lat?: Numeric
  gps_lng?: Numeric
  gps_address?: string
  /** The amounts in words, where the service has them. */
  main_amount_text?: string
  worker_price_text?: string
  total_budget?: Numeric
  total_after_fee?: Numeric
  service_fee_total?: Numeric
  /** A `PriceMode`. */
  price_mode?: Numeric
  price_mode_text?: string
  /** A `TaskStatus`: how its employer follows it. */
  task_status?: Numeric
  lifecycle_status?: string
  /** A `DepositStatus`. */
  deposit_status?: Numeric
  audit_status?: string
  refuse_reason?: string
  refund_amount?: Numeric
  original_budget?: Numeric
  signup_num?: Numeric
  view_num?: Numeric
  gps_range?: Numeric
  user_id?: Id
  user?: { id?: Id; avatar?: string; nickname?: string } | null
  company?: { company_name?: string } | null
  auth?: { username?: string; mobile?: string } | null
}

/** A task as its employer writes it. */
export interface TaskDraft {
  /** Missing while it is new. */
  id?: Id
  name: string
  category_ids: Id[]
  /** Of each worker; derived. */
  budget: string
  /** 1 negotiable, 2 fixed */
  is_bargaining: number
  plan_count: string
  price_mode: number
  total_budget: string
  per_person_budget: string
  province_id: Id
  city_id: Id
  district_id: Id
  address: string
  /** 0 any, 1 men, 2 women */
  gender: number
  work_start_date: string
  work_end_date: string
  work_start_time: string
  work_end_time: string
  checkin_time: string
  requirement: string
  /** Where workers clock in; 0 and 0 for nowhere in particular. */
  gps_lat: number
  gps_lng: number
  /** Metres around it. */
  gps_range: string
  gps_address: string
  /** That the employer's agreement was accepted; of new tasks. */
  gig_agreement_confirmed?: 1
  gig_agreement_sign_id?: Id
}

/** What the hall is searched for. */
export interface GigQuery {
  q?: string
  gender?: Id
  /** 1 negotiable, 2 fixed */
  is_bargaining?: Id
  category_id?: Id
  district_id?: Id
  sort?: string
  order?: 'desc'
  /** The longitude, a comma and the latitude of the person. */
  pos?: string
}

/** Who enrols, or whom the person enrols. */
export interface EnrollForm {
  username: string
  mobile: string
  type: 'self' | 'other'
  task_id: Id
  /** For others: the code that was sent to them, and what they have done before. */
  code: string
  experience: string
  idcard?: string
  address?: string
}

/** A worker's place in a task, from the application or the invitation to the payment. */
export interface Enroll {
  id: Id
  task_id: Id
  /** An `EnrollStatus`. */
  status?: Numeric
  status_text?: string
  /** Begins with `[invite]` where the company has asked first. */
  memo?: string
  createtime?: Numeric
  /** Offered the work, arrived, finished it, was paid; 0 or nothing until then. */
  hire_time?: Numeric
  check_in_time?: Numeric
  complete_time?: Numeric
  settle_time?: Numeric
  total_hours?: Numeric
  total_days?: Numeric
  /** What the worker has got, and what that was for the employer. */
  settle_amount?: Numeric
  employer_paid_amount?: Numeric
  /** A `SettleStatus`. */
  settle_status?: Numeric
  settle_status_text?: string
  /** none, pending, user_signed, company_signed, pending_platform_sign or both_signed */
  contract_status?: string
  /** What an arrived worker waits for; anything unknown means the employer. */
  contract_progress?: string
  insurance_confirmed?: Switch
  insurance_confirmed_text?: string
  /** In force: work can begin. */
  insurance_active?: Switch
  user_id?: Id
  company_id?: Id
  /** Missing once the task was deleted. */
  task?: Task | null
  /** Who comes, which may be another than the account that has enrolled them. */
  type?: 'self' | 'other'
  username?: string
  mobile?: string
  experience?: string
  user?: { id?: Id; avatar?: string; nickname?: string } | null
  intention?: GigWorker | null
}

/** Attended days in figures. */
export interface WorkSummary {
  total_days?: Numeric
  total_hours?: Numeric
  late_times?: Numeric
  early_times?: Numeric
}
/** A day as it was clocked in and out. */
export interface WorkDay {
  /** `20261102` */
  date?: string
  clock_in_time?: Numeric
  clock_out_time?: Numeric
  /** `08:25` */
  clock_in?: string
  clock_out?: string
  /** A `DayStatus`. */
  status?: Numeric
  status_text?: string
  work_hours?: Numeric
}
export interface GigContract {
  id?: Id
  title?: string
  /** A `ContractStatus`. */
  status?: Numeric
  status_text?: string
  /** A `SealStatus`. */
  platform_sign_status?: Numeric
  sign_time?: string
  start_date?: string
  end_date?: string
}
export interface GigPolicy {
  type_text?: string
  /** A `PolicyStatus`. */
  status?: Numeric
  status_text?: string
  policy_no?: string
  start_date?: string
  end_date?: string
  policy_image_url?: string
  policy_image?: string
}
/** One place in a task, for its worker and its employer. */
export interface EnrollDetail {
  enroll?: Maybe<Enroll>
  summary?: WorkSummary | null
  records?: WorkDay[]
  /** What the hours so far would come to. */
  preview_amount?: Numeric
  memo_display?: string
  employer_info?: { name?: string; mobile?: string; address?: string } | null
  contract_info?: Maybe<GigContract>
  insurance_info?: Maybe<GigPolicy>
}

/** What somebody who looks for work by the day says of it. */
export interface GigProfile {
  username: string
  /** 1 a man, 2 a woman, 0 not said */
  gender: number
  mobile: string
  idcard: string
  /** At home. */
  province_id: Id
  city_id: Id
  district_id: Id
  address: string
  /** Where the work should be. */
  fav_district_id: Id
  category_id: Id
  fav_salary: string
  education_id: Id
  properties_id: Id
  /** Would like a training: 1 yes, 2 no */
  is_train: number
  work_experience_id: Id
  summary: string
}
/** Nothing of it, or nearly, where there is none yet. */
export type OwnGigProfile = Partial<Record<keyof GigProfile, string | number>> & {
  id?: Id
  user_id?: Id
  has_intention?: Switch
}

/** Somebody who does work by the day, as employers see them. */
export interface GigWorker {
  id: Id
  user_id?: Id
  username?: string
  gender_text?: string
  mobile?: string
  mobile_masked?: string
  summary?: string
  user?: { id?: Id; avatar?: string; logintime_text?: string } | null
  work_experience?: Named | null
  education?: Named | null
  fav_district?: Named | null
  category?: Named | null
  fav_salary?: Numeric | string
  /** The same as `fav_district`, where it comes with an enrolment. */
  district?: Named | null
}

interface Enrolled {
  verb: 'GET'
  takes: { task_id: Id; page: number; pagesize: number }
  gives: Page<Enroll>
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.task/index': {
      verb: 'GET'
      open: true
      takes: GigQuery & { page: number; pagesize: number }
      gives: Page<Task>
    }
    'dedozoda.task/resume': {
      verb: 'GET'
      open: true
      takes: GigQuery & { page: number; pagesize: number }
      gives: Page<GigWorker>
    }
    /** Whether the user may look for workers; code 3 where they would first have to publish a task. */
    'dedozoda.task/change_task_group': { verb: 'POST' }
    'dedozoda.task/detail': {
      verb: 'GET'
      open: true
      takes: { id: Id }
      gives: { task: Maybe<Task>; is_fav?: Switch; is_apply?: Switch }
    }
    'dedozoda.task/toggle_fav': { verb: 'POST'; takes: { task_id: Id }; gives: { is_fav: Switch } }
    'dedozoda.task/employer_profile': {
      verb: 'GET'
      open: true
      takes: { task_id: Id }
      gives: {
        employer?: { avatar?: string; name?: string; type_text?: string; address?: string } | null
        comments?: Review[]
        tasks?: Task[]
      }
    }
    'dedozoda.task/resume_detail': {
      verb: 'GET'
      open: true
      takes: { id: Id }
      gives: { resume: Maybe<GigWorker>; is_fav?: Switch; task_status?: Switch; comments?: Review[] }
    }
    'dedozoda.task/resume_toggle_fav': { verb: 'POST'; takes: { id: Id }; gives: { is_fav: Switch } }
    'dedozoda.task/resume_contact': { verb: 'ASK'; takes: { id: Id }; gives: { mobile?: string } }
    /** The employer's own tasks that have not begun and have a place left. */
    'dedozoda.task/hireable_tasks': { verb: 'ASK'; takes: { worker_user_id: Id }; gives: Task[] }
    'dedozoda.task/invite_worker': { verb: 'POST'; takes: { task_id: Id; worker_user_id: Id } }

    'dedozoda.task/my_intention': { verb: 'GET, ASK'; gives: OwnGigProfile }
    'dedozoda.task/add_intention': { verb: 'POST'; takes: GigProfile }
    'dedozoda.task/enroll': { verb: 'POST'; takes: EnrollForm }

    /** Asked without a task, whether the user may publish one. */
    'dedozoda.task/add':
      | { verb: 'GET'; gives: { audit_status?: Numeric; auth_status?: Switch } }
      | {
          verb: 'POST'
          takes: TaskDraft
          gives: { task_id?: Id; total_budget?: Numeric; per_person_budget?: Numeric; plan_count?: Numeric }
        }
    'dedozoda.task/edit/id/:id': { verb: 'GET'; takes: { id: Id }; gives: Maybe<Task> }
    /** The task has its `id`, too. */
    'dedozoda.task/edit/id/:task_id': { verb: 'POST'; takes: TaskDraft & { task_id: Id }; gives: Maybe<Task> }
    'dedozoda.task/del/id/:id': { verb: 'POST'; takes: { id: Id } }

    /** The employer's own tasks. */
    'dedozoda.task/my_task': {
      verb: 'GET'
      takes: { status: string; category_id: Id; page: number; pagesize: number }
      gives: Page<Task>
    }
    'dedozoda.task/cancel_task': { verb: 'POST'; takes: { task_id: Id; reason: string } }
    /** For everybody who was hired, has arrived, works. */
    'dedozoda.task/confirm_arrival': { verb: 'POST'; takes: { task_id: Id } }
    'dedozoda.task/start_task': { verb: 'POST'; takes: { task_id: Id } }
    'dedozoda.task/finish_task': { verb: 'POST'; takes: { task_id: Id } }
    'dedozoda.task/handle_enroll': { verb: 'POST'; takes: { enroll_id: Id; action: 'hire' | 'reject' } }
    'dedozoda.task/confirm_arrival_single': { verb: 'POST'; takes: { enroll_id: Id } }

    'dedozoda.task/enroll_detail': { verb: 'GET'; takes: { enroll_id: Id }; gives: Maybe<EnrollDetail> }
    'dedozoda.task/apply_finish': { verb: 'POST'; takes: { enroll_id: Id } }
    /** Nothing while the employer has made no contract. */
    'dedozoda.task/worker_sign_contract': {
      verb: 'POST'
      takes: { enroll_id: Id }
      gives: { wait_platform_sign?: Switch; signed?: Switch; sign_url?: string; contract_id?: Id }
    }
    /** One's own. */
    'dedozoda.task/task_enroll_list': {
      verb: 'GET'
      takes: { page: number; pagesize: number; status_group?: string }
      gives: Page<Enroll>
    }
    'dedozoda.task/respond_invite': { verb: 'POST'; takes: { enroll_id: Id; action: 'accept' | 'reject' } }
    'dedozoda.task/confirm_hire': { verb: 'POST'; takes: { enroll_id: Id } }
    'dedozoda.task/reject_hire': { verb: 'POST'; takes: { enroll_id: Id } }
    /** Everybody in one of the employer's own tasks. */
    'dedozoda/task/enroll_list': Enrolled
    /** What the contract with a gig worker needs to know. */
    'dedozoda.task/get_enroll_info': {
      verb: 'ASK'
      takes: { enroll_id: Id }
      gives: {
        work_start_date?: string
        work_end_date?: string
        worker_name?: string
        worker_avatar?: string
        task_name?: string
      }
    }
    'dedozoda.task/fav_list': { verb: 'GET'; takes: { page: number; pagesize: number }; gives: Page<Task> }
    'dedozoda.task/resume_fav_list': { verb: 'GET'; takes: { page: number; pagesize: number }; gives: Page<GigWorker> }
    'dedozoda.task/get_auth_info': { verb: 'GET, ASK'; gives: AuthInfo }
    'dedozoda.task/start_face_auth': {
      verb: 'POST'
      takes: AuthForm
      gives: { auth_url?: string; short_link?: string; flow_id?: Id }
    }
    /** "SUCCESS", "FAIL" or another word while the check runs. */
    'dedozoda.task/face_auth_status': { verb: 'ASK'; gives: { auth_status?: string; status?: Numeric } }
    'dedozoda.task/submit_manual_auth': { verb: 'POST'; takes: AuthForm }
  }
}
