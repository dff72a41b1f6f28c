/** The talents recommended to a company. */
import { isOneOf } from '../../src/api/values.ts'
import { EmploymentStatus } from '../../src/records/codes/employments.ts'
import { categoryPath } from './dictionaries.ts'
import { employmentsAt } from './employments.ts'
import { areasOf, isOpen, jobsOf } from './jobs.ts'
import type { Company } from './companies.ts'
import { isPublic, resumes, type Resume } from './resumes.ts'

const isAt = (company: Company, resume: Resume) =>
  employmentsAt(company).some(
    (one) => one.resume === resume && !isOneOf(one.status, EmploymentStatus.gone, EmploymentStatus.calledOff),
  )
/** People who look for work of the kind and in the city of one of its open jobs, and don't work there already. */
const talentsFor = (company: Company) =>
  resumes.filter(
    (resume) =>
      isPublic(resume, company.owner) &&
      !isAt(company, resume) &&
      jobsOf(company).some(
        (job) =>
          isOpen(job) &&
          resume.job_intention.some(
            ({ fav_city_id, fav_category_id }) =>
              areasOf(job).includes(fav_city_id) && categoryPath(fav_category_id)[1] === categoryPath(job.job_category_id)[1],
          ),
      ),
  )

/** The talents that a company has already seen in its list. */
const listed = new WeakMap<Company, Set<Resume>>()
export const newTalentsFor = (company: Company) => talentsFor(company).filter((resume) => !listed.get(company)?.has(resume))
export function listTalents(company: Company): Resume[] {
  const found = talentsFor(company)
  listed.set(company, new Set(found))
  return found
}
