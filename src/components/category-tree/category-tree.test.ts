/*
 * Runs the job search and the lookup by id on a small tree whose ids mix numbers and strings, as
 * both must match either way.
 */
import { expect, test } from 'vitest'
import type { JobCategory } from '@/api'
import { jobWithId, searchJobs } from './category-tree'

const entry = (id: number | string, category_name: string, childlist?: JobCategory[]) => ({ id, category_name, childlist })
const tree = [
  entry(1, '信息技术', [entry(11, '开发', [entry(111, 'Java工程师'), entry('112', '测试')])]),
  entry(2, '餐饮', [entry(21, '后厨', [entry(211, '厨师')]), entry(22, '空')]),
]

// `技术` occurs only in the top-level name `信息技术`, so it finds that field's jobs only with paths. A
// blank keyword finds nothing rather than every job.
test.each<[string, boolean, string[]]>([
  [' JAVA ', false, ['Java工程师']],
  ['技术', false, []],
  ['技术', true, ['Java工程师', '测试']],
  ['厨', true, ['厨师']],
  ['  ', true, []],
])('a search for "%s" (with paths: %s) finds %j', (keyword, withPaths, names) =>
  expect(searchJobs(tree, keyword, withPaths).map(({ job }) => job.category_name)).toEqual(names),
)

// 11 is in the tree, but on the second level, so it is no job.
test.each([
  ['111', 'Java工程师'],
  [112, '测试'],
  [11, undefined],
  [0, undefined],
  [null, undefined],
])('the job with the id %s is %s', (id, name) => expect(jobWithId(tree, id)?.category_name).toBe(name))
