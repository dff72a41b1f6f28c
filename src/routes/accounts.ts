/** Signing in, real names, the company's certification, and settings. */
import type { BlockedCompany, Id } from '@/api'

/** A part of the opener's own record: it is shared, not copied, and comes back as the answer. */
interface Edits<Part> {
  handed: { infoTransfer: { info: Part } }
  answers: { infoTransfer: { info: Part } }
}
interface FaceCheck {
  bizToken: string
  redirectUrl?: string
}

export interface Accounts {
  'pagesA/register': { query: { resume?: 1; mobile?: string; invite_code?: string; group_id?: 2; scene?: string } }
  'pagesA/bind_mobile': { query: { third_id: string } }
  'pagesA/individual_employer_registration': { query: { mode?: 'manual' }; answers: { reviewSent: undefined } }
  'pagesA/face_auth': { query: FaceCheck }
  'pages/middle/index': { query: FaceCheck }
  'pagesA/web_view': {
    query: {
      url: string
      /** Whose signature is waited for. */
      contract_id?: Id
      role?: 'company' | 'employee'
      auth_mode?: 'realname'
      auth_flow_id?: Id
      title?: string
    }
  }
  /** Whoever comes from the state of an earlier application stays. */
  'pages/user/agent_apply': { query: { from?: 'status' } }
  'pages/user/agent_invite': { query: { code?: string } }
  'pages/agent/company_detail': { query: { id: Id } }
  'pages/company/improve_corporate_information': { answers: { certificationSent: undefined } }
  'pages/company/show_label': Edits<{ benefits: { id: Id; name?: string }[] }>
  'pages/company/business_edit': Edits<{ intro: string }>
  'pages/company/environment': Edits<{ environment_images: string[] }>
  'pagesA/search_privacy': { answers: { dataTransfer: { addedList: BlockedCompany[] } } }
}
