/*
 * Checks the rules that place a message in a chat: whether it belongs there, which account type
 * sent it, and where it goes in the list. Ids and account types appear both as numbers and as
 * strings, since the rules must treat 2 and '2' alike. The same user id can stand for a person and
 * a company, so many cases differ only in the evidence for one of them.
 */
import { expect, test } from 'vitest'
import type { ChatMessage } from '@/api'
import type { ChatParams } from '@/records/chat-params'
import { belongsToChat, appendNew, linesOf, sideOf } from './log-rules'

const person = { id: 1, group_id: 1 } as const
const company = { id: 2, group_id: 2 } as const
const message = (from_uid: unknown, to_uid: unknown, more = {}) => ({ from_uid, to_uid, ...more }) as ChatMessage

test.each<[string, boolean, ChatMessage, Partial<ChatParams>, typeof person | typeof company]>([
  ['the peer writes', true, message('2', 1, { to_group_id: '1' }), { receive_user_id: 2 }, person],
  ['the peer writes, and no account type is named', true, message(2, 1), { receive_user_id: '2' }, person],
  ['the peer writes to the user’s company account', false, message(2, 1, { to_group_id: 2 }), { receive_user_id: 2 }, person],
  ['the user writes, whatever the account types', true, message(1, 2, { from_group_id: 2 }), { receive_user_id: 2 }, person],
  ['somebody else writes', false, message(3, 1), { receive_user_id: 2 }, person],
  ['a company gets a message to a company account', true, message(1, 2, { to_group_id: 2 }), { receive_user_id: 1 }, company],
  [
    'a company gets a message of the same conversation',
    true,
    message(1, 2, { session_id: 5 }),
    { receive_user_id: 1, session_id: '5' },
    company,
  ],
  [
    'a company gets a message that names it',
    true,
    message(1, 2, { company_id: 9 }),
    { receive_user_id: 1, company_id: 9 },
    company,
  ],
  [
    'nothing shows that a message is meant for the company',
    false,
    message(1, 2, { session_id: 0 }),
    { receive_user_id: 1 },
    company,
  ],
])('a message belongs to the chat when %s: %s', (_, expected, said, params, me) =>
  expect(belongsToChat(said, params, me)).toBe(expected),
)

// The message's own account type wins. In the second case 0 counts as none, so the peer's type 2
// from the chat applies; the third message is the user's own and gets the user's type 1.
test.each([
  [message(2, 1, { from_group_id: '2' }), 2],
  [message(2, 1, { from_group_id: 0 }), 2],
  [message(1, 2), 1],
])('the sender of %j has the account type %i', (said, side) =>
  expect(sideOf(said, { receive_user_id: 2, peer_group_id: 2 }, person)).toBe(side),
)

test('a time is shown above the first of its messages, and no message appears twice', () => {
  const of = (...ids: (number | string)[]) => ids.map((id) => ({ id })) as never
  const lines = linesOf([
    { time: '9:00', data: of(1, 2) },
    { time: '9:30', data: of(3) },
  ])
  expect(lines.map(({ time }) => time)).toEqual(['9:00', undefined, '9:30'])
  // The string '3' matches the known number 3, so only 4 is added.
  expect(appendNew(lines, linesOf([{ time: '9:31', data: of('3', 4) }])).map(({ message }) => message.id)).toEqual([1, 2, 3, 4])
})

test('the user’s own message stands before the answer to it, although the response to it arrives later', () => {
  const lineOf = (id: number) => linesOf([{ time: '', data: [{ ...message(1, 2), id, message: '' }] }])
  // Starting from 4, the ids arrive as 5, 7, 6. The last one steps back past 7 and stops behind 5.
  const lines = [5, 7, 6].reduce((lines, id) => appendNew(lines, lineOf(id)), lineOf(4))
  expect(lines.map(({ message }) => message.id)).toEqual([4, 5, 6, 7])
})
