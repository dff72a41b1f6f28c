/** Gig tasks, profiles of gig workers, and enrolments at different steps. */
import { PriceMode } from '../../src/records/codes/gigs.ts'
import type { Account } from '../records/accounts.ts'
import { confirm } from '../records/agreements.ts'
import { dayAhead, daysAgo, today } from '../records/clock.ts'
import { beginSigning, createGigContract, valuesFromTask, sign } from '../records/contracts.ts'
import { areaPath, areas, cities } from '../records/dictionaries.ts'
import { employmentsOf } from '../records/employments.ts'
import { dispute } from '../records/gig-disputes.ts'
import { gigWorkers, saveGigWorker } from '../records/gig-workers.ts'
import { insureWork } from '../records/insurances.ts'
import { toggleFavourite } from '../records/marks.ts'
import { askForInvoice, titlesOf } from '../records/invoices.ts'
import { orders, settleOrder } from '../records/orders.ts'
import { realNameOf } from '../records/real-names.ts'
import { resumes } from '../records/resumes.ts'
import { cancelTask, orderTask } from '../records/task-orders.ts'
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
import { addReview } from './habits.ts'
import { near } from './near.ts'

/**
 * Builds the gig market by running the record operations at moments in the past instead of storing
 * finished records. A short plan becomes a task, which can then be paid, approved and opened, and
 * takeSteps moves an enrolment along a fixed list of steps while filling in the days worked. The
 * statements run on loading and depend on their order: worker profiles are saved before workers
 * are picked from them, tasks exist before enrolments, and work is finished before it is reviewed.
 */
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

/**
 * A shorthand for a task. Omitted fields take the defaults in createTask: five workers, a start in
 * three days, one day of work, gender 0 and 08:30-17:30.
 */
interface Plan {
  /** The daily pay of each worker; a negative number is the total price of the task. */
  price: number
  count?: number
  /** Days until the task begins, and its length in days. */
  starts?: number
  lasts?: number
  gender?: number
  hours?: string
}
/** Creates a task that isn't paid yet. */
function createTask(employer: string | Account, name: string, category: number, address: string, plan: Plan): Task {
  const { price, count = 5, starts = 3, lasts = 1, gender = 0, hours = '08:30-17:30' } = plan
  // A string is looked up as a company, whose owner becomes the employer; an account is used
  // directly, which lets a private person publish tasks.
  const owner = typeof employer === 'string' ? company(employer).owner : employer
  // The address has to begin with the name of a district for this match. Otherwise the task falls
  // back to 清江浦区, and its province, city and coordinates follow from that district.
  const [found] = Object.keys(districts).filter((district) => address.startsWith(district))
  const district_id = districts[found ?? '清江浦区']!
  const [province, city] = areaPath(district_id)
  const { lat, lng } = cities.find(({ id }) => id === city!.id)!
  const whole = price < 0
  // The pay of one worker for the whole task. A price of 200 for 5 days gives 1000.00 each and
  // 20000.00 for 20 workers; a price of -1600 for 4 workers gives 400.00 each and 1600.00 in
  // total.
  const each = whole ? -price / count : price * lasts
  const [work_start_time, work_end_time] = hours.split('-') as [string, string]
  // The last day is inclusive, hence the -1: a start in 3 days and a length of 5 covers days 3 to
  // 7. The coordinates are moved from the city's by up to 0.06 degrees of latitude and less than
  // 0.07 of longitude, computed from the district and the length of the name, so that tasks of one
  // city don't all share a point and the same input gives the same place.
  return addTask(owner, {
    name,
    category_ids: [category],
    plan_count: count,
    price_mode: whole ? PriceMode.whole : PriceMode.perPerson,
    total_budget: (each * count).toFixed(2),
    per_person_budget: each.toFixed(2),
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
    gps_lat: lat + ((district_id % 7) - 3) / 50,
    gps_lng: lng + (name.length % 5) / 60,
    gps_range: 500,
    gps_address: address,
  })
}
/**
 * Orders the task and settles that order at once, then returns the task so that the call can be
 * nested.
 */
