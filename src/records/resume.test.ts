/*
 * Starts from a complete person and intention, then removes or moves one detail at a time to see
 * whether the resume still counts as ready.
 */
import { expect, test } from 'vitest'
import type { Resume } from '@/api'
import { isQuickResumeReady } from './resume'

const personal = {
  realname: '陈晓雨',
  gender: '2',
  mobile: '138',
  education_level_id: 3,
  work_experience_id: 1,
  current_state_id: '1',
}
const intention = { job_type: 1, fav_city_id: 887, fav_area_id: 1, fav_category_id: 101, expect_salary_id: '32' }

// The text "0" is truthy, so its row fails only because choices are compared as numbers. An
// education level of 0 is made up for by the first school's.
test.each([
  ['all is there', { personal, job_intention: [intention] }, true],
  [
    'the education stands with the schools only',
    { personal: { ...personal, education_level_id: 0 }, educations: [{ education_level_id: '2' }], job_intention: [intention] },
    true,
  ],
  ['a choice is "0"', { personal: { ...personal, gender: '0' }, job_intention: [intention] }, false],
  ['there is no intention', { personal, job_intention: [] }, false],
  ['there is no resume', null, false],
])('%s', (_, resume, isReady) => expect(isQuickResumeReady(resume as unknown as Resume)).toBe(isReady))
