import type { Named, Page } from './common'
import type { Id, Numeric } from './values'

/** A person's real-name verification. */
export interface AuthInfo {
  /** 0 none, 1 verified, 2 not decided yet, 3 refused, 4 unfinished */
  status?: Numeric
  /** "MANUAL" while people look at it; anything else while a face check is not finished. */
  auth_status?: string
  info?: {
    realname?: string
    id_card?: string
    phone?: string
    mobile?: string
    address?: string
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
  category?: Named[]
  gender_text?: string
  address?: string
  work_address?: string
  /** `08:30` */
  work_start_time?: string
  work_end_time?: string
  /** The amounts in words, where the service has them. */
  main_amount_text?: string
  worker_price_text?: string
  total_budget?: Numeric
  service_fee_total?: Numeric
  price_mode?: Numeric
  price_mode_text?: string
}

/** A worker's place in a task, from the application or the invitation to the payment. */
export interface Enroll {
  id: Id
  task_id: Id
  /**
   * -1 cancelled, 0 applied or invited, 1 hired by invitation, 2 hired and confirmed, 3 refused, 4 working, 5 asks to finish,
   * 6 done, 7 paid, 8 in dispute, 9 offered, 10 arrived
   */
  status?: Numeric
  status_text?: string
  /** Begins with `[invite]` where the company has asked first. */
  memo?: string
  createtime?: Numeric
  total_hours?: Numeric
  total_days?: Numeric
  settle_amount?: Numeric
  /** Missing once the task was deleted. */
  task?: Task | null
}

/** Somebody who does work by the day. */
export interface GigWorker {
  id: Id
  username?: string
  gender_text?: string
  mobile?: string
  mobile_masked?: string
  user?: { logintime_text?: string } | null
  work_experience?: Named | null
  education_level?: Named | null
  district?: Named | null
  category?: Named | null
}

declare module './endpoints' {
  interface Endpoints {
    /** One's own. */
    'dedozoda.task/task_enroll_list': {
      verb: 'GET'
      takes: { page: number; pagesize: number; status_group?: string }
      gives: Page<Enroll>
    }
    'dedozoda.task/respond_invite': { verb: 'POST'; takes: { enroll_id: Id; action: 'accept' | 'reject' } }
    'dedozoda.task/confirm_hire': { verb: 'POST'; takes: { enroll_id: Id } }
    'dedozoda.task/reject_hire': { verb: 'POST'; takes: { enroll_id: Id } }
    /** What the contract with a gig worker needs to know. */
    'dedozoda.task/get_enroll_info': {
      verb: 'POST'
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
    'dedozoda.task/get_auth_info': { verb: 'GET, POST'; gives: AuthInfo }
    'dedozoda.task/start_face_auth': {
      verb: 'POST'
      takes: AuthForm
      gives: { auth_url?: string; short_link?: string; flow_id?: Id }
    }
    /** "SUCCESS", "FAIL" or another word while the check runs. */
    'dedozoda.task/face_auth_status': { verb: 'POST'; gives: { auth_status?: string; status?: Numeric } }
    'dedozoda.task/submit_manual_auth': { verb: 'POST'; takes: AuthForm }
  }
}
