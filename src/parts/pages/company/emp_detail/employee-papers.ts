/** Texts and rules for the contracts and insurances of an employee. */
import type { Contract, Employment, EmploymentInsurance } from '@/api'
import { byId, whole } from '@/api/values'
import { SignType } from '@/records/codes/contracts'
import { EmploymentStatus, PolicyReview, PolicyStatus } from '@/records/codes/employments'
import { signTypes } from '@/records/contract'
import { isDispatched } from '@/records/employment'

/**
 * A missing or unknown sign type reads as not chosen.
 */
export const signTypeText = ({ sign_type }: Contract): string => byId(signTypes, sign_type)?.name || '未选择'

/** Whether the document comes from the e-signature service instead of being an uploaded paper. */
export const isSignedOnline = ({ sign_type, esign_flow_id }: Contract): boolean =>
  whole(sign_type) === SignType.online || (!!esign_flow_id && whole(sign_type) !== SignType.paper)
export function canPreviewContract(contract: Contract): boolean {
  const { esign_flow_id, signed_pdf_url, preview_file_url, signed_pdf, offline_file_url, offline_file } = contract
  const kept = [signed_pdf_url, preview_file_url, signed_pdf]
  // The signed and preview files count for both kinds of contract. A flow id counts only online
  // and an uploaded picture only on paper, so an online contract with nothing but `offline_file`
  // has no preview.
  return [...kept, ...(isSignedOnline(contract) ? [esign_flow_id] : [offline_file_url, offline_file])].some(Boolean)
}

export function insuranceStatus(employment: Employment, insurance: EmploymentInsurance): string {
  const [status, audit] = [whole(insurance.status), whole(insurance.audit_status)]
  // Comes first, so it outranks a pending review. Once the employee has left, a policy that isn't
  // over yet reads as surrendered, even if the service's text says it is in force. This relies on
  // the codes before the end being smaller than `over`.
  if (status === PolicyStatus.surrendered || (whole(employment.status) === EmploymentStatus.gone && status < PolicyStatus.over))
    return '已退保'
  // The review is shown only for dispatched employees; others get the service's own text.
  if (isDispatched(employment) && audit === PolicyReview.underReview) return '保险待审核'
  if (isDispatched(employment) && audit === PolicyReview.refused) return '审核未通过'
  return insurance.status_text || '-'
}
