/** Work by the day: what is offered, who offers to do it, and how far some of it has come. */
import { PriceMode } from '../../src/records/codes/gigs.ts'
import type { Account } from '../records/accounts.ts'
import { confirm } from '../records/agreements.ts'
import { dayAhead, daysAgo, today } from '../records/clock.ts'
import { beginSigning, createGigContract, sign } from '../records/contracts.ts'
import { areaPath, areas } from '../records/dictionaries.ts'
import { gigWorkers, saveGigWorker } from '../records/gig-workers.ts'
import { insureWork } from '../records/insurances.ts'
import { toggleFavourite } from '../records/marks.ts'
import { askForInvoice, titlesOf } from '../records/invoices.ts'
import { orders, settleOrder } from '../records/orders.ts'
import { realNameOf } from '../records/real-names.ts'
import { resumes } from '../records/resumes.ts'
import { orderTask } from '../records/task-orders.ts'
import {
  addTask,
  answerOffer,
  arrive,
  askToFinish,
  decideTask,
  enrol,
  finishTask,
  inviteWorker,
  offerHire,
  refuseEnrolment,
  startWork,
  type Enrolment,
  type Task,
} from '../records/tasks.ts'
import { templateWith } from '../records/templates.ts'
import { clockIn, clockOut } from '../records/work-days.ts'
import { chen, company, yuncang } from './cast.ts'

const districts = Object.fromEntries(
  areas.flatMap(({ childlist }) => childlist.flatMap(({ childlist }) => childlist.map(({ id, name }) => [name, Number(id)]))),
)
const about: Record<number, string> = {
  1: '装卸整箱货物，单件不超过25公斤，有叉车配合。需要身体健康、能吃苦，现场提供手套和饮用水。',
  2: '按订单分拣、打包、贴面单，坐站结合，不需要经验，现场有人带。请穿平底鞋。',
  3: '在指定区域介绍商品、引导试吃并登记意向，普通话流利，形象整洁，统一着装由现场提供。',
  4: '负责地面、玻璃和公共区域的清洁，工具和用品由现场提供，按区域验收。',
  5: '布置展位、引导来宾、结束后撤场，能听从现场安排，请自带身份证办理出入证。',
  6: '在商圈做路人问卷，每人约40份，培训半小时后上岗，问卷用手机填写。',
}

interface Plan {
  /** Each worker's, or the whole amount with a minus. */
  price: number
  count?: number
  /** How many days from now it begins, and how many it lasts. */
  starts?: number
  lasts?: number
  gender?: number
  hours?: string
}
/** Written, paid for and reviewed: workers find it. */
function gig(employer: string | Account, name: string, category: number, address: string, plan: Plan): Task {
  const { price, count = 5, starts = 3, lasts = 1, gender = 0, hours = '08:30-17:30' } = plan
  const owner = typeof employer === 'string' ? company(employer).owner : employer
  const [found] = Object.keys(districts).filter((district) => address.startsWith(district))
  const district_id = districts[found ?? '清江浦区']!
  const [province, city] = areaPath(district_id)
  const whole = price < 0
  const [work_start_time, work_end_time] = hours.split('-') as [string, string]
  const task = addTask(owner, {
    name,
    category_ids: [category],
    plan_count: count,
    price_mode: whole ? PriceMode.whole : PriceMode.perPerson,
    total_budget: (whole ? -price : price * count).toFixed(2),
    per_person_budget: (whole ? -price / count : price).toFixed(2),
    is_bargaining: whole ? 1 : 2,
    province_id: Number(province!.id),
    city_id: Number(city!.id),
    district_id,
    address,
    gender,
    work_start_date: dayAhead(starts),
    work_end_date: dayAhead(starts + lasts - 1),
    work_start_time,
    work_end_time,
    checkin_time: '',
    requirement: about[category]!,
    gps_lat: 33.5 + (district_id % 7) / 50,
    gps_lng: 119.02 + (name.length % 5) / 60,
    gps_range: 500,
    gps_address: address,
  })
  settleOrder(orderTask(task, 'alipay').order, 'alipay')
  decideTask(task, true)
  task.view_num = (name.length * 37 + price * 3) % 400
  return task
}

