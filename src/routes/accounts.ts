/** Sign-in, real-name verification, company certification and settings. */
import type { BlockedCompany, Id } from '@/api'

/** The screen edits a part of the opener's record in place (the same object, not a copy), and returns it when it is done. */
interface Edits<Part> {
  handed: { infoTransfer: { info: Part } }
  answers: { infoTransfer: { info: Part } }
}
/** The token of a face check at the e-signature service, and the page that follows it. */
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
      /** For signing: the contract, and the user's side of it. */
      contract_id?: Id
      role?: 'company' | 'employee'
      /** For a face check. */
      auth_mode?: 'realname'
      auth_flow_id?: Id
      title?: string
    }
  }
  /** Opened from the status screen of an earlier application, it doesn't redirect back there. */
  'pages/user/agent_apply': { query: { from?: 'status' } }
  'pages/user/agent_invite': { query: { code?: string } }
  'pages/agent/company_detail': { query: { id: Id } }
  'pages/company/improve_corporate_information': { answers: { certificationSent: undefined } }
  'pages/company/show_label': Edits<{ benefits: { id: Id; name?: string }[] }>
  'pages/company/business_edit': Edits<{ intro: string }>
  'pages/company/environment': Edits<{ environment_images: string[] }>
  'pagesA/search_privacy': { answers: { dataTransfer: { addedList: BlockedCompany[] } } }
}
