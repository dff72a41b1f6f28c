// @vitest-environment node
import { afterEach, expect, test } from 'vitest'
import { addAccount } from './accounts.ts'
import { seconds, setClock } from './clock.ts'
import { addInstitution, addTraining, joinTraining } from './trainings.ts'
import { addActivity, decideSignup, signCount, signUp, signupOf } from './volunteering.ts'

afterEach(() => setClock())
const person = () => addAccount({ group_id: 1, mobile: '13700000000' })
/**
 * Counts from the current clock, so several calls within a test add up.
 */
const later = (days: number) => setClock(new Date((seconds() + days * 86400) * 1000))
/**
 * Computed once when the module loads: it starts in a day, so `later(1)` is enough to reach the
 * start.
 */
const span = { start: seconds() + 86400, end: seconds() + 2 * 86400 }

test('a person who is too late for a course can request another one; trainees and companies can’t', () => {
  const school = { name: '', purpose: '', contact_mobile: '', address: '', logo: '', image: '', images: [], description: '' }
  const institution = addInstitution({ ...school, district_id: 8871 })
  const ids = { category_id: 1, major_id: 1, level_id: 1 }
  // With a single place, the first trainee fills the course.
  const course = addTraining({ ...ids, ...span, name: '焊工班', institution, plan_count: 1, contact: '' })
  const first = person()
  // Returns a function, so that `expect` can call it and catch the refusal. Without an argument it
  // registers a new person.
  const join =
    (who = person()) =>
    () =>
      joinTraining(course, who)
  expect(join(addAccount({ group_id: 2, mobile: '' }))).toThrow(expect.objectContaining({ code: 0 }))
  join(first)()
  expect(join(first)).toThrow(expect.objectContaining({ code: 0 }))
  // The course is full. Code -2 sets being too late apart from the refusals with code 0, for a
  // company or a repeated registration.
  expect(join()).toThrow(expect.objectContaining({ code: -2 }))
  later(1)
  // Now the start has passed as well, and the code stays the same.
  expect(join()).toThrow(expect.objectContaining({ code: -2 }))
})

test('refused and cancelled volunteers free their places, and can sign up again', () => {
  const about = { name: '清洁', category: '', image: '', images: [], address: '', content: '' }
  // Exactly enough for one person and the crew of 12.
  const activity = addActivity({ ...about, ...span, plan_count: 13 })
  const [me, team] = [person(), addAccount({ group_id: 2, mobile: '' })]
  const form = { signup_type: 1, company_name: '', username: '王小明', mobile: '13700000000', team_count: 1 }
  const crew = { ...form, signup_type: 2, company_name: '安澜保洁', team_count: 12 }
  const mine = signUp(me, activity, form)
  signUp(team, activity, crew)
  expect(signCount(activity)).toBe(13)
  expect(() => signUp(me, activity, form)).toThrow()
  // The places are counted in people and not in sign-ups: two sign-ups fill all 13.
  expect(() => signUp(person(), activity, form)).toThrow()
  decideSignup(mine, 'refuse')
  expect(signCount(activity)).toBe(12)
  // Works because the refusal has freed the place and no longer blocks the same person.
  const again = signUp(me, activity, form)
  decideSignup(again, 'accept')
  // An accepted volunteer can't be refused any more, only cancelled.
  expect(() => decideSignup(again, 'refuse')).toThrow()
  decideSignup(again, 'cancel')
  // The cancelled sign-up is still found, with status -1, but doesn't count.
  expect([signCount(activity), signupOf(me, activity)?.status]).toEqual([12, -1])
  later(1)
  // A place is free again, so it is the start of the activity that prevents this one.
  expect(() => signUp(me, activity, form)).toThrow()
})
