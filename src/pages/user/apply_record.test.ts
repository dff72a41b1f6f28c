/*
 * Checks the tones, the invitation marker and the last line of a card against tables of status
 * codes. The codes are written as plain numbers instead of the enum names, so a changed enum value
 * shows up as a failure here.
 */
import { expect, test } from 'vitest'
import type { Enroll } from '@/api'
import type { Loose } from '@/api/values'
import { isInvite } from '@/records/enrolment'
import { applicationTone, enrollTone, nextOf, type Next } from './apply_record'

// Some codes appear as strings too, because both forms must give the same tone. Codes without a
// tone, such as -1, give 'none'.
test.each([
  [applicationTone, { busy: [0, '0'], bad: [1, 3, 5, 7], wait: [2, 4], good: [6, '6'], none: [8, -1] }],
  [enrollTone, { none: [-1, 10, 11], busy: [0, 9], good: [1, 2], bad: [3, 8], wait: [4, 5], teal: [6], violet: [7, '7'] }],
])('each status has its colour', (toneOf, tones) => {
  for (const [tone, codes] of Object.entries(tones))
    expect((codes as Loose[]).map((code) => toneOf(code))).toEqual(codes.map(() => tone))
})

test.each([
  ['[invite]来吧', true],
  ['请看[invite]', false],
  ['', false],
  [null, false],
])('the memo %o is an invitation: %s', (memo, isOne) => {
  expect(isInvite({ memo } as Enroll)).toBe(isOne)
})

// The memo counts only at status 0: with status 1 or -1 an invited person has nothing left to
// answer.
test.each<[object, Partial<Next> | undefined]>([
  [{ status: 0 }, undefined],
  [{ status: 0, memo: '[invite]' }, { question: 'invitation' }],
  [{ status: '9', memo: '[invite]' }, { question: 'offer' }],
  [{ status: 2 }, { progress: { text: '已录用，等待雇主确认到岗' } }],
  [{ status: 10 }, { progress: { text: '已到岗，等签合同+买保险' } }],
  [
    { status: 4, total_hours: 16, total_days: '' },
    { progress: { text: '工时：16h / 0天' }, end: { text: '工作中，待整体结算' } },
  ],
  [{ status: 5 }, { end: { text: '预估 ¥0' } }],
  [{ status: 6, settle_amount: '180.50' }, { end: { text: '¥180.50' } }],
  [
    { status: 7, settle_amount: '180.50' },
    { progress: { text: '已结算入账，请前往「钱包」查看' }, end: { text: '¥180.50' } },
  ],
  [{ status: -1, memo: '[invite]' }, undefined],
  [{ status: 1, memo: '[invite]' }, undefined],
  [{ status: 3 }, undefined],
  [{ status: 8 }, undefined],
])('the next step after %o', (enroll, next) => {
  const given = nextOf(enroll as unknown as Enroll)
  if (next) expect(given).toMatchObject(next)
  else expect(given).toBeUndefined()
  // `toMatchObject` ignores fields that the row leaves out, so a question that should not be there
  // is caught only by this comparison.
  expect(given?.question).toBe(next?.question)
})
