import { expect, test } from 'vitest'
import type { EmploymentKind, Review, ReviewSource } from '@/api'
import { getSourceLabel, reviewedJob, splitTags } from './review'

test.each<[ReviewSource, EmploymentKind | undefined, string]>([
  ['job', 'fulltime', '职位'],
  ['interview', undefined, '面试'],
  ['gig', 'dispatch', '派遣工'],
  ['resignation', 'fulltime', '全职'],
  ['resignation', '', '零工'],
])('%s of %s is called %s', (source_type, employment_type, label) =>
  expect(getSourceLabel({ source_type, employment_type })).toBe(label),
)

test('tags and jobs are read from whatever is there', () => {
  expect([splitTags('准时结算,,态度好'), splitTags(null)]).toEqual([['准时结算', '态度好'], []])
  expect(reviewedJob({ job_name: '', position_name: '厨师' } as Review)).toBe('厨师')
})
