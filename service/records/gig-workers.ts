/** Who offers to work by the day. */
import type { Account } from './accounts.ts'
import { areaNamed, dictionaries, entryOf } from './dictionaries.ts'
import { idsFrom } from './lists.ts'
import { resumeOf, shownPersonal } from './resumes.ts'

/**
 * Category and district are kept as ids; their entries are looked up when the worker is shown.
 */
export interface GigWorker {
  id: number
  owner: Account
  category_id: number
  district_id: number
}
export const gigWorkers: GigWorker[] = []
const newId = idsFrom(13001)

/**
 * Does not look for an earlier entry, so a second call for the same owner adds a second worker.
 */
export function addGigWorker(owner: Account, category_id: number, district_id: number): GigWorker {
  const worker = { id: newId(), owner, category_id, district_id }
  gigWorkers.push(worker)
  return worker
}

/**
 * Personal details are read from the resume at each call, so later edits show. Without a real name
 * the nickname stands in, and 13800000001 becomes `138****0001`.
 */
export function shownGigWorker({ id, owner, category_id, district_id }: GigWorker) {
  const { realname, gender_text, work_experience, education_level } = shownPersonal(resumeOf(owner))
  return {
    id,
    username: realname || owner.nickname,
    gender_text,
    work_experience,
    education_level,
    mobile_masked: owner.mobile.replace(/^(\d{3})\d{4}/, '$1****'),
    category: entryOf(dictionaries.task_category, category_id),
    district: areaNamed(district_id),
  }
}
