/*
 * Lists the caller's job applications, answering with the bare rows of the page.
 */
import { applicationsOf, shownApplication } from '../records/applications.ts'
import { answer, page } from '../service.ts'

answer('GET', 'dedozoda.job_apply/apply_list', (query, { me }) => page(applicationsOf(me).map(shownApplication), query).data)
