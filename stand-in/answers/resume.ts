/*
 * Serves resumes to their owners and to companies looking for staff: search, favourites, views,
 * details, files and contact data. What a reader sees depends on who asks, so `readerOf` turns the
 * caller into a company or nothing, and `personalFor` and `resumeFor` shape the data for that
 * reader. `mayRead` decides whether a resume can be opened and also filters the saved lists.
 * `talentFor` gives the short form with one intention, and `knownTo` extends it with all of them.
 */
import { AuditStatus, Group } from '../../src/records/codes/accounts.ts'
import { codeFor, pictureAt } from '../outside/pictures.ts'
import { accounts, type Account } from '../records/accounts.ts'
import { certifiedCompany, companyOf } from '../records/companies.ts'
import { categoryPath } from '../records/dictionaries.ts'
import { matchesFilter } from '../records/lists.ts'
import { favouritesOf, isFavourite, noteView, toggleFavourite, viewersOf, viewsOf } from '../records/marks.ts'
import { hasApplied, isInvited, mayRead, personalFor, readerOf, resumeFor, unlockContact } from '../records/recruitment.ts'
import { isPublic, resumeOf, resumes, shownIntention, type Resume } from '../records/resumes.ts'
import { listTalents } from '../records/talents.ts'
import { Refusal } from '../refusal.ts'
import { answer, find, page } from '../service.ts'

/** A talent as lists show it. */
const talentFor = (me: Account | undefined) => (resume: Resume) => ({
  id: resume.id,
  personal: personalFor(resume, readerOf(me)),
  job_intention: resume.job_intention[0] ? shownIntention(resume.job_intention[0]) : null,
  updatetime: resume.updatetime,
})

answer('GET open', 'dedozoda.resume/lists', ({ sort, ...query }, { cityid, me }) => {
  // The age range comes as "20,30". With "20" alone the upper bound stays at 200.
  const [youngest = 0, oldest = 200] = (query.age ?? '').split(',').filter(Boolean).map(Number)
  const found = resumes.filter((resume) => {
    // No reader is passed, so the search compares the same data whoever asks. A missing age counts
    // as 0 and falls out of a range that starts higher.
    const { age = 0, gender, education_level, work_experience, willing_dispatch } = personalFor(resume)
    // The filters on place, salary and category must all hold for the same intention: one that
    // fits the city and another that fits the salary are not enough. A resume without intentions
    // is not listed.
    return (
      isPublic(resume, me) &&
      matchesFilter(query.gender, gender) &&
      matchesFilter(query.education_level_id, education_level?.id) &&
      matchesFilter(query.work_experience_id, work_experience?.id) &&
      matchesFilter(query.willing_dispatch, willing_dispatch) &&
      (!query.age || (age >= youngest && age <= oldest)) &&
      resume.job_intention.some((wanted) => {
        // All categories on the path are compared, so an intention is also found through a
        // category above its own. The search text is looked for in these category names, not in
        // the rest of the resume.
        const path = categoryPath(wanted.fav_category_id)
        return (
          matchesFilter(String(cityid), wanted.fav_city_id) &&
          matchesFilter(query.district_id, wanted.fav_area_id) &&
          matchesFilter(query.salary_id, wanted.expect_salary_id) &&
          matchesFilter(query.category_id, ...path.map(({ id }) => id)) &&
          (!query.q || path.some(({ category_name }) => category_name.includes(query.q!)))
        )
      })
    )
  })
  // With any other `sort`, the resumes keep the order in which they are stored.
  if (sort === 'new') found.sort((a, b) => b.updatetime - a.updatetime)
  return page(found.map(talentFor(me)), query)
})

answer('ASK', 'dedozoda.resume/get_interview', ({ resume_id }, { me }) => {
  const resume = find(resumes, resume_id, mayRead(me))
  const { quota } = certifiedCompany(me, '邀请面试', -1)
  // This only checks that an invitation is left and does not use one up.
  if (quota.interview_num <= 0) throw new Refusal('面试邀请次数已用完', -1)
  return { ...talentFor(me)(resume), user_id: resume.owner.id }
})

answer('GET', 'dedozoda.resume/job_intention', (_, { me }) => resumeOf(me).job_intention.map(shownIntention))
answer('GET', 'dedozoda.resume/resume_files', (_, { me }) => resumeOf(me).resume_files)
answer('POST', 'dedozoda.resume/add_files', ({ files }, { me }) => {
  if (!Array.isArray(files)) throw new Refusal('请上传简历附件')
  const resume = resumeOf(me)
  // The submitted files replace the whole list, so files that should stay must be sent again. Each
  // entry is reduced to three fields, with empty text for those left out.
  resume.resume_files = files.map(({ name = '', file_ext = '', file = '' }) => ({ name, file_ext, file }))
  return resume.resume_files
})

