/*
 * Compares the texts of a talent's card for a single job intention, a list of them and none.
 */
import { expect, test } from 'vitest'
import type { KnownTalent } from '@/api'
import { describe } from './known-talent'

const intention = (name: string, salary?: string) => ({
  fav_category: { id: 1, category_name: name },
  expect_salary: salary && { id: 1, name: salary },
  fav_city: { shortname: '淮安' },
  job_type_text: '全职',
})
const personal = { work_experience: { id: 1, name: '1-3年' }, education_level: null }

// A single intention with a `star` supplies the post and its salary, and its city is not among the
// tags. For a list, the tags hold all cities first, then all job types, then the personal tags.
// Without an intention, even a `star` of 1 gives no post.
test.each([
  [
    'a single job intention',
    { star: '1', job_intention: intention('会计', '5000元'), personal },
    { post: '会计', salary: '5000元/月', tags: ['1-3年', '全职'], posts: [] },
  ],
  [
    'several job intentions',
    { star: '0', job_intention: [intention('会计', '5000元'), intention('出纳')], personal_tags: [{ id: 1, name: '细心' }] },
    { post: undefined, salary: '5000元/月、', tags: ['淮安', '淮安', '全职', '全职', '细心'], posts: ['会计', '出纳'] },
  ],
  ['no job intention', { star: 1, job_intention: null, personal: null }, { post: undefined, salary: '', tags: [], posts: [] }],
])('a talent with %s', (_, talent, said) => {
  expect(describe(talent as unknown as KnownTalent)).toEqual(said)
})
