import type { Id, Numeric } from './values'

/** In which role somebody talks. */
export interface SentenceContext {
  scene: 'recruit' | 'task'
  role_type: 'company' | 'personal' | 'employer' | 'worker'
  name: string
}

/** A ready phrase. */
export interface Sentence {
  id: Id
  /** 0 for a built-in one, which all share. */
  user_id: Numeric
  name?: string
}

interface Role {
  scene: string
  role_type: string
}

declare module './endpoints' {
  interface Endpoints {
    /** Without a scene the service chooses the role from the conversation. */
    'dedozoda.sentence': {
      verb: 'GET'
      takes: Role & {
        session_id?: Id
        receive_user_id?: Id
        peer_group_id?: Id
        chat_type?: Id
        task_id?: Id
      }
      gives:
        Sentence[] | { list?: Sentence[]; context?: Pick<SentenceContext, 'scene' | 'role_type'>; contexts?: SentenceContext[] }
    }
    /** `sentence_id` 0 adds one. */
    'dedozoda.sentence/add_sentence': { verb: 'POST'; takes: Role & { sentence_id: Id; content: string } }
    'dedozoda.sentence/del_sentence': { verb: 'POST'; takes: { sentence_id: Id } }
  }
}
