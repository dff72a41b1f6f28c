/*
 * Lets visitors browse trainings and their institutions, and lets signed-in people enroll or leave
 * a wish for a training. Lists are filtered on the stored records first, then turned into their
 * shown form and paged. Enrolling and wishes are handed to the training records, and the success
 * message is set only after they return.
 */
import { TrainingStatus } from '../../src/records/codes/public.ts'
import { matchesFilter } from '../records/lists.ts'
import * as record from '../records/trainings.ts'
import { pictureAt } from '../outside/pictures.ts'
import { answer, find, page } from '../service.ts'

const { trainings, institutions, shownTraining, shownInstitution } = record

answer('GET', 'dedozoda.train/my_train', (query, { me }) => page(record.trainingsOf(me).map(shownTraining), query))

/** A filter that is empty, 0 or -1 matches everything. */
answer('GET open', 'dedozoda.train/jobs', (query) => {
  // The search text may occur in the name of the training or of its institution. A training must
  // pass this and all the filters; the district is the institution's, and the status is worked out
  // by `enrollStatus`.
  const { q = '', status, category_id, major_id, level_id, district_id, institution_id } = query
  const found = trainings.filter(
    (training) =>
      `${training.name}${training.institution.name}`.includes(q.trim()) &&
      matchesFilter(status, record.enrollStatus(training)) &&
      matchesFilter(category_id, training.category_id) &&
      matchesFilter(major_id, training.major_id) &&
      matchesFilter(level_id, training.level_id) &&
      matchesFilter(district_id, training.institution.district_id) &&
      matchesFilter(institution_id, training.institution.id),
  )
  return page(found.map(shownTraining), query)
})
// `filter` returns a new array, so sorting by newest first leaves the shared `trainings` in their
// order.
answer('GET open', 'dedozoda.train/new_jobs', () =>
  trainings
    .filter((training) => record.enrollStatus(training) === TrainingStatus.open)
    .sort((a, b) => b.createtime - a.createtime)
    .slice(0, 4)
    .map(shownTraining),
)
answer('GET open', 'dedozoda.train/job_detail/job_id/:id', ({ id }) => shownTraining(find(trainings, id)))
answer('POST', 'dedozoda.train/job_enroll', ({ job_id }, { me, setMessage }) => {
  record.joinTraining(find(trainings, job_id), me)
  setMessage('报名成功，开课前老师会联系您')
})
answer('POST', 'dedozoda.train/add_intention', (form, { me, setMessage }) => {
  const { username, mobile, place } = form
  const [category_id, major_id, district_id] = [Number(form.category_id), Number(form.major_id), Number(form.district_id)]
  record.addWish({ by: me, username, mobile, place, category_id, major_id, district_id })
  setMessage('提交成功，有合适的培训时我们会联系您')
})

/**
 * Adds full picture addresses to the shown institution, built from the origin of the request
 * because the records hold only paths.
 */
const shown = (institution: record.Institution, origin: string) => ({
  ...shownInstitution(institution),
  image_text: pictureAt(origin, institution.image),
  images_text: institution.images.map((path) => pictureAt(origin, path)),
})
answer('GET open', 'dedozoda.train/index', ({ q = '', ...query }, { origin }) =>
  page(
    institutions.filter(({ name }) => name.includes(q.trim())).map((institution) => shown(institution, origin)),
    query,
  ),
)
answer('GET open', 'dedozoda.train/institution_detail', ({ institution_id }, { origin }) =>
  shown(find(institutions, institution_id), origin),
)
