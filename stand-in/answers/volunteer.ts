/*
 * Lists volunteer activities, shows one with the caller's own signup, and takes new signups.
 */
import { activities, shownActivity, signUp, signupOf } from '../records/volunteering.ts'
import { answer, find, page } from '../service.ts'

answer('GET open', 'dedozoda.volunteer/lists', (query) => page(activities.map(shownActivity), query))
answer('GET open', 'dedozoda.volunteer/detail', ({ id }, { me }) => {
  const activity = find(activities, id)
  // Raised before the activity is shown, so each request for the details counts as a view.
  activity.view_count++
  const mine = signupOf(me, activity)
  return { ...shownActivity(activity), my_signup: mine && { status: mine.status, username: mine.username } }
})
answer('POST', 'dedozoda.volunteer/signup', ({ activity_id, ...form }, { me, setMessage }) => {
  const { company_name, username, mobile } = form
  // A team has at least one member: "3" gives 3, while empty text, "0" and "-4" all give 1.
  const [signup_type, team_count] = [Number(form.signup_type), Math.max(1, parseInt(form.team_count) || 1)]
  signUp(me, find(activities, activity_id), { signup_type, company_name, username, mobile, team_count })
  setMessage('报名成功，请等待审核')
})
