/*
 * Checks the texts shown for a candidate: the state of the hire, and the details merged from the
 * service's profile and the resume.
 */
import { expect, test } from 'vitest'
import type { Candidate } from '@/api'
import { candidateDetails, recruitmentStatusText } from './candidate'

const candidate = (fields: object) => fields as Candidate

// An `employment_id` of '0' counts as none, so the status beside it is ignored. While the status
// is missing, acceptance is read from either of two fields; a status of 0 still waits for the
// employee.
test.each([
  [{}, '已录用'],
  [{ employment_id: '0', employment_status: 1 }, '已录用'],
  [{ employment_id: 6001, employment_status: null, employment_user_accept: '1' }, '待企业办理'],
  [{ employment_id: 6001, user_accept: 1 }, '待企业办理'],
  [{ employment_id: 6001, employment_status: 0 }, '待员工确认'],
  [{ employment_id: 6001, employment_status: '2' }, '已入职'],
  [{ employment_id: 6001, employment_status: 3 }, '已离职'],
  [{ employment_id: 6001, employment_status: 4 }, '离职中'],
  [{ employment_id: 6001, employment_status: 5 }, '已取消'],
])('a hire with %o reads %s', (fields, text) => expect(recruitmentStatusText(candidate(fields))).toBe(text))

test('the profile from the service takes precedence over the resume, and unknown details stay empty', () => {
  const resume = {
    personal: { realname: '陈晓雨', age: 27, education_level: { name: '大专' } },
    job_intention: [{ fav_city: { name: '淮安' }, fav_area: { name: '清江浦区' }, expect_salary: { name: '5000-8000元' } }],
  }
  // The empty education name falls back to the resume's, while the salary here replaces the
  // resume's 5000-8000元.
  const candidate_profile = { education_name: '', intent_salary_name: '6000-8000元' }
  expect(candidateDetails(candidate({ resume, candidate_profile }))).toEqual({
    name: '陈晓雨',
    age: '27岁',
    post: '职位信息已失效',
    salary: '6000-8000元/月',
    education: '大专',
    experience: '',
    category: '',
    region: '淮安·清江浦区',
  })
  expect(candidateDetails({})).toMatchObject({ name: '候选人资料待完善', salary: '', region: '' })
})
