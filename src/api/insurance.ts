import type { Id } from './values'

declare module './endpoints' {
  interface Endpoints {
    /** The pictures of a policy, by where they are stored. */
    'dedozoda.insurance/update_policy_image': {
      verb: 'POST'
      takes: {
        id: Id
        policy_image: string
        /** All of them, where there are several. */
        policy_images?: string
        policy_no: string
      }
    }
  }
}