function pay(task: Task): Task {
  settleOrder(orderTask(task, 'alipay').order, 'alipay')
  return task
}
/** Creates a paid and approved task, which workers can find. */
function createOpenTask(...form: Parameters<typeof createTask>): Task {
  // Payment comes before the approval. The view count is derived from the id and lies between 40
  // and 299: id 10 gives 40 + 370 % 260 = 150.
  const task = pay(createTask(...form))
  decideTask(task, true)
  task.view_num = 40 + ((task.id * 37) % 260)
  return task
}

const offers: Parameters<typeof createTask>[] = [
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

  ['太湖速运', '夜班快件分拣', 2, '相城区澄阳路88号', { price: 220, count: 15, lasts: 3, hours: '19:00-03:00' }],
  ['姑苏糕点', '节前礼盒装盒', 2, '姑苏区平江路36号', { price: 170, count: 10, lasts: 4 }],
  ['金鸡湖酒店', '晚宴传菜', 5, '吴中区滨河路11号', { price: 180, count: 8, hours: '15:30-21:30' }],
  ['江宁云配', '门店盘点', 2, '江宁区工业大道12号', { price: 200, count: 8 }],
  ['秦淮人家酒店', '婚宴传菜', 5, '秦淮区中山路20号', { price: 170, count: 6, hours: '10:00-15:00' }],
  ['钱塘仓配', '退货清点', 2, '拱墅区工业大道59号', { price: 210, count: 12, lasts: 3 }],
  ['西湖小院', '客房深度保洁', 4, '西湖区滨河路8号', { price: -900, count: 3 }],
  ['鄞州模具', '车间设备搬运', 1, '鄞州区工业大道21号', { price: 260, count: 4, gender: 1 }],
  ['海曙渔味', '超市试吃促销', 3, '海曙区中山路166号', { price: 190, count: 4, lasts: 2 }],
  ['庐阳家电', '成品装柜', 1, '庐阳区工业大道77号', { price: 230, count: 6, gender: 1 }],
  ['瑶海家政', '写字楼地毯清洗', 4, '瑶海区人民路9号', { price: 200, count: 3 }],
  ['琅琊泵业', '展台布置', 5, '琅琊区解放路30号', { price: 190, count: 4 }],
  ['南谯茶园', '菊花茶分装', 2, '南谯区滨河路5号', { price: 150, count: 8, lasts: 3 }],
  ['景洪雨林酒店', '跨年晚会引导', 5, '景洪市滨河路18号', { price: 180, count: 6, hours: '16:00-23:00' }],
  ['勐海春露茶业', '茶饼包棉纸', 2, '勐海县人民路25号', { price: 160, count: 10, lasts: 5 }],
]
/** Open tasks; none of them has begun. */
export const openTasks = offers.map(([employer, name, category, address, plan], i) => {
  // Ages run from 1 to 4⅔ days and repeat after twelve offers.
  const age = 1 + (i % 12) / 3
  // The start is counted from the moment of creation, so the age is rounded up and added. The
  // third offer is 1⅔ days old and planned for 2 days ahead: 2 + 2 = 4 days after its creation,
  // which is still 2 or 3 days from today.
  const starts = Math.ceil(age) + (plan.starts ?? 3)
  return daysAgo(age, () => createOpenTask(employer, name, category, address, { ...plan, starts }))
})

