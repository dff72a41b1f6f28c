import type { Id, Numeric } from './values'

/** A role for which the user has quick replies: a side of a recruitment (`recruit`) or of a gig (`task`). */
export interface SentenceContext {
  scene: 'recruit' | 'task'
  role_type: 'company' | 'personal' | 'employer' | 'worker'
  name: string
}

/** A quick reply for chats. */
export interface Sentence {
  id: Id
  /** The account that has written it; 0 for a built-in one. */
  user_id: Numeric
  /** The text. */
  name?: string
}

interface Role {
  scene: string
  role_type: string
}

declare module './endpoints' {
  interface Endpoints {
    /** If `scene` is empty, the service derives the role from the conversation. */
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
    /** `sentence_id`: 0 for a new one */
    'dedozoda.sentence/add_sentence': { verb: 'POST'; takes: Role & { sentence_id: Id; content: string } }
    'dedozoda.sentence/del_sentence': { verb: 'POST'; takes: { sentence_id: Id } }
  }
}
