/*
 * Follows conversations from the raw session list to the rows on screen. Sessions are first merged
 * into talks, whose grouping depends on which side is looking; a talk then becomes either an
 * ordinary row or the row of a customer service account. The helpers build sessions sent by the
 * same user, so each case states only the fields that matter to it.
 */
import { expect, test } from 'vitest'
import type { Conversation } from '@/api'
import { globalData } from '@/services/global-data'
import { enabledServices, normalizeSessionList, serviceRow, talkRow } from './conversation-rows'

const ME = 1
const talksOf = (ownSide: string, ...sessions: object[]) => normalizeSessionList(sessions as Conversation[], ownSide, ME)
const talkWith = (id: number, peer: number, rest: object = {}) => ({
  id,
  send_user_id: ME,
  receive_user_id: peer,
  send_group_id: 1,
  receive_group_id: 2,
  ...rest,
})

// Sessions are given newest first, and each expected pair is the row's session and its summed
// unread count. In the case with unread messages, the counts are 0, 2 and 1: the row shows 3 and
// opens 8, the first unread one, although 7 is newer. Company 5 and '5' give the same group key.
// Sessions without a counterpart are grouped by their own id, so they stay apart.
test.each<[string, string, object[], [id: number, unread: number][]]>([
  ['two recruiters of one company', '1', [talkWith(7, 2, { company_id: 5 }), talkWith(8, 3, { company_id: 5 })], [[7, 0]]],
  [
    'the same, seen by a company',
    '2',
    [talkWith(7, 2, { company_id: 5 }), talkWith(8, 3, { company_id: 5 })],
    [
      [7, 0],
      [8, 0],
    ],
  ],
  [
    'one for each job with the same person',
    '2',
    [talkWith(7, 2), talkWith(8, 2), talkWith(9, 2, { peer_group_id: 2 })],
    [
      [7, 0],
      [9, 0],
    ],
  ],
  [
    'an unread one behind a read one',
    '1',
    [
      talkWith(7, 2, { company_id: 5 }),
      talkWith(8, 3, { company_id: '5', unread_num: '2' }),
      talkWith(9, 4, { company_id: 5, unread_num: 1 }),
    ],
    [[8, 3]],
  ],
  [
    'nobody on the other side',
    '1',
    [{ id: 7 }, { session_id: 8 }],
    [
      [7, 0],
      [8, 0],
    ],
  ],
])('conversations become rows: %s', (_, ownSide, sessions, rows) => {
  expect(talksOf(ownSide, ...sessions).map(({ id, unread }) => [id, unread])).toEqual(rows)
})

const shown = (session: object) => {
  const { name, preview, time } = talkRow(talksOf('1', talkWith(7, 2, session))[0]!)
  // Segments are joined with a bar and pictures of emotions marked with @, so that one string
  // shows both the order and the kind of the segments.
  return [name, preview.map(({ type, value }) => (type === 2 ? `@${value}` : value)).join('|'), time]
}
test.each<[object, string[]]>([
  [
    { newmsg: { type: '1', message: '[微笑]您好', createtime_text: '9:12' }, updatetime_text: '8:00' },
    ['', '@smile|您好', '9:12'],
  ],
  [{ receiveuser: { id: 2 }, newmsg: { type: 6 }, updatetime_text: '8:00' }, ['企业用户', '[面试邀请]', '8:00']],
  [{ receiveuser: { id: 2 }, peer_group_id: 1, newmsg: { type: 2 } }, ['未实名用户', '[图片]', '']],
  [{ peer_display_name: '云仓', newmsg: { type: 9 } }, ['云仓', '', '']],
  [{ receiveuser: { id: 2, nickname: '小周' } }, ['小周', '', '']],
])('a row for %j shows %j', (session, expected) => {
  // The emotion's picture comes from this list, so it has to be filled before the row is built.
  globalData.chat_config.emoList = [{ name: '[微笑]', image: 'smile' }]
  expect(shown(session)).toEqual(expected)
})

const account = { user_id: 2, enabled: '1', tip: '工作日 9:00-18:00' }
// The data is either an object with a list of services or a single account. In the first case one
// account of three remains: the second is switched off and the third has no user.
test.each<[object | null, number]>([
  [{ services: [account, { ...account, enabled: 0 }, { enabled: 1 }] }, 1],
  [account, 1],
  [{ ...account, enabled: 0 }, 0],
  [null, 0],
])('the customer service data %j has %i enabled accounts', (data, count) => expect(enabledServices(data)).toHaveLength(count))

// Unlike an ordinary row, this one keeps an emotion as plain text. Without a message, or with an
// empty one, it falls back to the account's tip.
test.each<[object | undefined, string]>([
  [undefined, account.tip],
  [{ type: 1, message: '[微笑]' }, '[微笑]'],
  [{ type: 1, message: '' }, account.tip],
  [{ type: 2, message: 'a.png' }, '[图片]'],
  [{ type: 3 }, '[业务消息]'],
])('the customer service row with the newest message %j shows "%s"', (newmsg, text) => {
  const [talk] = talksOf('1', talkWith(7, 2, { newmsg, unread_num: 3 }))
  const row = serviceRow(account as never, talk)
  expect([row.name, row.preview[0]!.value, row.unread, row.params.session_id]).toEqual(['在线客服', text, 3, 7])
})
