/** Work by the day, in each state that a worker can see, and courses. */
import { confirm } from '../records/agreements.ts'
import { daysAgo, seconds } from '../records/clock.ts'
import { addGigWorker } from '../records/gig-workers.ts'
import { toggleFavourite } from '../records/marks.ts'
import {
  addTask,
  answerOffer,
  arrive,
  askToFinish,
  enrol,
  inviteWorker,
  offerHire,
  refuseEnrolment,
  settle,
  startWork,
  type Enrolment,
} from '../records/tasks.ts'
import { addTraining } from '../records/trainings.ts'
import { chen, company, person, yuncang } from './cast.ts'

/**
 * Fills the records with tasks, enrolments, favourites and courses, mostly around one worker. It
 * takes her through the same functions that serve real enrolments, so statuses, notices and wallet
 * entries come about by themselves. A row of `hers` says how far along `road` its enrolment gets.
 */
const gig = (employer: string, name: string, category: number, worker_price: string, work_address: string) =>
  addTask(company(employer).owner, {
    name,
    category_ids: [category],
    worker_price,
    work_address,
    work_start_time: '08:30',
    work_end_time: '17:30',
    num: 5,
  })
const confirmed = (enrolment: Enrolment) => answerOffer(enrolment, true)
/**
 * The order matters, as each step accepts the status that the one before it leaves: 9, 2, 10, 4,
 * 5, 7.
 */
const road = [offerHire, confirmed, arrive, startWork, askToFinish, settle]
/** Days ago, and how many steps she has come since. */
const hers: [days: number, steps: number, ...Parameters<typeof gig>][] = [
  [24, 6, '云仓物流', '年中大促分拣', 2, '220.00', '淮安区物流园3号库'],
  [6, 5, '洪泽湖食品', '礼盒打包', 2, '180.00', '洪泽区工业园东七道'],
  [5, 4, '安澜保洁', '新楼开荒保洁', 4, '200.00', '清江浦区水渡口大道'],
  [3, 2, '金湖电子', '展会布置', 5, '240.00', '淮安国际展览中心'],
  [1, 1, '云仓物流', '夜间卸货理货', 1, '260.00', '淮安区物流园1号库'],
  [0.5, 0, '运河酒店', '宴会传菜', 5, '160.00', '清江浦区运河路18号'],
]
confirm(chen, 'gig_worker')
for (const [days, steps, ...form] of hers) {
  // The task is made inside the callback too, so it is dated together with the enrolment.
  const enrolment = daysAgo(days, () => enrol(chen, gig(...form)))
  // The steps fall later than the enrolment: for 24 days they are dated 19.2 days ago. With 0
  // steps the slice is empty and the enrolment stays at 0.
  for (const step of road.slice(0, steps)) daysAgo(days * 0.8, () => step(enrolment))
  if (steps > 3) Object.assign(enrolment, { total_days: 2, total_hours: 16 })
  // For 6 steps `settle` has filled this in already; for 5 it shows the wage while payment is
  // still awaited.
  if (steps > 4) enrolment.settle_amount = enrolment.task.worker_price
}
daysAgo(9, () => refuseEnrolment(enrol(chen, gig('清江纺织', '面料搬运', 1, '210.00', '清江浦区纺织路6号'))))
const promotion = gig('洪泽湖食品', '超市试吃促销', 3, '190.00', '淮安万达广场')
inviteWorker(promotion, chen)

for (const task of [promotion, gig('安澜保洁', '写字楼擦窗', 4, '230.00', '淮安市民中心')]) toggleFavourite(chen, task)
for (const [i, name] of ['黄秀英', '丁伟'].entries()) {
  // The first name gets 4 and 8871, the second 1 and 8872.
  const worker = addGigWorker(person(name), 4 - i * 3, 8871 + i)
  for (const account of [chen, yuncang.owner]) toggleFavourite(account, worker)
}
toggleFavourite(yuncang.owner, promotion)

const courses: [name: string, category: number, institution: string, days: number][] = [
  ['叉车司机初级班', 3, '淮安技师学院', 12],
  ['养老护理员周末班', 5, '淮安康养培训中心', -20],
]
for (const [name, category_id, institution, days] of courses) {
  // A course lasts 14 days, so 12 gives one that ends in 26 days, and -20 one that ended 6 days
  // ago.
  const start = seconds() + days * 86400
  addTraining({ name, category_id, institution, plan_count: 40, start, end: start + 14 * 86400 }).trainees.push(chen)
}
