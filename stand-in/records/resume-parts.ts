/** Saves and deletes the parts of a resume, one at a time. */
import type { ListedModule } from '../../src/api/index.ts'
import { find } from '../service.ts'
import { seconds } from './clock.ts'
import { areaPath, dictionaries } from './dictionaries.ts'
import { newPartId, type Intention, type Resume } from './resumes.ts'

type Given = Record<string, unknown>

/** Copies the request's values into existing fields of the record, converted to the type of each field. */
function assignFields(record: object, given: Given): void {
  const fields = record as Given
  for (const [name, held] of Object.entries(fields))
    if (given[name] !== undefined && typeof held !== 'object')
      fields[name] = typeof held === 'number' ? Number(given[name]) || 0 : String(given[name] ?? '')
}

const blankIntention = (): Intention => ({
  id: newPartId(),
  job_type: 0,
  fav_province_id: 0,
  fav_city_id: 0,
  fav_area_id: 0,
  fav_category_id: 0,
  expect_salary_id: 0,
  industry_category_id: 0,
})
const period = { start: '', end: '' }
const lists = {
  job_intention: { of: (resume: Resume) => resume.job_intention, blank: blankIntention },
  work: {
    of: (resume: Resume) => resume.works,
    blank: () => ({ id: newPartId(), job_title: '', company_name: '', ...period, detail: '' }),
  },
  education: {
    of: (resume: Resume) => resume.educations,
    blank: () => ({ id: newPartId(), school_name: '', education_level_id: 0, major: '', ...period }),
  },
  skill: { of: (resume: Resume) => resume.skills, blank: () => ({ id: newPartId(), skill_name: '', level_id: 0 }) },
}
type Item = { id: number }

/** Changes the item with the given id; without an id, adds a new one. */
export function saveItem(resume: Resume, module: ListedModule, given: Given): Item {
  const { of, blank } = lists[module]
  const items: Item[] = of(resume)
  const item = given.id ? find(items, String(given.id)) : blank()
  assignFields(item, { ...given, id: item.id })
  if (!items.includes(item)) items.push(item)
  resume.updatetime = seconds()
  return item
}

export function deleteItem(resume: Resume, module: ListedModule, id: string): Item {
  const items: Item[] = lists[module].of(resume)
  const item = find(items, id)
  items.splice(items.indexOf(item), 1)
  resume.updatetime = seconds()
  return item
}

export function savePersonal(resume: Resume, given: Given): void {
  assignFields(resume.personal, given)
  // The account has the same picture.
  resume.owner.avatar = resume.personal.avatar || resume.owner.avatar
  resume.updatetime = seconds()
}

/** Tags from the platform's list keep their ids there; the person's own get new ones. */
export function saveTags(resume: Resume, names: readonly string[]): void {
  resume.personal_tags = names.map((name) => ({
    id: Number(dictionaries.resume_personal_tags.find((tag) => tag.name === name)?.id) || newPartId(),
    name,
  }))
  resume.updatetime = seconds()
}

export function saveSummary(resume: Resume, given: Given): void {
  assignFields(resume.summary, given)
  resume.updatetime = seconds()
}

/** Saves personal data and the main job intention together, which is the minimum for applying. */
export function saveQuickly(resume: Resume, given: Given): void {
  savePersonal(resume, given)
  const [main = blankIntention()] = resume.job_intention
  assignFields(main, given)
  main.fav_province_id = Number(areaPath(main.fav_city_id)[0]?.id) || 0
  resume.job_intention[0] = main
}
