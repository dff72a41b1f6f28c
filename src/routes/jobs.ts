/** Finding work: jobs, companies and what becomes of an application. */
import type { Id } from '@/api'

/** A record that others may share: a scanned code says which one in its scene. */
type Shared = { query: { id: Id; scene?: string } }

export interface Jobs {
  'pagesA/search_result': { query: { talent?: string } }
  'pagesA/search': { query: { keywords: string; talent?: string } }
  'pages/user/post_info': Shared
  'pages/user/company_info': Shared
  'pages/user/company_comment_list': { query: { id: Id } }
  'pages/user/business_image': { handed: { dataTransfer: { images: string[] } } }
  'pages/user/report_detail': { query: { id: Id; kind?: 'task' } }
}
