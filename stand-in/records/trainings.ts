/** Training courses and their institutions, trainees, and requests for other courses. */
import type { Code } from '../../src/api/index.ts'
import { Group } from '../../src/records/codes/accounts.ts'
import { TrainingStatus } from '../../src/records/codes/public.ts'
import { Refusal } from '../refusal.ts'
import type { Account } from './accounts.ts'
import { dateText, seconds } from './clock.ts'
import { areaPath, cities, dictionaries, entryOf } from './dictionaries.ts'
import { byId, newIds } from './lists.ts'

export interface Institution {
  id: number
  name: string
  purpose: string
  contact_mobile: string
  address: string
  district_id: number
  /** Missing if the institution hasn't given its location. */
  lat?: number
  lng?: number
  logo: string
  image: string
  images: string[]
  description: string
}
export const institutions: Institution[] = []
const newInstitutionId = newIds()

/**
 * Returns the stored object itself. Trainings should refer to this object, as shownInstitution
 * matches them by identity.
 */
export function addInstitution(form: Omit<Institution, 'id'>): Institution {
  const institution = { ...form, id: newInstitutionId() }
  institutions.push(institution)
  return institution
}

interface TrainingForm {
  name: string
  category_id: number
  major_id: number
  level_id: number
  institution: Institution
  /**
   * The number of places. Unlike the count of a volunteering activity, 0 doesn't mean unlimited
   * here: such a course is full from the outset.
   */
  plan_count: number
  /** Seconds since the epoch. */
  start: number
  end: number
  contact: string
}
interface Training extends TrainingForm {
  id: number
  trainees: Account[]
  createtime: number
}
export const trainings: Training[] = []
const newId = newIds()

export function addTraining(form: TrainingForm): Training {
  const training = { ...form, id: newId(), trainees: [], createtime: seconds() }
  trainings.push(training)
  return training
}
/**
 * Finds the person by identity and includes courses that have begun or ended.
 */
export const trainingsOf = (person: Account) => trainings.filter(({ trainees }) => trainees.includes(person))

/**
 * Worked out afresh on each call from the clock and the number of trainees. The start is tested
 * first: a course with 20 of 20 places taken is full until it starts, and then counts as begun.
 */
export const enrollStatus = ({ start, trainees, plan_count }: Training): Code<typeof TrainingStatus> =>
  start <= seconds() ? TrainingStatus.begun : trainees.length < plan_count ? TrainingStatus.open : TrainingStatus.full

/** Refuses with the code -2 if the course is full or has begun. The app then offers to request another one. */
export function joinTraining(training: Training, person: Account): void {
  if (person.group_id !== Group.person) throw new Refusal('请使用个人账号报名')
  // Comes before the status check, so someone already enrolled in a full course gets this message
  // and not the offer to request another one.
  if (training.trainees.includes(person)) throw new Refusal('您已报名该培训')
  const status = enrollStatus(training)
  if (status !== TrainingStatus.open)
    throw new Refusal(
      `该培训${status === TrainingStatus.full ? '已报满' : '已开课'}，是否填写培训意愿？有合适的班次时我们会联系您`,
      -2,
    )
  // Reached only while a place is free, which keeps the number of trainees within plan_count.
  training.trainees.push(person)
}

/**
 * Turns the ids into dictionary entries and the times into dates. Phone and address come from the
 * institution, as the course has none of its own.
 */
export const shownTraining = (training: Training) => {
  const { id, name, category_id, major_id, level_id, institution, plan_count, start, end, trainees, contact } = training
  return {
    id,
    name,
    category: entryOf(dictionaries.train_category, category_id),
    major: entryOf(dictionaries.train_major, major_id),
    level: entryOf(dictionaries.train_level, level_id),
    institution: { name: institution.name },
    plan_count,
    enroll_count: trainees.length,
    train_start_text: dateText(start),
    train_end_text: dateText(end),
    contact,
    contact_phone: institution.contact_mobile,
    address: institution.address,
    enroll_status: enrollStatus(training),
  }
}

/**
 * job_count is the number of the institution's courses, including those that have begun or ended.
 */
export const shownInstitution = (institution: Institution) => {
  const { id, name, purpose, contact_mobile, address, logo, description, lat, lng } = institution
  const [, city, district] = areaPath(institution.district_id)
  // The coordinates under district are those of the city, looked up by its id. They are there even
  // if the institution hasn't given its own location, provided that the city is found.
  const at = byId(cities, city?.id)
  return {
    id,
    name,
    purpose,
    contact_mobile,
    address,
    logo,
    description,
    lat,
    lng,
    job_count: trainings.filter((training) => training.institution === institution).length,
    district: { name: district?.name, lat: at?.lat, lng: at?.lng },
  }
}

/** A request for a course that isn't offered. */
interface Wish {
  id: number
  by: Account
  username: string
  mobile: string
  category_id: number
  major_id: number
  district_id: number
  place: string
}
export const wishes: Wish[] = []
const newWishId = newIds()

export function addWish(form: Omit<Wish, 'id'>): void {
  const { username, mobile, category_id, major_id, district_id, place } = form
  // An id of 0 counts as not chosen, just as an empty text counts as not filled in.
  if (![username, mobile, category_id, major_id, district_id, place].every(Boolean)) throw new Refusal('请填写完整的培训意愿')
  wishes.push({ ...form, id: newWishId() })
}
/**
 * Needs the very object from the list, as it is found by identity. void discards the array that
 * splice returns.
 */
export const closeWish = (wish: Wish) => void wishes.splice(wishes.indexOf(wish), 1)
