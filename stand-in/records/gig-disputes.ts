/** Workers' disputes about their pay for a gig task, which the platform answers. */
import type { Code } from '../../src/api/index.ts'
import { DisputeStatus, EnrollStatus } from '../../src/records/codes/gigs.ts'
import { NoticeType } from '../../src/records/codes/notices.ts'
import { Refusal } from '../refusal.ts'
import { seconds } from './clock.ts'
import { newIds } from './lists.ts'
import { notify } from './notices.ts'
import type { Enrolment } from './tasks.ts'

export interface GigDispute {
  id: number
  enrolment: Enrolment
  content: string
  contact: string
  images: string[]
  status: Code<typeof DisputeStatus>
  admin_reply: string
  createtime: number
}
/**
 * Newest first, as new disputes are put at the front.
 */
export const gigDisputes: GigDispute[] = []
const newId = newIds()
/**
 * There is at most one match, because dispute refuses a second one for the same enrolment.
 */
export const disputeAbout = (enrolment: Enrolment) => gigDisputes.find((dispute) => dispute.enrolment === enrolment)

export function dispute(enrolment: Enrolment, form: Pick<GigDispute, 'content' | 'contact' | 'images'>): void {
  if (enrolment.status !== EnrollStatus.paid) throw new Refusal('结算后才能申诉')
  if (disputeAbout(enrolment)) throw new Refusal('您已提交过申诉')
  if (!form.content.trim()) throw new Refusal('请填写申诉描述')
  // The form is spread first, so the fields set here win over anything of the same name in it.
  gigDisputes.unshift({ ...form, id: newId(), enrolment, status: DisputeStatus.waiting, admin_reply: '', createtime: seconds() })
}
/**
 * Removes the entry entirely instead of marking it, so the worker can file a new dispute about the
 * same enrolment afterwards.
 */
export function withdrawDispute(dispute: GigDispute): void {
  if (dispute.status !== DisputeStatus.waiting) throw new Refusal('平台已处理，不能撤销')
  gigDisputes.splice(gigDisputes.indexOf(dispute), 1)
}
export function answerDispute(dispute: GigDispute, reply: string): void {
  // An empty reply is replaced by the standard text. This has to happen before the notice is sent,
  // which reads the reply back from the dispute.
  Object.assign(dispute, { status: DisputeStatus.answered, admin_reply: reply || '已与雇主核实，结算无误。' })
  const { id: enroll_id, task, worker } = dispute.enrolment
  notify(worker, `您对“${task.name}”的结算申诉已有答复`, {
    content: dispute.admin_reply,
    type: NoticeType.progress,
    extra: { enroll_id, task_id: task.id },
  })
}
