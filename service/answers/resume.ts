import { isPublic, resumes, shownIntention, shownPersonal, type Resume } from '../records/resumes.ts'
import { answer, page } from '../service.ts'

/** A talent as lists show it. */
export const shownTalent = (resume: Resume) => ({
  id: resume.id,
  personal: shownPersonal(resume),
  job_intention: resume.job_intention[0] ? shownIntention(resume.job_intention[0]) : null,
  updatetime: resume.updatetime,
})

answer('GET open', 'dedozoda.resume/lists', ({ sort, ...query }, { cityid, me }) => {
  const found = resumes.filter(
    (resume) => isPublic(resume, me) && (!cityid || resume.job_intention.some(({ fav_city_id }) => fav_city_id === cityid)),
  )
  if (sort === 'new') found.sort((a, b) => b.updatetime - a.updatetime)
  return page(found.map(shownTalent), query)
})