/** A talent with all intentions, as a company's own lists show it. */
const knownTo = (me: Account) => (resume: Resume) => ({
  ...talentFor(me)(resume),
  user_id: resume.owner.id,
  job_intention: resume.job_intention.map(shownIntention),
  personal_tags: resume.personal_tags,
})
// Resumes are filtered by `mayRead` before the favourites are picked, so one that the company may
// no longer read drops out of the list.
answer('GET', 'dedozoda.resume/fav_list', (query, { me }) =>
  page(favouritesOf(me, resumes.filter(mayRead(me))).map(knownTo(me)), query),
)
answer('GET', 'dedozoda.resume/my_look', (query, { me }) =>
  page(
    viewsOf(me, resumes.filter(mayRead(me))).map(({ record, time }) => ({ ...knownTo(me)(record), view_time: time })),
    query,
  ),
)
answer('POST', 'dedozoda.resume/toggle_fav', ({ id }, { me }) => ({ is_fav: toggleFavourite(me, find(resumes, id)) }))

answer('GET', 'dedozoda.resume/recommend_resumes', (query, { me }) => page(listTalents(companyOf(me)).map(talentFor(me)), query))
answer('GET', 'dedozoda.resume/look_my', (query, { me }) => {
  // Viewers are listed if they are persons, their account still exists and their resume may be
  // read. The account test comes before `resumeOf`, so no resume is looked up for a removed
  // account.
  const viewers = viewersOf(companyOf(me)).filter(
    ({ account }) => account.group_id === Group.person && accounts.includes(account) && mayRead(me)(resumeOf(account)),
  )
  return page(
    viewers.map(({ account, time }) => ({ ...knownTo(me)(resumeOf(account)), view_time: time })),
    query,
  )
})

answer('GET open', 'dedozoda.resume/resume_detail', ({ id }, { me }) => {
  const resume = find(resumes, id, mayRead(me))
  const company = readerOf(me)
  // A company under review is stopped before `noteView`, so its attempt does not count as a view.
  // The extra data lets the client react to the status.
  if (company?.audit_status === AuditStatus.underReview)
    throw new Refusal('企业资料正在审核', 0, { audit_status: AuditStatus.underReview })
  // The view is noted under the company's owner, whichever account of the company is reading.
  if (company) noteView(company.owner, resume)
  const own = { mobile: resume.personal.mobile || me?.mobile, email: resume.personal.email }
  const shown = resumeFor(resume, company)
  // Owners get their own contact data laid over the shown version, with the account's mobile if
  // the resume has none. `is_apply` is 1 for the owner as well as for a company where they have
  // applied.
  return {
    resume: resume.owner === me ? { ...shown, personal: { ...shown.personal, ...own } } : shown,
    is_fav: isFavourite(me, resume),
    is_interviewing: Number(isInvited(company, resume)),
    is_apply: Number(resume.owner === me || hasApplied(company, resume)),
  }
})
/** Only the owner and companies where they have applied get the files. All others get the file types. */
answer('GET open', 'dedozoda.resume/resume_files_prev', ({ resume_id }, { me }) => {
  const resume = find(resumes, resume_id)
  // Without a company as reader, only the test for the owner can open the files, unless
  // `hasApplied` accepts a missing company.
  const isOpen = resume.owner === me || hasApplied(readerOf(me), resume)
  return isOpen ? resume.resume_files : resume.resume_files.map(({ file_ext }) => ({ file_ext }))
})
answer('POST', 'dedozoda.resume/get_contact', ({ resume_id }, { me }) => {
  const company = certifiedCompany(me, '查看联系方式')
  const resume = find(resumes, resume_id, mayRead(me))
  // Unlocking has to come before `resumeFor`, which then builds the data for a company that has
  // access. If it refuses, no contact data is returned.
  unlockContact(company, resume)
  const { mobile, email } = resumeFor(resume, company).personal
  return { mobile, email }
})
answer('GET', 'dedozoda.resume/poster_info/id/:id', ({ id }, { origin }) => {
  const resume = find(resumes, id)
  // The poster can be passed on, so it uses the personal data as shown without a reader.
  const { avatar, realname, age, education_level, work_experience } = personalFor(resume)
  const [wanted] = resume.job_intention.map(shownIntention)
  // Missing parts are dropped before joining, so a resume without an age leaves no stray
  // separator. Without an intention the third text is empty, and the salary reads as negotiable.
  return {
    img1: pictureAt(origin, avatar),
    img2: codeFor(origin, 'pages/company/talent_details', resume.id),
    text1: realname || '求职者',
    text2: [age && `${age}岁`, education_level?.name, work_experience?.name].filter(Boolean).join(' · '),
    text3: wanted?.fav_category?.category_name ?? '',
    text4: wanted?.expect_salary ? `${wanted.expect_salary.name}/月` : '面议',
    tip: '长按识别二维码，查看人才详情',
  }
})
