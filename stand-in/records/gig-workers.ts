/** Profiles of people who look for gig work, one for each person. */
import type { GigProfile } from '../../src/api/index.ts'
import { Group } from '../../src/records/codes/accounts.ts'
import { Refusal } from '../refusal.ts'
import type { Account } from './accounts.ts'
import { areaNamed, dictionaries, entryOf } from './dictionaries.ts'
import { newIds } from './lists.ts'
import { resumeOf } from './resumes.ts'
import { shownUser } from './talks.ts'

/**
 * Keeps the gig profiles in a list in memory and looks them up by the account that owns them,
 * which is compared as an object. Saving creates a profile or changes the existing one, so a
 * repeated save doesn't add a second. What employers get depends on the privacy settings of the
 * person's resume, which are read at the time of the call.
 */
export interface GigWorker extends GigProfile {
  id: number
  owner: Account
}
export const gigWorkers: GigWorker[] = []
const newId = newIds()
export const gigWorkerOf = (owner: Account) => gigWorkers.find((worker) => worker.owner === owner)

export function saveGigWorker(owner: Account, form: GigProfile): GigWorker {
  if (owner.group_id === Group.company) throw new Refusal('请切换到个人账号')
  const { username, mobile, idcard, address, category_id, fav_district_id } = form
  // Number gives NaN for a missing id and 0 for an empty one, so both count as not chosen, as does
  // an id of "0".
  if (![username, mobile, idcard, address].every(Boolean) || !Number(category_id) || !Number(fav_district_id))
    throw new Refusal('请填写完整的求职意向')
  const known = gigWorkerOf(owner)
  // The existing record is changed in place, so it keeps its position in the list and references
  // to it stay current.
  if (known) return Object.assign(known, form)
  const worker = { ...form, id: newId(), owner }
  gigWorkers.push(worker)
  return worker
}
/** Removes the profile of a deleted account. */
export function closeGigWorker(owner: Account): void {
  const at = gigWorkers.findIndex((worker) => worker.owner === owner)
  // Without a profile the index is -1, and splice would then remove the last person's profile.
  if (at >= 0) gigWorkers.splice(at, 1)
}

/**
 * Gives the full number, or refuses if the person hides it; the masked one is part of
 * shownGigWorker.
 */
export function numberOf({ owner, mobile }: GigWorker): string {
  if (resumeOf(owner).privacy.hide_mobile) throw new Refusal('对方已隐藏手机号码')
  return mobile
}
/** The profile as employers see it: with a masked phone number, and without what the person hides. */
export function shownGigWorker({ id, owner, ...form }: GigWorker) {
  // The identity card number and the address are left out on purpose of the result. The mask keeps
  // the first three digits and the last four of an 11-digit number: 13812345678 becomes
  // 138****5678.
  const { username, mobile, gender, summary, fav_salary, category_id, fav_district_id, education_id, work_experience_id } = form
  const { id: user_id, avatar } = shownUser(owner)
  return {
    id,
    user_id,
    username,
    summary,
    fav_salary,
    gender_text: ['', '男', '女'][Number(gender)],
    mobile_masked: mobile.replace(/^(\d{3})\d{4}/, '$1****'),
    user: { id: user_id, avatar, logintime_text: ['刚刚活跃', '今日活跃', '3日内活跃'][id % 3] },
    category: entryOf(dictionaries.task_category, category_id),
    fav_district: areaNamed(fav_district_id),
    education: resumeOf(owner).privacy.hide_education ? undefined : entryOf(dictionaries.education_levels, education_id),
    work_experience: entryOf(dictionaries.work_experience, work_experience_id),
  }
}
