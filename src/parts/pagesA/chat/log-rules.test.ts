import { expect, test } from 'vitest'
import type { ChatMessage } from '@/api'
import type { ChatParams } from '@/records/chat-params'
import { isForHere, join, linesOf, sideOf } from './log-rules'

const person = { id: 1, group_id: 1 } as const
const company = { id: 2, group_id: 2 } as const
const message = (from_uid: unknown, to_uid: unknown, more = {}) => ({ from_uid, to_uid, ...more }) as ChatMessage

test.each<[string, boolean, ChatMessage, Partial<ChatParams>, typeof person | typeof company]>([
  ['the peer writes', true, message('2', 1, { to_group_id: '1' }), { receive_user_id: 2 }, person],
  ['no side is named', true, message(2, 1), { receive_user_id: '2' }, person],
  ['the other side of the person is meant', false, message(2, 1, { to_group_id: 2 }), { receive_user_id: 2 }, person],
  ['the person writes, whatever the sides', true, message(1, 2, { from_group_id: 2 }), { receive_user_id: 2 }, person],
  ['somebody else writes', false, message(3, 1), { receive_user_id: 2 }, person],
  ['the company hears of its side', true, message(1, 2, { to_group_id: 2 }), { receive_user_id: 1 }, company],
  [
    'the company knows the conversation',
    true,
    message(1, 2, { session_id: 5 }),
    { receive_user_id: 1, session_id: '5' },
    company,
  ],
  ['or itself', true, message(1, 2, { company_id: 9 }), { receive_user_id: 1, company_id: 9 }, company],
  ['nothing says so', false, message(1, 2, { session_id: 0 }), { receive_user_id: 1 }, company],
])('%s: %s', (_, expected, said, params, me) => expect(isForHere(said, params, me)).toBe(expected))

test.each([
  [message(2, 1, { from_group_id: '2' }), 2],
  [message(2, 1, { from_group_id: 0 }), 2],
  [message(1, 2), 1],
])('the side of %j', (said, side) => expect(sideOf(said, { receive_user_id: 2, peer_group_id: 2 }, person)).toBe(side))

test('a time stands over the first of its messages, and no message twice', () => {
  const of = (...ids: (number | string)[]) => ids.map((id) => ({ id })) as never
  const lines = linesOf([
    { time: '9:00', data: of(1, 2) },
    { time: '9:30', data: of(3) },
  ])
  expect(lines.map(({ time }) => time)).toEqual(['9:00', undefined, '9:30'])
  expect(join(lines, linesOf([{ time: '9:31', data: of('3', 4) }])).map(({ message }) => message.id)).toEqual([1, 2, 3, 4])
})
