/*
 * Checks which contexts an account may choose, depending on its type and on what is offered.
 */
import { expect, test } from 'vitest'
import type { SentenceContext } from '@/api'
import { filterSentenceContexts } from './sentence-contexts'

const context = (name: string, scene: string, role_type: string) => ({ name, scene, role_type }) as SentenceContext
const boss = context('老板', 'task', 'employer')

// Offers keep their order and their own names; a missing name is filled in from the defaults. If
// no offer fits the account type, all its defaults appear.
test.each([
  [1, undefined, ['个人求职', '零工接单', '雇主任务']],
  ['2', [], ['企业招聘', '雇主任务']],
  [2, '' as never, ['企业招聘', '雇主任务']],
  [2, [context('求职', 'recruit', 'personal'), boss], ['老板']],
  [1, [boss, context('求职', 'recruit', 'personal')], ['老板', '求职']],
  [1, [context(null as never, 'recruit', 'personal')], ['个人求职']],
  [2, [context('接单', 'task', 'worker')], ['企业招聘', '雇主任务']],
])('an account of type %s that is offered %j can choose %j', (group_id, offered, names) =>
  expect(filterSentenceContexts(offered, group_id).map(({ name }) => name)).toEqual(names),
)