const offers: Parameters<typeof gig>[] = [
  ['云仓物流', '双旦大促包裹分拣', 2, '淮安区物流园3号库', { price: 200, count: 20, lasts: 5 }],
  ['云仓物流', '夜班卸车', 1, '淮安区物流园1号库', { price: 260, count: 6, hours: '20:00-04:00', gender: 1 }],
  ['安澜保洁', '写字楼外窗清洗', 4, '清江浦区淮海东路8号', { price: -1600, count: 4, starts: 2 }],
  ['洪泽湖食品', '礼盒装箱', 2, '洪泽区工业园东七道', { price: 180, count: 12, lasts: 3 }],
  ['运河酒店', '宴会传菜', 5, '清江浦区运河路18号', { price: 160, count: 8, hours: '15:30-21:30' }],
  ['金湖电子', '展会布置与撤场', 5, '清江浦区国际展览中心', { price: 240, count: 10, lasts: 2 }],
  ['洪泽湖食品', '周末超市试吃促销', 3, '清江浦区万达广场', { price: 190, count: 4, lasts: 2, gender: 2 }],
  ['清江纺织', '仓库搬迁', 1, '淮阴区纺织路6号', { price: -3000, count: 10, starts: 5 }],
  ['安澜保洁', '新房开荒保洁', 4, '淮安区翔宇大道66号', { price: 210, count: 3, starts: 1 }],
  ['金湖电子', '商圈满意度问卷', 6, '清江浦区水渡口广场', { price: 150, count: 6, hours: '10:00-16:00' }],
  ['运河酒店', '年会会场引导', 5, '清江浦区运河路18号', { price: 170, count: 5, starts: 8, hours: '13:00-20:00' }],
  ['清江纺织', '成品打包贴标', 2, '淮阴区纺织路6号', { price: 175, count: 15, lasts: 4 }],
]
export const open = offers.map((offer, i) => daysAgo(1 + i / 3, () => gig(...offer)))

/** Those who seek work by the day beside all else, Chen first: she is ready to enrol. */
for (const [i, { owner, personal, job_intention, summary }] of resumes.entries()) {
  const { form } = realNameOf(owner)
  const [wish] = job_intention
  if (!form || !wish || (owner !== chen && i % 3 === 2)) continue
  saveGigWorker(owner, {
    username: personal.realname,
    gender: personal.gender,
    mobile: personal.mobile,
    idcard: form.idcard,
    province_id: wish.fav_province_id,
    city_id: wish.fav_city_id,
    district_id: wish.fav_area_id,
    address: form.address || '翔宇大道18号',
    fav_district_id: wish.fav_area_id,
    category_id: 1 + (i % 6),
    fav_salary: String(160 + (i % 6) * 20),
    education_id: personal.education_level_id,
    properties_id: 1 + (i % 3),
    is_train: 1 + (i % 2),
    work_experience_id: personal.work_experience_id,
    summary: summary.content,
  })
}

