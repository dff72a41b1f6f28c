/*
 * Covers the jobs that people search, view, save, report and apply for, including jobs sent in a
 * chat. Searches start from the shared job list, drop what doesn't fit, sort if asked and page
 * last. The lists, details and recommendations are open to guests, for whom `me` may be missing;
 * the marks and applications belong to an account.
 */
import { isOneOf } from '../../src/api/values.ts'
import { Group } from '../../src/records/codes/accounts.ts'
import { SalaryType } from '../../src/records/codes/hiring.ts'
import type { Account } from '../records/accounts.ts'
import { codeFor, pictureAt } from '../outside/pictures.ts'
import { applicationsOf, apply } from '../records/applications.ts'
import { categoryPath } from '../records/dictionaries.ts'
import { areasOf, distance, isOpen, jobCard, jobRecord, jobs, jobsFor, salaryText, shownJob, type Job } from '../records/jobs.ts'
import { companies, nameOf } from '../records/companies.ts'
import { matchesFilter } from '../records/lists.ts'
import { favouritesOf, isFavourite, noteView, toggleFavourite, viewsOf } from '../records/marks.ts'
import { report } from '../records/reports.ts'
import { resumeOf, resumes } from '../records/resumes.ts'
import { findPeer, jobsIn } from '../records/talks.ts'
import { Refusal } from '../refusal.ts'
import { answer, find, page } from '../service.ts'
import { talkOf } from './chat.ts'

/**
 * Takes the city first and returns the test for a job, so that it can be handed straight to
 * `filter`. Closed jobs never pass, whatever the city.
 */
const inCity = (cityid: number) => (job: Job) => isOpen(job) && matchesFilter(cityid, ...areasOf(job))
/** The filter behind the home screen's grid: kind 2 is work by the hour or day, kind 1 all other jobs. */
const isKind = (kind: string | undefined, { salary_type }: Job) =>
  !kind || (kind === '2') === isOneOf(salary_type, SalaryType.hourly, SalaryType.daily)

answer('GET open', 'dedozoda.job/lists', (query, { cityid }) => {
  // `pos` holds longitude before latitude. A missing position gives 0 for both, and a 0 in either
  // one counts as no position.
  const [lng = 0, lat = 0] = (query.pos ?? '').split(',').map(Number)
  const here = lng && lat ? { lat, lng } : undefined
  const benefits = (query.benefit_id ?? '').split(',').filter(Boolean).map(Number)
  // All conditions must hold. The salary ranges need only overlap: a job paying 5000 to 8000 fits
  // a search from 7000 to 10000. An empty maximum means no limit. A job must offer every requested
  // benefit, while any category on its path may match. The distance limit is ignored without a
  // position.
  const found = jobs
    .filter(inCity(cityid))
    .filter(
      (job) =>
        (!query.q || `${job.job_name}${nameOf(job.company)}`.includes(query.q)) &&
        isKind(query.cate_type, job) &&
        matchesFilter(query.channel, job.channel) &&
        matchesFilter(query.category_id, ...categoryPath(job.job_category_id).map(({ id }) => id)) &&
        matchesFilter(query.salary_type, job.salary_type) &&
        job.salary_max >= Number(query.salary_min ?? 0) &&
        job.salary_min <= Number(query.salary_max || Infinity) &&
        matchesFilter(query.work_experience_id, job.work_experience_id) &&
        matchesFilter(query.education_level_id, job.education_level_id) &&
        benefits.every((id) => job.benefit_ids.includes(id)) &&
        matchesFilter(query.district_id, ...areasOf(job)) &&
        (!Number(query.distance) || !here || distance(job.locations[0], here) <= Number(query.distance)),
    )
  // `filter` has made a new array, so sorting in place leaves the shared list of jobs in its
  // order.
  if (query.sort === 'new' || query.sort === '1') found.sort((a, b) => b.refreshtime - a.refreshtime)
  // Without a position the order stays as it is. `|| 0` turns NaN, as from subtracting two
  // infinite distances, into a tie.
  if (query.sort === 'distance' && here)
    found.sort((a, b) => distance(a.locations[0], here) - distance(b.locations[0], here) || 0)
  return page(found.map(shownJob), query)
})

/** Jobs that match the person's intentions. With `fill`: those in the current city, then its other jobs. */
answer('GET open', 'dedozoda.job/recommend_jobs', ({ fill, ...query }, { cityid, me }) => {
  // Guests and companies have no intentions to match, so they start with an empty list and get
  // jobs only with `fill`.
  const suiting = me?.group_id === Group.person ? jobsFor(resumeOf(me)).filter(fill ? inCity(cityid) : isOpen) : []
  // Leaves out the jobs already found, which would otherwise appear twice.
  const others = fill ? jobs.filter((job) => inCity(cityid)(job) && !suiting.includes(job)) : []
  return { jobs: page([...suiting, ...others].map(shownJob), query).data }
})

