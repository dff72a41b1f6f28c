import type { Named, Page } from './common'
import type { Review } from './unified_comment'
import type { Id, Maybe, Numeric, Switch } from './values'

/** A person's real-name verification. */
export interface AuthInfo {
  /** A `RealNameStatus`. */
  status?: Numeric
  /** The pending check: `MANUAL` for a manual review, anything else for an unfinished face check. */
  auth_status?: string
  /** What the person has submitted. */
  info?: {
    realname?: string
    id_card?: string
    phone?: string
    mobile?: string
    /** 1 male, 2 female */
    gender?: Numeric
    address?: string
    province_id?: Id
    city_id?: Id
    district_id?: Id
    /** The address printed on the ID card. */
    hukou_address?: string
    /** `2026-11-02 10:20` */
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

/** The pay of one worker. Which of the fields are set depends on the task's `price_mode`. */
export interface WorkerAmounts {
  worker_per_person?: Numeric
  worker_price?: Numeric
  worker_budget?: Numeric
  per_person_budget?: Numeric
  budget?: Numeric
}

/** A gig: work by the day that a company or a person offers. */
export interface Task extends WorkerAmounts {
  id: Id
  name?: string
  /** The name in older records, which have no `name`. */
  title?: string
  category?: Named[]
  category_ids?: Id[] | string
  /** The number of workers wanted, of those hired, and of free places. */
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
  /** `08:30`; an end before the start is on the next day. */
  work_start_time?: string
  work_end_time?: string
  /** The description of the work. */
  requirement?: string
  /** Where workers clock in. */
  gps_lat?: Numeric
  gps_lng?: Numeric
  gps_address?: string
  /** Display texts for the total and for the pay of one worker, if the service sends them. */
  main_amount_text?: string
  worker_price_text?: string
  /** The amount that the employer pays, the same without the platform's fee, and that fee. */
  total_budget?: Numeric
  total_after_fee?: Numeric
  service_fee_total?: Numeric
  /** A `PriceMode`. */
  price_mode?: Numeric
  price_mode_text?: string
  /** A `TaskStatus`. */
  task_status?: Numeric
  /** The current step as display text, such as 招募中 or 待确认完工. */
  lifecycle_status?: string
  /** A `DepositStatus`. */
  deposit_status?: Numeric
  /** The platform's review: `checked` (pending), `passed` or `failed` */
  audit_status?: string
  /** Why the review has failed. */
  refuse_reason?: string
  /** The part of the prepayment that went back to the employer. */
  refund_amount?: Numeric
  /** The price per worker as published, shown in place of `per_person_budget`. */
  original_budget?: Numeric
  /** The number of open applications and hired workers. */
  signup_num?: Numeric
  view_num?: Numeric
  /** The distance from the place of work within which workers can clock in, in metres. */
  gps_range?: Numeric
  /** The employer's account. */
  user_id?: Id
  user?: { id?: Id; avatar?: string; nickname?: string } | null
  company?: { company_name?: string } | null
  /** The employer's verified name and number. */
  auth?: { username?: string; mobile?: string } | null
}

/** The form in which an employer writes a task. */
export interface TaskDraft {
  /** Left out for a new task. */
  id?: Id
  name: string
  category_ids: Id[]
  /** The pay of one worker, calculated from the fields below. */
  budget: string
  /** 1 negotiable, 2 fixed */
  is_bargaining: number
  /** The number of workers wanted. */
  plan_count: string
  /** A `PriceMode`. */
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
  /** The time of day at which workers report. */
  checkin_time: string
  requirement: string
  /** Where workers clock in; 0 and 0 if they can do so anywhere. */
  gps_lat: number
  gps_lng: number
  /** The distance from there within which they can clock in, in metres. */
  gps_range: string
  gps_address: string
  /** For new tasks: the employer's consent to the `employer` agreement, and its `sign_id`. */
  gig_agreement_confirmed?: 1
  gig_agreement_sign_id?: Id
}

/** The search filters for gigs and gig workers. */
export interface GigQuery {
  q?: string
  /** 0 any, 1 men, 2 women */
  gender?: Id
  /** 0 any, 1 negotiable, 2 fixed */
  is_bargaining?: Id
  category_id?: Id
  district_id?: Id
  /** `view_num`, `new`, `distance` (from `pos`), or empty for recommended */
  sort?: string
  order?: 'desc'
  /** The user's position: longitude, comma, latitude */
  pos?: string
}

/** An application for a gig, for the user or for somebody else. */
export interface EnrollForm {
  username: string
  mobile: string
  type: 'self' | 'other'
  task_id: Id
  /** For somebody else: the SMS code that they got, and their work experience. */
  code: string
  experience: string
  idcard?: string
  address?: string
}

/** The enrolment of a worker in a task, from the application or invitation to the payment. */
export interface Enroll {
  id: Id
  task_id: Id
  /** An `EnrollStatus`. */
  status?: Numeric
  status_text?: string
  /** A remark; begins with `[invite]` if the employer has invited the worker. */
  memo?: string
  createtime?: Numeric
  /** When the worker was offered the work, arrived, finished it and was paid; 0 or missing until then. */
  hire_time?: Numeric
  check_in_time?: Numeric
  complete_time?: Numeric
  settle_time?: Numeric
  total_hours?: Numeric
  total_days?: Numeric
  /** The amount paid to the worker, and the employer's cost for it. */
  settle_amount?: Numeric
  employer_paid_amount?: Numeric
  /** A `SettleStatus`. */
  settle_status?: Numeric
  settle_status_text?: string
  /** `none`, `pending`, `user_signed`, `company_signed`, `pending_platform_sign` or `both_signed` */
  contract_status?: string
  /**
   * The next step after the arrival: `pending_worker_sign`, `pending_platform_sign`, `pending_insurance` or `ready`. With any
   * other value the employer has to sign the contract.
   */
  contract_progress?: string
  /** The worker has agreed to the insurance. */
  insurance_confirmed?: Switch
  insurance_confirmed_text?: string
  /** The insurance is in force, so that work can begin. */
  insurance_active?: Switch
  /** The worker's account. */
  user_id?: Id
  company_id?: Id
  /** Missing if the task was deleted. */
  task?: Task | null
  /** `self`: the worker has applied; `other`: somebody else has enrolled them. The next fields describe the worker. */
  type?: 'self' | 'other'
  username?: string
  mobile?: string
  experience?: string
  user?: { id?: Id; avatar?: string; nickname?: string } | null
  intention?: GigWorker | null
}

/** Totals of the days worked. */
export interface WorkSummary {
  total_days?: Numeric
  total_hours?: Numeric
  late_times?: Numeric
  early_times?: Numeric
}
/** The clock-in and clock-out of one day. */
export interface WorkDay {
  /** `20261102` */
  date?: string
  /** 0 until the worker has clocked in or out. */
  clock_in_time?: Numeric
  clock_out_time?: Numeric
  /** The same times as text: `08:25` */
  clock_in?: string
  clock_out?: string
  /** A `DayStatus`. */
  status?: Numeric
  status_text?: string
  work_hours?: Numeric
}
/** A contract between the employer and a gig worker. */
export interface GigContract {
  id?: Id
  title?: string
  /** A `ContractStatus`. */
  status?: Numeric
  status_text?: string
  /** A `SealStatus`. */
  platform_sign_status?: Numeric
  /** `2026-11-02 10:20` */
  sign_time?: string
  start_date?: string
  end_date?: string
}
/** The insurance policy of a gig worker. */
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
/** All about one enrolment, for the worker and the employer. */
export interface EnrollDetail {
  enroll?: Maybe<Enroll>
  summary?: WorkSummary | null
  records?: WorkDay[]
  /** The estimated pay for the hours worked so far. */
  preview_amount?: Numeric
  /** The remark that the worker sees, if any. */
  memo_display?: string
  employer_info?: { name?: string; mobile?: string; address?: string } | null
  contract_info?: Maybe<GigContract>
  insurance_info?: Maybe<GigPolicy>
}

/** The profile that a person needs to apply for gigs. */
export interface GigProfile {
  username: string
  /** 0 unknown, 1 male, 2 female */
  gender: number
  mobile: string
  idcard: string
  /** The home address. */
  province_id: Id
  city_id: Id
  district_id: Id
  address: string
  /** The district in which the person wants to work. */
  fav_district_id: Id
  /** The kind of gig wanted. */
  category_id: Id
  /** The pay wanted. */
  fav_salary: string
  education_id: Id
  /** The kind of engagement wanted; one of `common/task_properties`. */
  properties_id: Id
  /** Whether the person wants a training: 1 yes, 2 no */
  is_train: number
  work_experience_id: Id
  summary: string
}
/** The user's own profile; empty or incomplete until they have saved one. */
export type OwnGigProfile = Partial<Record<keyof GigProfile, string | number>> & {
  id?: Id
  user_id?: Id
  /** The profile is complete. */
  has_intention?: Switch
}

/** A gig worker's profile, as employers see it. */
export interface GigWorker {
  /** The profile's id; `user_id` is the account. */
  id: Id
  user_id?: Id
  username?: string
  gender_text?: string
  mobile?: string
  /** The number with its middle digits hidden. */
  mobile_masked?: string
  summary?: string
  user?: { id?: Id; avatar?: string; logintime_text?: string } | null
  work_experience?: Named | null
  education?: Named | null
  fav_district?: Named | null
  category?: Named | null
  fav_salary?: Numeric | string
  /** The same as `fav_district`, in the profile that comes with an enrolment. */
  district?: Named | null
}

declare module './endpoints' {
  interface Endpoints {
    /** Searches for open gigs. */
    'dedozoda.task/index': {
      verb: 'GET'
      open: true
      takes: GigQuery & { page: number; pagesize: number }
      gives: Page<Task>
    }
    /** Searches for gig workers. */
    'dedozoda.task/resume': {
      verb: 'GET'
      open: true
      takes: GigQuery & { page: number; pagesize: number }
      gives: Page<GigWorker>
    }
    /** Switches to the employer's view of the gig hall. Fails with `code` 3 if the user has to publish a task first. */
    'dedozoda.task/change_task_group': { verb: 'POST' }
    'dedozoda.task/detail': {
      verb: 'GET'
      open: true
      takes: { id: Id }
      /** Whether the user has bookmarked the task, and whether they have applied for it. */
      gives: { task: Maybe<Task>; is_fav?: Switch; is_apply?: Switch }
    }
    'dedozoda.task/toggle_fav': { verb: 'POST'; takes: { task_id: Id }; gives: { is_fav: Switch } }
    /** The employer of a task, with reviews about them and their open tasks. */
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
      /** `task_status`: whether the user is verified, and so may contact and invite workers. */
      gives: { resume: Maybe<GigWorker>; is_fav?: Switch; task_status?: Switch; comments?: Review[] }
    }
    'dedozoda.task/resume_toggle_fav': { verb: 'POST'; takes: { id: Id }; gives: { is_fav: Switch } }
    /** The worker's phone number, for verified employers. */
    'dedozoda.task/resume_contact': { verb: 'ASK'; takes: { id: Id }; gives: { mobile?: string } }
    /** The user's own tasks that have not started and have free places. */
    'dedozoda.task/hireable_tasks': { verb: 'ASK'; takes: { worker_user_id: Id }; gives: Task[] }
    'dedozoda.task/invite_worker': { verb: 'POST'; takes: { task_id: Id; worker_user_id: Id } }

    'dedozoda.task/my_intention': { verb: 'GET, ASK'; gives: OwnGigProfile }
    'dedozoda.task/add_intention': { verb: 'POST'; takes: GigProfile }
    'dedozoda.task/enroll': { verb: 'POST'; takes: EnrollForm }

    /** GET checks whether the user may publish a task: `audit_status` is that of a company, `auth_status` that of a person. */
    'dedozoda.task/add':
      | { verb: 'GET'; gives: { audit_status?: Numeric; auth_status?: Switch } }
      | {
          verb: 'POST'
          takes: TaskDraft
          gives: { task_id?: Id; total_budget?: Numeric; per_person_budget?: Numeric; plan_count?: Numeric }
        }
    'dedozoda.task/edit/id/:id': { verb: 'GET'; takes: { id: Id }; gives: Maybe<Task> }
    /** `takes` also contains the task's `id`. */
    'dedozoda.task/edit/id/:task_id': { verb: 'POST'; takes: TaskDraft & { task_id: Id }; gives: Maybe<Task> }
    'dedozoda.task/del/id/:id': { verb: 'POST'; takes: { id: Id } }

    /** The user's own tasks as an employer. */
    'dedozoda.task/my_task': {
      verb: 'GET'
      /** `status`: `ing` (active), `auth` (unpaid or in review), `done`, or empty for all */
      takes: { status: string; category_id: Id; page: number; pagesize: number }
      gives: Page<Task>
    }
    'dedozoda.task/cancel_task': { verb: 'POST'; takes: { task_id: Id; reason: string } }
    /** Confirms the arrival of all hired workers. */
    'dedozoda.task/confirm_arrival': { verb: 'POST'; takes: { task_id: Id } }
    /** Starts the work of all who have arrived and are under contract and insured. */
    'dedozoda.task/start_task': { verb: 'POST'; takes: { task_id: Id } }
    /** Completes the task and pays all who have worked. */
    'dedozoda.task/finish_task': { verb: 'POST'; takes: { task_id: Id } }
    'dedozoda.task/handle_enroll': { verb: 'POST'; takes: { enroll_id: Id; action: 'hire' | 'reject' } }
    'dedozoda.task/confirm_arrival_single': { verb: 'POST'; takes: { enroll_id: Id } }

    'dedozoda.task/enroll_detail': { verb: 'GET'; takes: { enroll_id: Id }; gives: Maybe<EnrollDetail> }
    /** The worker reports that the work is done. */
    'dedozoda.task/apply_finish': { verb: 'POST'; takes: { enroll_id: Id } }
    /** The signing page for the worker. Returns nothing until the employer has signed. */
    'dedozoda.task/worker_sign_contract': {
      verb: 'POST'
      takes: { enroll_id: Id }
      /** `wait_platform_sign`: both have signed, the platform's seal is missing. `signed`: the contract is complete. */
      gives: { wait_platform_sign?: Switch; signed?: Switch; sign_url?: string; contract_id?: Id }
    }
    /** The user's own enrolments as a worker. */
    'dedozoda.task/task_enroll_list': {
      verb: 'GET'
      /** `status_group`: `pending`, `working`, `done`, `settled` or `cancelled` */
      takes: { page: number; pagesize: number; status_group?: string }
      gives: Page<Enroll>
    }
    'dedozoda.task/respond_invite': { verb: 'POST'; takes: { enroll_id: Id; action: 'accept' | 'reject' } }
    'dedozoda.task/confirm_hire': { verb: 'POST'; takes: { enroll_id: Id } }
    'dedozoda.task/reject_hire': { verb: 'POST'; takes: { enroll_id: Id } }
    /** All enrolments in one of the user's own tasks. */
    'dedozoda/task/enroll_list': {
      verb: 'GET'
      takes: { task_id: Id; page: number; pagesize: number }
      gives: Page<Enroll> & { total?: Numeric }
    }
    /** The facts that go into a gig worker's contract. */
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
    /** The bookmarked gigs, and the bookmarked gig workers. */
    'dedozoda.task/fav_list': { verb: 'GET'; takes: { page: number; pagesize: number }; gives: Page<Task> }
    'dedozoda.task/resume_fav_list': { verb: 'GET'; takes: { page: number; pagesize: number }; gives: Page<GigWorker> }
    'dedozoda.task/get_auth_info': { verb: 'GET, ASK'; gives: AuthInfo }
    /** Starts a face check, which takes place on a web page of the e-signature service. */
    'dedozoda.task/start_face_auth': {
      verb: 'POST'
      takes: AuthForm
      gives: { auth_url?: string; short_link?: string; flow_id?: Id }
    }
    /** `auth_status`: `SUCCESS`, `FAIL`, or anything else while the check is running */
    'dedozoda.task/face_auth_status': { verb: 'ASK'; gives: { auth_status?: string; status?: Numeric } }
    'dedozoda.task/submit_manual_auth': { verb: 'POST'; takes: AuthForm }
  }
}
