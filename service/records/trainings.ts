/** Courses, and who has signed up for them. */
import type { Account } from './accounts.ts'
import { dateText } from './clock.ts'
import { dictionaries, entryOf } from './dictionaries.ts'
import { idsFrom } from './lists.ts'

/**
 * Keeps courses in the order they were added, each with the accounts that have signed up.
 * `addTraining` starts with no trainees; signing up means pushing an account onto `trainees`,
 * which `trainingsOf` then searches by identity.
 */
interface TrainingForm {
  name: string
  category_id: number
  institution: string
  plan_count: number
  /** Seconds since the epoch. */
  start: number
  end: number
}
export interface Training extends TrainingForm {
  id: number
  trainees: Account[]
}
export const trainings: Training[] = []
const newId = idsFrom(12001)

export function addTraining(form: TrainingForm): Training {
  const training = { ...form, id: newId(), trainees: [] }
  trainings.push(training)
  return training
}
export const trainingsOf = (person: Account) => trainings.filter(({ trainees }) => trainees.includes(person))

/**
 * `enroll_status` follows from the number of trainees: with a `plan_count` of 40 it is 1 up to 39
 * trainees and 2 from the 40th on.
 */
export const shownTraining = ({ id, name, category_id, institution, plan_count, start, end, trainees }: Training) => ({
  id,
  name,
  category: entryOf(dictionaries.train_category, category_id),
  institution: { name: institution },
  plan_count,
  train_start_text: dateText(start),
  train_end_text: dateText(end),
  enroll_status: trainees.length < plan_count ? 1 : 2,
})
