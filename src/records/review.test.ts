/*
 * Covers the wording around reviews: what a review is about, its tags, its job, and the scores and
 * tags on offer. The expected lists are written as texts joined by spaces, which keeps the table
 * of cases short.
 */
import { expect, test } from 'vitest'
import type { EmploymentKind, Review, ReviewSource } from '@/api'
import { getSourceLabel, reviewedJob, scoreLabels, splitTags, tagOptions } from './review'

// The source decides first, so a job stays `职位` even with a kind of employment. Gigs and
// resignations take the kind's label, and an empty kind falls back to `零工`.
test.each<[ReviewSource, EmploymentKind | undefined, string]>([
  ['job', 'fulltime', '职位'],
  ['interview', undefined, '面试'],
  ['gig', 'dispatch', '派遣工'],
  ['resignation', 'fulltime', '全职'],
  ['resignation', '', '零工'],
])('%s of %s is called %s', (source_type, employment_type, label) =>
  expect(getSourceLabel({ source_type, employment_type })).toBe(label),
)

test('tags are split at commas, and a review’s job is read from any of its fields', () => {
  expect([splitTags('准时结算,,态度好'), splitTags(null)]).toEqual([['准时结算', '态度好'], []])
  expect(reviewedJob({ job_name: '', position_name: '厨师' } as Review)).toBe('厨师')
})

const [company, employer] = ['办公环境 福利待遇 晋升空间', '沟通态度 按时结算 工作环境']
const [work, rest] = ['环境好 福利好 有发展 氛围好 加班少 领导好 交通便利', '环境好 福利好 有发展 氛围好 领导好 制度完善 推荐']
// Resignations and unknown sources share the default tags, which differ from those for jobs and
// interviews.
test.each([
  ['job', company, work],
  ['interview', company, work],
  ['gig', employer, '准时结算 态度好 工作轻松 环境好 沟通顺畅 推荐'],
  ['resignation', company, rest],
  ['', company, rest],
])('a person’s review of "%s" has its own scores and tags; a company always rates a worker', (source_type, labels, tags) => {
  expect([scoreLabels(source_type, false).join(' '), tagOptions(source_type).join(' ')]).toEqual([labels, tags])
  // For a company's review the source makes no difference.
  expect(scoreLabels(source_type, true)).toEqual(['工作能力', '工作态度', '团队协作'])
})