answer('GET open', 'dedozoda.job/detail', ({ job_id }, { me }) => {
  const job = find(jobs, job_id)
  // Counts each opening, also by guests and repeated ones; only an account gets an entry in its
  // own list of views.
  job.view_num++
  if (me) noteView(me, job)
  // An application with any status counts, so long as it is among the person's applications.
  const is_applying = !!me && applicationsOf(me).some((application) => application.job === job)
  return { job: jobRecord(job), is_fav: isFavourite(me, job), is_applying }
})
answer('GET', 'dedozoda.job/fav_list', (query, { me }) => page(favouritesOf(me, jobs).map(jobRecord), query))
answer('GET', 'dedozoda.job/my_look', (query, { me }) =>
  page(
    viewsOf(me, jobs).map(({ record, time }) => ({ ...shownJob(record), view_time: time })),
    query,
  ),
)
answer('POST', 'dedozoda.job/toggle_fav', ({ job_id }, { me }) => ({ is_fav: toggleFavourite(me, find(jobs, job_id)) }))
answer('GET', 'dedozoda.job/poster_info/job_id/:job_id', ({ job_id }, { origin }) => {
  const job = find(jobs, job_id)
  const { job_name, salary_text, city, district, work_experience, education_level, benefits } = jobRecord(job)
  // A job without a demand says so on the poster; otherwise the line would have a gap between its
  // dots.
  const demands = [work_experience?.name ?? '经验不限', education_level?.name ?? '学历不限']
  return {
    img1: pictureAt(origin, job.company.info.logo),
    img2: codeFor(origin, 'pages/user/post_info', job.id),
    text1: job_name,
    text2: [`${city.name}${district?.name ?? ''}`, ...demands].join(' · '),
    text3: salary_text,
    text4: job.company.info.full_name || nameOf(job.company),
    tip: '长按识别二维码，查看职位详情',
    benefits: benefits.map(({ name }) => ({ name })),
  }
})
// The fixed values follow the spread, so a `by` in the request can't replace the account that
// reports.
answer('POST', 'dedozoda.job/inform', ({ job_inform_type_id, job_id, kind, ...fields }, { me }) =>
  report({ ...fields, by: me, kind: kind ?? 'job', about: Number(job_id), type: Number(job_inform_type_id) }),
)

// `skip` arrives as text, where '0' would count as true; the detour through a number makes it
// false.
answer('POST', 'dedozoda.job/apply', ({ job_id, skip }, { me }) => ({ id: apply(me, find(jobs, job_id), !!Number(skip)).id }))

/** The latest job of the other side that was sent in the chat. */
const jobBetween = (me: Account, receive_user_id: string): Job | undefined =>
  jobsIn(talkOf(me, { receive_user_id })).find(({ company }) => String(company.owner.id) === receive_user_id)
answer('GET', 'dedozoda.job/chat_peer', ({ receive_user_id }, { me }) => {
  const peer = findPeer(receive_user_id)
  if (!peer) throw new Refusal('对方账号不存在')
  // Either side may be the company, so the first company and the first résumé owned by one of the
  // two are taken. An id stays undefined if neither has one, and so does the session before the
  // first talk.
  const sides = [me, peer]
  return {
    company_id: companies.find(({ owner }) => sides.includes(owner))?.id,
    resume_id: resumes.find(({ owner }) => sides.includes(owner))?.id,
    session_id: talkOf(me, { receive_user_id })?.id,
    group_id: me.group_id,
    peer_group_id: peer.group_id,
    can_apply: Number(!!jobBetween(me, receive_user_id)),
  }
})
answer('ASK', 'dedozoda.job/chat_job', ({ receive_user_id }, { me }) => {
  // Uses the same lookup as `can_apply` above, so that the refusal comes exactly when that is 0.
  // Jobs sent by the asking side don't count.
  const job = jobBetween(me, receive_user_id)
  if (!job) throw new Refusal('请先让对方发送职位后再投递')
  return job.id
})
// Wraps each job in `message_text`, as in a chat message, and adds the urgency and the salary to
// the card.
answer('GET', 'dedozoda.job/chat_job_lists', ({ receive_user_id }, { me }) =>
  jobsIn(talkOf(me, { receive_user_id })).map((job) => ({
    message_text: { ...jobCard(job), in_hurry: job.in_hurry, salary_text: salaryText(job) },
  })),
)
