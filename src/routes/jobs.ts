/** Finding work: jobs, companies and what becomes of an application. */
import type { Id } from '@/api'

export interface Jobs {
  'pages/user/post_info': { query: { id: Id } }
  'pages/user/company_info': { query: { id: Id } }
}
