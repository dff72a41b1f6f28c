import type { Page } from './common'

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.news/announcement': { verb: 'GET'; open: true; takes: { pagesize: number }; gives: Page<{ title: string }> }
  }
}
