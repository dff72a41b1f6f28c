export interface Banner {
  image: string
  /** What a tap opens: a route of the app, or a web address. */
  minapp_url?: string
  url?: string
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.banner/banners/group/:group': {
      verb: 'GET'
      open: true
      takes: {
        /** The screen that shows the banners. */
        group:
          | 'index'
          | 'job_index'
          | 'channel_student'
          | 'channel_overseas'
          | 'user_profile'
          | 'company_profile'
          | 'resume_index'
          | 'train_index'
          | 'volunteer'
        /** The user's `Group`. */
        group_id?: 1 | 2
      }
      gives: Banner[]
    }
  }
}
