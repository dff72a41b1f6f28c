/*
 * Shows job fairs and the company stands at them, open to guests except for the list of viewed
 * companies.
 */
import { companies } from '../records/companies.ts'
import { fairs, shownFair, shownStand } from '../records/fairs.ts'
import { viewsOf } from '../records/marks.ts'
import { answer, find, page } from '../service.ts'

answer('GET open', 'dedozoda.job_fairs/index', (query) => page(fairs.map(shownFair), query))
answer('GET open', 'dedozoda.job_fairs/detail', ({ fairs_id }) => shownFair(find(fairs, fairs_id)))
// An empty search keeps every stand, as each name includes the empty string.
answer('GET open', 'dedozoda.job_fairs/fairs_company', ({ fairs_id, q = '', ...query }) =>
  page(
    find(fairs, fairs_id)
      .stands.map(shownStand)
      .filter(({ enterprise }) => enterprise.company_name.includes(q.trim())),
    query,
  ),
)
/** The companies at fairs that the account has viewed. */
answer('GET', 'dedozoda.job_fairs/my_view', (query, { me }) => {
  const seen = viewsOf(me, companies).map(({ record }) => record)
  // Follows the order of the fairs, not of the views; a company with stands at two fairs appears
  // twice.
  const stands = fairs.flatMap(({ stands }) => stands).filter(({ company }) => seen.includes(company))
  return page(stands.map(shownStand), query)
})
