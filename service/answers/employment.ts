/*
 * Shows a company the details of one employment. The lookup accepts a record only if its company
 * is the caller's, and `shown` then flattens the linked résumé, owner and job into one object.
 */
import { companyOf, nameOf } from '../records/companies.ts'
import { employments, type Employment } from '../records/employments.ts'
import { answer, find } from '../service.ts'

/**
 * `job &&` passes an absent job through as it is, where reading its `job_name` would throw.
 */
const shown = ({ company, resume, job, ...employment }: Employment) => ({
  id: employment.id,
  employee_name: resume.personal.realname,
  user: { nickname: resume.owner.nickname, mobile: resume.owner.mobile, avatar: resume.owner.avatar },
  position: employment.position,
  job: job && { job_name: job.job_name },
  salary_amount: employment.salary_amount,
  probation_days: employment.probation_months,
  entry_date_text: employment.entry_date,
  company_name: nameOf(company),
  work_company_name: nameOf(company),
})

answer('POST', 'dedozoda.employment/company_detail', ({ id }, { me }) => ({
  employment: shown(find(employments, id, ({ company }) => company === companyOf(me))),
}))
