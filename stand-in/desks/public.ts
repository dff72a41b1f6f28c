/*
 * Registers desks for volunteer signups and training wishes. Signups pass through review and can
 * be cancelled later, whereas a wish is only closed once the person has been contacted.
 */
import { SignupStatus } from '../../src/records/codes/public.ts'
import { dictionaries, entryOf } from '../records/dictionaries.ts'
import { closeWish, wishes } from '../records/trainings.ts'
import { decideSignup, signups } from '../records/volunteering.ts'
import { desk } from '../operator.ts'
import { find } from '../service.ts'

desk({
  name: 'volunteers',
  title: '志愿活动报名',
  // Accepted signups stay listed because cancelling applies to them, and the route refuses an id
  // that isn't listed. The text marks them, as every case shows the same three buttons.
  cases: () =>
    signups
      .filter(({ status }) => status === SignupStatus.underReview || status === SignupStatus.accepted)
      .map(({ id, activity, username, company_name, team_count, status }) => ({
        id: String(id),
        text: `${activity.name}：${company_name} ${username} ${team_count}人${status !== SignupStatus.underReview ? '（已通过）' : ''}`,
      })),
  decisions: {
    accept: ['通过', (id) => decideSignup(find(signups, id), 'accept')],
    refuse: ['拒绝', (id) => decideSignup(find(signups, id), 'refuse')],
    cancel: ['取消已通过的', (id) => decideSignup(find(signups, id), 'cancel')],
  },
})

desk({
  name: 'training-wishes',
  title: '培训意愿',
  cases: () =>
    wishes.map(({ id, username, mobile, category_id, major_id, place }) => {
      // Looks up the category and the major in their dictionaries. An id without an entry leaves
      // its place before or after the 、 empty.
      const what = [entryOf(dictionaries.train_category, category_id), entryOf(dictionaries.train_major, major_id)]
      return { id: String(id), text: `${username} ${mobile}：${what.map((one) => one?.name).join('、')}，${place}` }
    }),
  decisions: { close: ['已联系', (id) => closeWish(find(wishes, id))] },
})
