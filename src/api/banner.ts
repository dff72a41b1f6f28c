export interface Banner {
  image: string
  minapp_url?: string
  url?: string
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.banner/banners/group/:group': {
      verb: 'GET'
      open: true
      takes: {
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
        group_id?: 1 | 2
      }
      gives: Banner[]
    }
  }
}
