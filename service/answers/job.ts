/*
 * Searches and recommends open jobs, and takes applications for them. Both listings narrow the
 * shared `jobs` array to the caller's city with `inCity`, turn records into their shown form and
 * cut out a page. Optional filters go through `same`, so that an absent one lets all jobs pass.
 */
import { apply } from '../records/applications.ts'
import { categoryPath } from '../records/dictionaries.ts'
import { distance, isOpen, jobs, jobsFor, shownJob, type Job } from '../records/jobs.ts'
import { nameOf } from '../records/companies.ts'
import { resumeOf } from '../records/resumes.ts'
import { answer, find, page } from '../service.ts'

/**
 * A wanted id that is missing, zero, negative or not a number means no restriction: `same('-1',
 * 5)` is true. Otherwise one of the ids must equal it: `same('3', 1, 3)` is true, `same('3', 1)`
 * false.
 */
const same = (wanted: string | undefined, ...ids: unknown[]) =>
  !(Number(wanted) > 0) || ids.some((id) => Number(id) === Number(wanted))
/**
 * A `cityid` of 0 lets open jobs of all cities through, by the rule of `same`.
 */
const inCity = (cityid: number) => (job: Job) => isOpen(job) && same(String(cityid), job.city_id)
/** The kinds of job that the home screen's grid leads to. */
const isKind = (kind: string | undefined, { salary_type }: Job) => !kind || (kind === '2') === [1, 2].includes(salary_type)

answer('GET open', 'dedozoda.job/lists', (query, { cityid }) => {
  // `pos` is longitude first, then latitude. Without it both become 0 and `here` stays undefined,
  // which turns off the distance filter and the distance sort.
  const [lng = 0, lat = 0] = (query.pos ?? '').split(',').map(Number)
  const here = lng && lat ? { lat, lng } : undefined
  // Empty parts must go before the conversion: `Number('')` is 0, and jobs would then need a
  // benefit with id 0.
  const benefits = (query.benefit_id ?? '').split(',').filter(Boolean).map(Number)
  // Pay ranges only have to overlap: for 6000 to 8000, a job at 5500 to 7000 stays, since 7000 >=
  // 6000 and 5500 <= 8000. An empty maximum counts as unlimited.
  const found = jobs
    .filter(inCity(cityid))
    .filter(
      (job) =>
        (!query.q || `${job.job_name}${nameOf(job.company)}`.includes(query.q)) &&
        isKind(query.cate_type, job) &&
        same(query.channel, job.channel) &&
        same(query.category_id, ...categoryPath(job.job_category_id).map(({ id }) => id)) &&
        same(query.salary_type, job.salary_type) &&
        job.salary_max >= Number(query.salary_min ?? 0) &&
        job.salary_min <= Number(query.salary_max || Infinity) &&
        same(query.work_experience_id, job.work_experience_id) &&
        same(query.education_level_id, job.education_level_id) &&
        benefits.every((id) => job.benefit_ids.includes(id)) &&
        same(query.district_id, job.district_id) &&
        (!Number(query.distance) || !here || distance(job.locations[0], here) <= Number(query.distance)),
    )
  // Sorting in place is fine here, as `filter` has made a new array and `jobs` keeps its order.
  if (query.sort === 'new' || query.sort === '1') found.sort((a, b) => b.refreshtime - a.refreshtime)
  // `|| 0` treats two jobs as equally far when the subtraction gives NaN, which is no valid order.
  if (query.sort === 'distance' && here)
    found.sort((a, b) => distance(a.locations[0], here) - distance(b.locations[0], here) || 0)
  return page(found.map(shownJob), query)
})

/** What suits the person comes first; the rest of the city fills up. */
answer('GET open', 'dedozoda.job/recommend_jobs', ({ fill, ...query }, { cityid, me }) => {
  // Guests and accounts of other groups have no suiting jobs, so without `fill` they get an empty
  // list.
  const suiting = me?.group_id === 1 ? jobsFor(resumeOf(me)).filter(inCity(cityid)) : []
  // Jobs that are already in `suiting` are left out, or they would appear twice.
  const others = fill ? jobs.filter((job) => inCity(cityid)(job) && !suiting.includes(job)) : []
  return { jobs: page([...suiting, ...others].map(shownJob), query).data }
})

answer('POST', 'dedozoda.job/apply', ({ job_id, skip }, { me }) => ({ id: apply(me, find(jobs, job_id), !!Number(skip)).id }))
