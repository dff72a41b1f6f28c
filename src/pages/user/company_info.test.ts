/*
 * Checks the line that sums up a company and the caption of a review, which depends on the
 * review's source type and on whether a job name is known.
 */
import { expect, test } from 'vitest'
import type { Review } from '@/api'
import { commentJobText, companyMetaText } from './company_info'

test('the line under the name leaves out missing fields', () => {
  const scale = { id: 1, name: '20-99人' }
  expect(companyMetaText({ city: { name: '淮安市', shortname: '淮安' }, company_scale: scale })).toBe('淮安  |  20-99人')
  expect(companyMetaText({})).toBe('')
})

// A gig review gets the general text despite its job name, because its source type has no subject.
test.each([
  [{ source_type: 'interview', job_name: '焊工' }, '面试职位：焊工'],
  [{ source_type: 'interview' }, '面试评价'],
  [{ source_type: 'job', job_title: '电工' }, '职位：电工'],
  [{ source_type: 'job' }, '职位评价'],
  [{ source_type: 'gig', job_name: '搬运' }, '企业评价'],
] as [Review, string][])('%o is about "%s"', (review, about) => expect(commentJobText(review)).toBe(about))
