/*
 * Checks what a chat card shows and opens, for each kind of message and for both sides of the
 * chat. One record serves as job, application, resume and invitation, so the differences come from
 * the message type, the status and the viewer.
 */
import { expect, test } from 'vitest'
import type { ChatCard, Named } from '@/api'
import { contentOf } from './chat-card'

/**
 * The two ids differ so that a target reveals which was used: an invitation opens job 7, the other
 * cards record 5. The empty experience must not appear as a blank tag.
 */
const card = {
  id: 5,
  job_id: 7,
  education_level: '大专',
  work_experience: '',
  benefits: [{ name: '包吃' } as Named],
  city: '淮安',
  district: '清江浦区',
}
const with_ = (status: unknown) => ({ ...card, status }) as ChatCard
const post = (id: number) => ({ route: 'pages/user/post_info', query: { id } })

// Only the listed keys are compared. Types and statuses come as numbers or strings and must give
// the same result. Once the person is hired, each side gets its own next screen.
test.each([
  ['a job, to the person', 3, card, true, { facts: ['大专', '包吃'], target: post(5) }],
  ['a job, to the company', '3', card, false, { facts: ['大专', '包吃'], target: undefined }],
  [
    'an application, to the person',
    4,
    card,
    true,
    { facts: ['淮安 清江浦区', '大专', '包吃'], note: '投递成功', target: post(5) },
  ],
  ['an application, to the company', 4, card, false, { note: '对方已投递', target: undefined }],
  ['a resume, to the company', 5, card, false, { target: { route: 'pages/company/talent_details', query: { id: 5 } } }],
  ['a new invitation, to the person', 6, with_('0'), true, { isOpen: true, target: post(7), outcome: undefined }],
  ['a new invitation, to the company', 6, card, false, { isOpen: false, target: undefined, outcome: undefined }],
  ['a declined one', 6, with_('1'), true, { isOpen: false, outcome: { text: '拒绝面试', tone: 'bad' } }],
  ['an accepted one', 6, with_(2), false, { outcome: { text: '同意面试', tone: 'good' } }],
  ['a failed one', 6, with_(3), true, { outcome: { text: '面试未通过', tone: 'none' }, next: undefined }],
  ['the person is hired', 6, with_('4'), true, { next: { route: 'pages/user/my_job' } }],
  ['the company has hired', 6, with_(4), false, { next: { route: 'pages/company/interview_invitations' } }],
])('%s', (_, type, record, isPerson, expected) => expect(contentOf(type as number, record, isPerson)).toMatchObject(expected))
