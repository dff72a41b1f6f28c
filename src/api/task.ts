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

declare module './endpoints' {
  interface Endpoints {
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
