/*
 * Runs `getSessionPeer` for user 1 and checks the counterpart's id, account type and nickname. Two
 * base records hold the same pair from opposite ends, and cases override fields to show which
 * source wins.
 */
import { expect, test } from 'vitest'
import type { Conversation } from '@/api'
import { getSessionPeer } from './conversation'

const ME = 1
const [me, other] = [
  { id: ME, nickname: '我' },
  { id: 2, nickname: '云仓' },
]
/**
 * The user's id is text here but a number in `ME`, so finding the user's own end relies on
 * `isSameId`.
 */
const asSender = {
  send_user_id: '1',
  receive_user_id: 2,
  senduser: me,
  receiveuser: other,
  send_group_id: 1,
  receive_group_id: 2,
}
const asReceiver = {
  send_user_id: 2,
  receive_user_id: 1,
  senduser: other,
  receiveuser: me,
  send_group_id: '2',
  receive_group_id: 1,
}
/**
 * Neither end is user 1, so without a message the receiver, 9, is taken.
 */
const colleague = { send_user_id: 8, receive_user_id: 9, receive_group_id: 2 }

// A group id of 0 counts as unknown: with `to_group_id: '0'` the side still comes from
// `receive_group_id`, 2.
test.each<[string, object, id: number, side: number, name?: string]>([
  ['I began it', asSender, 2, 2, '云仓'],
  ['the other did', asReceiver, 2, 2, '云仓'],
  ['the service names the other', { ...asReceiver, peer_user_id: '2', peer_group_id: '0' }, 2, 2, '云仓'],
  ['the service knows the side', { ...asSender, peer_group_id: 1 }, 2, 1, '云仓'],
  ['the newest message says the side', { ...asSender, newmsg: { from_uid: 2, from_group_id: 1, to_uid: 1 } }, 2, 1, '云仓'],
  ['the newest message does not say it', { ...asSender, newmsg: { from_uid: 1, to_uid: 2, to_group_id: '0' } }, 2, 2, '云仓'],
  ['only the records of the two are there', { senduser: other, receiveuser: me }, 2, 0, '云仓'],
  ['a colleague’s, with a message to me', { ...colleague, newmsg: { from_uid: 9, to_uid: 1 } }, 9, 2],
  ['a colleague’s', colleague, 9, 2],
  ['nobody', {}, 0, 0],
])('the counterpart when %s', (_, session, id, side, name) => {
  const peer = getSessionPeer(session as Conversation, ME)
  // The id keeps the type it came in, such as `'2'`, hence `Number`.
  expect([Number(peer.id), peer.side, peer.user?.nickname]).toEqual([id, side, name])
})
