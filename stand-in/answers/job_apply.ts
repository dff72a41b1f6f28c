/*
 * Lists applications for the person who sent them or the company that received them, and lets the
 * company turn one down.
 */
import { applications, applicationsAt, applicationsOf, refuseApplication, shownApplication } from '../records/applications.ts'
import { companyOf } from '../records/companies.ts'
import { shownApplicant } from '../records/recruitment.ts'
import { answer, find, page } from '../service.ts'

answer('GET', 'dedozoda.job_apply/apply_list', (query, { me }) => page(applicationsOf(me).map(shownApplication), query).data)

answer('GET', 'dedozoda.job_apply/company_list', ({ status, ...query }, { me }) => {
  // Compares with undefined so that '0' still filters.
  const wanted = applicationsAt(companyOf(me)).filter((one) => status === undefined || one.status === Number(status))
  return page(wanted.map(shownApplicant), query)
})
answer('POST', 'dedozoda.job_apply/reject/id/:id', ({ id }, { me }) => {
  // Only the owner of the job's company can reach the application.
  const application = find(applications, id, ({ job }) => job.company.owner === me)
  refuseApplication(application)
  // Read after the refusal, so the reply carries the new status.
  return { job_apply: { status: application.status } }
})
