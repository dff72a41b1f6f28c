/*
 * Lets a worker file, read and withdraw a dispute about a gig. Reading and filing reach it through
 * the worker's own enrolment, withdrawing through the dispute's id.
 */
import { DisputeStatus } from '../../src/records/codes/gigs.ts'
import { pictureAt } from '../outside/pictures.ts'
import * as record from '../records/gig-disputes.ts'
import { answer, find } from '../service.ts'
import { ownEnrolment } from './task.ts'

answer('GET', 'dedozoda.gig_dispute/detail', ({ enroll_id }, { me, origin }) => {
  const known = record.disputeAbout(ownEnrolment(enroll_id, me))
  if (!known) return { detail: null }
  const { id, status, content, images, admin_reply } = known
  const images_arr = images.map((path) => pictureAt(origin, path))
  // Any status other than waiting reads as handled, so a new status code would also show '已处理'.
  return {
    detail: { id, status, status_text: status !== DisputeStatus.waiting ? '已处理' : '待处理', content, images_arr, admin_reply },
  }
})
answer('POST', 'dedozoda.gig_dispute/submit', ({ enroll_id, content, contact, images }, { me, setMessage }) => {
  // `filter(Boolean)` matters without pictures: splitting an empty string gives `['']`, not an
  // empty list.
  record.dispute(ownEnrolment(enroll_id, me), { content, contact, images: images.split(',').filter(Boolean) })
  setMessage('申诉已提交，平台将尽快介入处理')
})
answer('POST', 'dedozoda.gig_dispute/cancel', ({ id }, { me }) =>
  record.withdrawDispute(find(record.gigDisputes, id, ({ enrolment }) => enrolment.worker === me)),
)