/** How much of today has passed. */
const hourNow = (today().getHours() + today().getMinutes() / 60) / 24
const atWork = ({ gps_lat, gps_lng }: Task) => ({ lat: gps_lat + 0.0004, lng: gps_lng, photo: 'scenes/warehouse.svg' })
function workOn({ days, task }: Enrolment, day: number, isOver = true): void {
  const at = (hour: number) => Math.max(0, day + hourNow - hour / 24)
  daysAgo(at(8.4), () => clockIn(days, atWork(task), task))
  if (isOver) daysAgo(at(17.6), () => clockOut(days, atWork(task), task))
}
const confirmed = (enrolment: Enrolment) => answerOffer(enrolment, true)
/** Work begins under a contract that both have signed, and insured. */
function begin(enrolment: Enrolment): void {
  const { task } = enrolment
  const [gznr01, gzdd02, bc03, lxdh04] = [task.requirement, task.address, task.per_person_budget, task.employer.mobile]
  const contract = createGigContract(enrolment, templateWith(4)!, { gznr01, gzdd02, bc03, lxdh04 })
  for (const side of ['company', 'employee'] as const) {
    beginSigning(contract, side)
    sign(contract, side)
  }
  insureWork(enrolment)
  startWork(enrolment)
}
const road = [offerHire, confirmed, arrive, begin, askToFinish, ({ task }: Enrolment) => finishTask(task)]
/** Days ago, and how many steps she has come since. */
const hers: [days: number, steps: number, ...Parameters<typeof gig>][] = [
  [24, 6, '云仓物流', '年中大促分拣', 2, '淮安区物流园3号库', { price: 220, starts: 5, lasts: 2 }],
  [6, 5, '洪泽湖食品', '礼盒打包', 2, '洪泽区工业园东七道', { price: 180, starts: 2, lasts: 2 }],
  [5, 4, '安澜保洁', '新楼开荒保洁', 4, '清江浦区水渡口大道', { price: 200, starts: 1, lasts: 3 }],
  [3, 2, '金湖电子', '展会布置', 5, '清江浦区国际展览中心', { price: 240 }],
  [1, 1, '云仓物流', '夜间卸货理货', 1, '淮安区物流园1号库', { price: 260 }],
  [0.5, 0, '运河酒店', '婚宴传菜', 5, '清江浦区运河路18号', { price: 160 }],
]
/** A task that runs, and how far each of its people has come. */
const returns = daysAgo(2, () => gig('云仓物流', '退货清点上架', 2, '淮安区物流园3号库', { price: 190, starts: 0, lasts: 4 }))
export const crew = daysAgo(2, () => gigWorkers.slice(1, 6).map(({ owner }) => enrol(owner, returns)))
for (const [i, steps] of [4, 4, 5, 3, 0].entries()) {
  const enrolment = crew[i]!
  for (const step of road.slice(0, steps)) daysAgo(1.5, () => step(enrolment))
  if (steps > 3) workOn(enrolment, 1)
  if (steps === 4) workOn(enrolment, 0, false)
}
confirm(chen, 'gig_worker')
for (const [days, steps, ...form] of hers) {
  const enrolment = daysAgo(days, () => enrol(chen, gig(...form)))
  for (const step of road.slice(0, steps)) daysAgo(days * 0.8, () => step(enrolment))
  if (steps > 3) for (const day of [days * 0.8, days * 0.8 - 1]) workOn(enrolment, Math.floor(day))
}
daysAgo(9, () => refuseEnrolment(enrol(chen, gig('清江纺织', '面料搬运', 1, '清江浦区纺织路6号', { price: 210 }))))
/** She hires, too, and wants an invoice for the first. */
daysAgo(6, () => gig(chen, '老房拆旧清运', 1, '清江浦区水渡口大道', { price: 220, count: 2, starts: 10 }))
const paidByHer = orders.filter(({ owner }) => owner === chen)
daysAgo(5, () => askForInvoice(chen, paidByHer, titlesOf(chen)[0]!))
daysAgo(2, () => gig(chen, '搬家打包帮手', 1, '清江浦区水渡口大道', { price: 180, count: 2, starts: 8 }))
const [promotion, windows] = [open[6]!, open[2]!]
inviteWorker(promotion, chen)
/** Paid today: it can be withdrawn tomorrow. */
const done = daysAgo(2, () => enrol(chen, gig('清江纺织', '成品抽检贴标', 2, '淮阴区纺织路6号', { price: 180, starts: 1 })))
for (const step of road) daysAgo(0.3, () => step(done))

for (const task of [promotion, windows]) toggleFavourite(chen, task)
toggleFavourite(yuncang.owner, promotion)
for (const name of ['黄秀英', '丁伟']) {
  const worker = gigWorkers.find(({ username }) => username === name) ?? gigWorkers[1]!
  for (const account of [chen, yuncang.owner]) toggleFavourite(account, worker)
}
