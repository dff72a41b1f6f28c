/** Which persons suit a company. */
import { categoryPath } from './dictionaries.ts'
import { isOpen, jobsOf } from './jobs.ts'
import type { Company } from './companies.ts'
import { isPublic, resumes } from './resumes.ts'

/** Those who look for the kind of work that one of its open jobs is, in the same city. */
export const talentsFor = (company: Company) =>
  resumes.filter(
    (resume) =>
      isPublic(resume, company.owner) &&
      jobsOf(company).some(
        (job) =>
          isOpen(job) &&
          resume.job_intention.some(
            ({ fav_city_id, fav_category_id }) =>
              fav_city_id === job.city_id && categoryPath(fav_category_id)[1] === categoryPath(job.job_category_id)[1],
          ),
      ),
  )
