/*
 * Serves résumés from both sides: companies browse, bookmark and invite talents, while people read
 * their own intentions and manage their attached files. `shownTalent` is the basic public form,
 * with the first intention only; `shownKnown` builds on it and replaces that by the whole list.
 * Clients therefore get an object or null in one case and an array in the other.
 */
import { companyOf } from '../records/companies.ts'
import { favouritesOf, toggleFavourite, viewsOf } from '../records/marks.ts'
import { isPublic, resumeOf, resumes, shownIntention, shownPersonal, type Resume } from '../records/resumes.ts'
import { Refusal } from '../refusal.ts'
import { answer, find, page } from '../service.ts'

/** A talent as lists show it. */
export const shownTalent = (resume: Resume) => ({
  id: resume.id,
  personal: shownPersonal(resume),
  job_intention: resume.job_intention[0] ? shownIntention(resume.job_intention[0]) : null,
  updatetime: resume.updatetime,
})

answer('GET open', 'dedozoda.resume/lists', ({ sort, ...query }, { cityid, me }) => {
  // Any intention for the city is enough, though `shownTalent` shows just the first, so a listed
  // talent may display another city. Without a city, all résumés visible to the caller stay.
  const found = resumes.filter(
    (resume) => isPublic(resume, me) && (!cityid || resume.job_intention.some(({ fav_city_id }) => fav_city_id === cityid)),
  )
  // Sorts the copy that `filter` made, not the shared `resumes`.
  if (sort === 'new') found.sort((a, b) => b.updatetime - a.updatetime)
  return page(found.map(shownTalent), query)
})

answer('POST', 'dedozoda.resume/get_interview', ({ resume_id }, { me }) => {
  const resume = find(resumes, resume_id)
  const { audit_status, quota } = companyOf(me)
  // The audit is tested before the quota, so a company that fails both is told about the audit.
  // The quota is only checked here, not reduced.
  if (audit_status !== 1) throw new Refusal('企业认证通过后才能邀请面试', -1)
  if (quota.interview_num <= 0) throw new Refusal('面试邀请次数已用完', -1)
  // The owner's account id is added because `id` is that of the résumé.
  return { ...shownTalent(resume), user_id: resume.owner.id }
})

answer('GET', 'dedozoda.resume/job_intention', (_, { me }) => resumeOf(me).job_intention.map(shownIntention))
answer('GET', 'dedozoda.resume/resume_files', (_, { me }) => resumeOf(me).resume_files)
answer('POST', 'dedozoda.resume/add_files', ({ files }, { me }) => {
  if (!Array.isArray(files)) throw new Refusal('请上传简历附件')
  const resume = resumeOf(me)
  // Replaces the whole list, so files that aren't sent again are gone, and an empty array clears
  // it. Only three fields are kept: `{ name: 'cv.pdf' }` is stored with an empty `file_ext` and
  // `file`.
  resume.resume_files = files.map(({ name = '', file_ext = '', file = '' }) => ({ name, file_ext, file }))
  return resume.resume_files
})

/** A talent with all intentions, as a company's own lists show it. */
const shownKnown = (resume: Resume) => ({
  ...shownTalent(resume),
  user_id: resume.owner.id,
  job_intention: resume.job_intention.map(shownIntention),
  personal_tags: resume.personal_tags,
})
answer('GET', 'dedozoda.resume/fav_list', (query, { me }) => page(favouritesOf(me, resumes).map(shownKnown), query))
// The view time belongs to the visit, not to the résumé, so it is added to each row here.
answer('GET', 'dedozoda.resume/my_look', (query, { me }) =>
  page(
    viewsOf(me, resumes).map(({ record, time }) => ({ ...shownKnown(record), view_time: time })),
    query,
  ),
)
answer('POST', 'dedozoda.resume/toggle_fav', ({ id }, { me }) => ({ is_fav: toggleFavourite(me, find(resumes, id)) }))