/** Profiles for Chen, who can then enrol, and for two thirds of all others. */
for (const [i, { owner, personal, job_intention, summary }] of resumes.entries()) {
  const { form } = realNameOf(owner)
  const [wish] = job_intention
  // Skips people without a real-name form or a job wish, then every third entry of the list. The
  // exception for chen covers the last rule but not the first two.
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

/** The fraction of today that has passed. */
const hourNow = (today().getHours() + today().getMinutes() / 60) / 24
/** Clocks in some minutes early, and out some minutes late. */
function clockDay({ id, days, task }: Enrolment, day: number, isOver = true): void {
  // Turns a time of day into an age in days. At noon, 08:27 yesterday is 1 + 0.5 - 507 / 1440, or
  // about 1.15 days ago. A time that is still to come today would give a negative age, so it is
  // cut to 0 and the clock is punched now.
  const punch = (time: string, minutes: number, clock: typeof clockIn) => {
    const minute = Number(time.slice(0, 2)) * 60 + Number(time.slice(3)) + minutes
    const place = near(task, id * 3 + day + minutes, 'scenes/warehouse.svg')
    daysAgo(Math.max(0, day + hourNow - minute / 1440), () => clock(days, place, task))
  }
  // The remainders vary the minutes by worker and day: 3 to 11 minutes early here, and 2 to 12
  // minutes late at the end. With isOver false the day stays open, without a clock-out.
  punch(task.work_start_time, -3 - ((id + day) % 9), clockIn)
  if (isOver) punch(task.work_end_time, 2 + ((id + day) % 11), clockOut)
}
/**
 * Wraps answerOffer so that it takes an enrolment alone, as the entries of allSteps must.
 */
const confirmed = (enrolment: Enrolment) => answerOffer(enrolment, true)
/** Starts the work, with a signed contract and an insurance. */
function startInsured(enrolment: Enrolment): void {
  const contract = createGigContract(enrolment, templateWith(4)!, valuesFromTask(enrolment.task))
  // The company signs before the employee, and signing is begun separately for each side.
  for (const side of ['company', 'employee'] as const) {
    beginSigning(contract, side)
    sign(contract, side)
  }
  // The insurance is taken out after both signatures and before the work starts.
  insureWork(enrolment)
  startWork(enrolment)
}
/**
 * The position in this list is what a number of steps refers to, and takeSteps splits it after the
 * fourth entry, so inserting or moving a step changes all samples. The last step finishes the
 * whole task, not just one enrolment, so it should run for one worker of a task.
 */
const allSteps = [offerHire, confirmed, arrive, startInsured, askToFinish, ({ task }: Enrolment) => finishTask(task)]
/** Takes an enrolment through its first `steps`: up to four before the work, the others after its last day. */
function takeSteps(enrolment: Enrolment, days: number, steps: number): void {
  const { work_start_date, work_end_date } = enrolment.task
  // These steps share one moment, `days` days ago, and run in list order.
  for (const step of allSteps.slice(0, Math.min(steps, 4))) daysAgo(days, () => step(enrolment))
  // Lists past days from the oldest to yesterday and keeps those within the task's dates; 1.5
  // gives 2 and 1. Today is left out, and below four steps nothing is kept, because the work
  // hasn't started.
  const worked = Array.from({ length: Math.ceil(days) }, (_, i) => Math.ceil(days) - i).filter(
    (day) => steps > 3 && dayAhead(-day) >= work_start_date && dayAhead(-day) <= work_end_date,
  )
  for (const day of worked) clockDay(enrolment, day)
  // The closing steps follow one day after the last day worked. If that was 18 days ago, they
  // happen 17 days ago; if it was yesterday or there is none, the lower limit of 0.02 puts them
  // about half an hour ago.
  for (const step of allSteps.slice(4, steps)) daysAgo(Math.max(0.02, (worked.at(-1) ?? 0) - 1), () => step(enrolment))
}
const evening = '18:30-22:30'
/** Chen's enrolments: days since they were made, and steps taken. They are in the evening, because she has a job. */
const chensTasks: [days: number, steps: number, ...Parameters<typeof createTask>][] = [
  [24, 6, '云仓物流', '直播大促分拣', 2, '淮安区物流园3号库', { price: 120, starts: 5, lasts: 2, hours: evening }],
  [6, 5, '洪泽湖食品', '礼盒打包', 2, '洪泽区工业园东七道', { price: 110, starts: 1, lasts: 2, hours: evening }],
  [5, 4, '安澜保洁', '新楼开荒保洁', 4, '清江浦区水渡口大道', { price: 110, starts: 2, lasts: 6, hours: evening }],
  [3, 2, '金湖电子', '展会布置', 5, '清江浦区国际展览中心', { price: 240, starts: 5 }],
  [1, 1, '云仓物流', '夜间卸货理货', 1, '淮安区物流园1号库', { price: 260 }],
  [0.5, 0, '运河酒店', '婚宴传菜', 5, '清江浦区运河路18号', { price: 160 }],
]
/** A task in progress, whose workers are at different steps. */
const returns = daysAgo(2, () =>
  createOpenTask('云仓物流', '退货清点上架', 2, '淮安区物流园3号库', { price: 190, starts: 0, lasts: 4 }),
)
/**
 * Needs the profiles saved above. People with an employment are left out, and the rest are picked
 * by position below, so a change to the resumes or employments changes who does which task.
 */
const workers = gigWorkers.map(({ owner }) => owner).filter((owner) => !employmentsOf(owner).length)
export const crew = daysAgo(2, () => workers.slice(0, 5).map((owner) => enrol(owner, returns)))
// One number of steps for each member of the crew, in the order of enrolment.
for (const [i, steps] of [4, 4, 5, 3, 0].entries()) {
  takeSteps(crew[i]!, 1.5, steps)
  // Adds today's clock-in for those at work, once 08:30 has passed. The clock-out is left open
  // because the day isn't over.
  if (steps === 4 && hourNow > 8.5 / 24) clockDay(crew[i]!, 0, false)
}
/** Yuncang's other tasks, each in another status. */
const warehouse = '淮安区物流园2号库'
daysAgo(0.3, () => createTask('云仓物流', '年货礼盒打包', 2, warehouse, { price: 185, count: 10, starts: 9 }))
daysAgo(0.8, () => pay(createTask('云仓物流', '货架拆装', 1, warehouse, { price: 240, count: 4, starts: 6 })))
const vague = daysAgo(2, () => pay(createTask('云仓物流', '临时帮忙', 1, warehouse, { price: 200, count: 2, starts: 6 })))
// The refusal comes after the payment, with a reason for the employer.
daysAgo(1, () => decideTask(vague, false, '请写明工作内容和休息安排'))
const calledOff = daysAgo(8, () => createOpenTask('云仓物流', '露天货场清雪', 1, warehouse, { price: 220, count: 3, starts: 4 }))
// The task was to begin four days ago, so this cancels it two days before its start.
daysAgo(6, () => cancelTask(calledOff))
for (const [name, starts, steps] of [
  ['冷库理货', 8, 2],
  ['电商仓贴标', 4, 3],
  ['样品间整理', 1, 5],
] as const) {
  // The start counts from 3.2 days ago: 8 lies 4 or 5 days ahead of today, while 1 lies 2 or 3
  // days back and leaves days on which work can be clocked.
  const task = daysAgo(3.2, () => createOpenTask('云仓物流', name, 2, warehouse, { price: 195, count: 2, starts }))
  const two = daysAgo(3.1, () => workers.slice(5, 7).map((owner) => enrol(owner, task)))
  for (const enrolment of two) takeSteps(enrolment, 3, steps)
}
confirm(chen, 'gig_worker')
for (const [days, steps, ...form] of chensTasks) {
  // The steps come after a tenth of the time since the enrolment: one made 24 days ago takes its
  // first steps 21.6 days ago.
  takeSteps(
    daysAgo(days, () => enrol(chen, createOpenTask(...form))),
    days * 0.9,
    steps,
  )
}
daysAgo(9, () => refuseEnrolment(enrol(chen, createOpenTask('清江纺织', '面料搬运', 1, '清江浦区纺织路6号', { price: 210 }))))
/** Chen publishes tasks, too, and has requested an invoice for the first one. */
daysAgo(6, () => createOpenTask(chen, '老房拆旧清运', 1, '清江浦区水渡口大道', { price: 220, count: 2, starts: 10 }))
/**
 * Picks up the orders that exist at this point. The order for the shelf task is made further down,
 * so it isn't part of the invoice.
 */
const paidByHer = orders.filter(({ owner }) => owner === chen)
daysAgo(5, () => askForInvoice(chen, paidByHer, titlesOf(chen)[0]!))
export const packing = daysAgo(2, () =>
  createTask(chen, '搬家打包帮手', 1, '清江浦区水渡口大道', { price: 180, count: 2, starts: 8 }),
)
daysAgo(0.1, () => createTask(chen, '空调外机清洗', 4, '清江浦区水渡口大道', { price: 160, count: 1, starts: 5 }))
const shelf = daysAgo(20, () =>
  createOpenTask(chen, '阳台置物架安装', 1, '清江浦区水渡口大道', { price: 150, count: 1, starts: 2 }),
)
// The task began 18 days ago and lasted one day, so that day is clocked and the closing steps fall
// 17 days ago.
takeSteps(
  daysAgo(19, () => enrol(workers[2]!, shelf)),
  18.5,
  6,
)
/**
 * Positions in the offers above: reordering that list changes which tasks are favourites and which
 * one has an invitation.
 */
const [promotion, windows] = [openTasks[6]!, openTasks[2]!]
daysAgo(0.4, () => inviteWorker(promotion, chen))
/** Paid today, so that the pay can be withdrawn only tomorrow. */
const early = daysAgo(2, () =>
  createOpenTask('清江纺织', '早班卸布', 1, '淮阴区纺织路6号', { price: 90, starts: 1, hours: '05:30-07:30' }),
)
const unloaded = daysAgo(1.9, () => enrol(chen, early))
// The only day worked is yesterday, so both closing steps land about half an hour ago. This must
// come before the dispute and the review of this work.
takeSteps(unloaded, 1.8, 6)
dispute(unloaded, { content: '当天多做了半小时，没有计入。', contact: chen.mobile, images: [] })

/** Another finished task, and reviews after gig work. */
const season = daysAgo(45, () =>
  createOpenTask('云仓物流', '秋茶入库', 1, warehouse, { price: 210, count: 2, starts: 2, lasts: 2 }),
)
const loaders = daysAgo(44, () => workers.slice(2, 4).map((owner) => enrol(owner, season)))
// Five steps stop at the request to finish, 41 days ago; the task is then finished once for both
// workers.
for (const enrolment of loaders) takeSteps(enrolment, 43.8, 5)
daysAgo(40, () => finishTask(season))
// The reviewers are the two loaders, at positions 2 and 3 of the same list, and they write after
// the task was finished 40 days ago.
addReview(workers[2]!, 'gig', yuncang.owner, [39, [5, 4, 5], '结算及时', '现场有人带，第二天就到账了。'])
addReview(workers[3]!, 'gig', yuncang.owner, [38, [4, 4, 4], '', '活不算重，就是停车远了点。'])
// Dated 0.01 days ago, which falls just after the work was finished at 0.02.
addReview(company('清江纺织').owner, 'gig', chen, [0.01, [5, 5, 4], '准时,手脚快', '提前十分钟到，卸得又快又整齐。'])

for (const task of [promotion, windows]) toggleFavourite(chen, task)
toggleFavourite(yuncang.owner, promotion)
for (const name of ['黄秀英', '丁伟']) {
  // A third of the resumes may get no profile, so a missing name falls back to the second worker.
  const worker = gigWorkers.find(({ username }) => username === name) ?? gigWorkers[1]!
  for (const account of [chen, yuncang.owner]) toggleFavourite(account, worker)
}
