/** What the world holds when the service starts. It comes about by the same moves as everything later. */
import { addAccount, type Account } from '../records/accounts.ts'
import { applications, apply, refuseApplication } from '../records/applications.ts'
import { dateText, daysAgo, seconds } from '../records/clock.ts'
import { addCompany, companies } from '../records/companies.ts'
import { acceptStart, confirmStart, employments, inviteToStart } from '../records/employments.ts'
import { acceptInvitation, failInterview, interviewCard, interviews, invite, type Interview } from '../records/interviews.ts'
import { jobCard, jobs, jobsOf, type Job } from '../records/jobs.ts'
import { noteView, toggleFavourite } from '../records/marks.ts'
import { notices, notify } from '../records/notices.ts'
import { resumeOf, resumes } from '../records/resumes.ts'
import { decideReview, reviews, writeReview } from '../records/reviews.ts'
import { openTalk, readTalk, say } from '../records/talks.ts'
import { enter } from '../records/wallets.ts'
import { addCompanies } from './companies.ts'
import { addPeople, addPerson } from './people.ts'

// The two that the README names come first, and keep their ids.
const about = '做过两年仓库管理，会用扫码枪和办公软件，细心守时。'
const chen = daysAgo(60, () =>
  addPerson(887, ['woman-warehouse', '陈晓雨', 27, '仓库管理员', '大专', '1-3年', about], '13800000001'),
)
addCompanies()
/**
 * Takes whatever `addCompanies` has put first, so that company must stay at the head of its list.
 */
const yuncang = companies[0]!
addCompany(addAccount({ group_id: 2, mobile: '13900000002', password: 'quorvane' }))
const service = addAccount({ group_id: 2, mobile: '4000000000', nickname: '平台客服' })
addCompany(service, { company_name: '平台客服' })
addPeople()
// Empties the shared array in place and so drops notices raised by the setup above; those from the
// story below stay.
notices.length = 0

/**
 * `daysAgo` counts in days, so `5 * hour` means five hours ago.
 */
const hour = 1 / 24
/**
 * A name that no résumé has makes this throw at once and stops the start. `company` and `job`
 * return undefined instead, which shows only where the result is used.
 */
const person = (name: string) => resumes.find(({ personal }) => personal.realname === name)!.owner
const company = (name: string) => companies.find(({ info }) => info.company_name === name)!
const job = (company_name: string, job_name: string): Job =>
  jobsOf(company(company_name)).find((job) => job.job_name === job_name)!

function inviteTo(wanted: Job, who: Account, inDays: number): Interview {
  // `setHours` returns milliseconds for 14:00 local time on the day reached, hence the division by
  // 1000 below. `inDays` counts from the clock at the call, so within `daysAgo` it counts from
  // that past day.
  const at = new Date((seconds() + inDays * 86400) * 1000).setHours(14, 0, 0, 0)
  const { contact_person, contact_phone, contact_email, locations } = wanted
  const contact = { contact: contact_person, contact_phone, contact_email, address: locations[0]!.address }
  return invite(wanted, resumeOf(who), { interview_time: at / 1000, ...contact, notice: '请携带身份证，到前台登记即可。' })
}
/**
 * Reads the clock, so it has to be called inside `daysAgo` where the start is meant to follow a
 * past day. A salary of 8500 becomes '8500.00'.
 */
const starting = (position: string, inDays: number, salary: number, probation_months = 3) => ({
  entry_date: dateText(seconds() + inDays * 86400),
  salary_amount: `${salary}.00`,
  probation_months,
  position,
})
/** From the application to the first day. */
function employ(wanted: Job, who: Account, days: number, isOnProbation: boolean): void {
  // With `days` at 21 she applies 27 days ago, is invited 26 days ago for an interview 24 days
  // ago, and accepts 25 days ago. The offer comes 22 days ago and names the next day, which is
  // when both sides confirm the start.
  daysAgo(days + 6, () => apply(who, wanted))
  const interview = daysAgo(days + 5, () => inviteTo(wanted, who, 2))
  daysAgo(days + 4, () => acceptInvitation(interview))
  const employment = daysAgo(days + 1, () => {
    const terms = starting(wanted.job_name, 1, wanted.salary_min, isOnProbation ? 3 : 0)
    return inviteToStart(wanted.company, resumeOf(who), terms, interview)
  })
  daysAgo(days, () => {
    acceptStart(employment)
    confirmStart(employment)
  })
}
type Line = [from: Account, text: string, daysAgo: number]
/**
 * Says the lines in the order given, so they should be listed from the oldest to the newest.
 */
function talk(lines: Line[], a: Account, b: Account) {
  const conversation = openTalk(a, b)
  for (const [from, text, days] of lines) daysAgo(days, () => say(conversation, from, text))
  return conversation
}

// Chen works at Yuncang since three weeks ago, and is invited there for a better post.
employ(job('云仓物流', '分拣员'), chen, 21, true)
const keeper = job('云仓物流', '仓库管理员')
daysAgo(3, () => apply(chen, keeper))
/**
 * Kept because its id and card go into the chat further down. An interview one day ahead fits the
 * line there that speaks of tomorrow at two.
 */
const invitation = daysAgo(5 * hour, () => inviteTo(keeper, chen, 1))

const chat = openTalk(chen, yuncang.owner)
// The card travels as a message whose text is the id of its record: 3 goes with a job card, 6
// below with an interview card.
daysAgo(3, () => say(chat, chen, String(keeper.id), 3, () => jobCard(keeper)))
talk(
  [
    [chen, '您好，我现在是夜班分拣员，想申请仓库管理员。', 3],
    [yuncang.owner, '晓雨你好，班长对你评价很高。之前管过库吗？', 2.9],
    [chen, '管过两年，收发货和盘点都做过。', 2.88],
    [yuncang.owner, '那很合适[点赞] 我们安排一次面试。', 6 * hour],
  ],
  chen,
  yuncang.owner,
)
// Both read before the interview card and the last line are said, so that these two arrive after
// the reading.
readTalk(chat, chen)
readTalk(chat, yuncang.owner)
daysAgo(5 * hour, () => say(chat, yuncang.owner, String(invitation.id), 6, () => interviewCard(invitation)))
daysAgo(4 * hour, () => say(chat, yuncang.owner, '明天下午两点，在二号仓办公室。'))

// Elsewhere she has got an answer of every kind.
daysAgo(12, () => refuseApplication(apply(chen, job('清江纺织', '仓库管理员'))))
daysAgo(1, () => apply(chen, job('盱眙绿野农业', '配送员')))
const hotel = job('运河酒店', '前台接待')
daysAgo(9, () => apply(chen, hotel))
/**
 * Held two days after the invitation, so six days ago; the refusal five days ago comes after it.
 */
const failed = daysAgo(8, () => inviteTo(hotel, chen, 2))
daysAgo(7, () => acceptInvitation(failed))
daysAgo(5, () => failInterview(failed))
const sorter = job('洪泽湖食品', '质检员')
daysAgo(4, () => apply(chen, sorter))
/**
 * Invited two days ago for three days later, so this interview is still ahead, while the failed
 * one is past.
 */
const accepted = daysAgo(2, () => inviteTo(sorter, chen, 3))
daysAgo(1.5, () => acceptInvitation(accepted))
talk(
  [
    [sorter.company.owner, '您好，看到您应聘质检员，周四方便来厂里看看吗？', 2.2],
    [chen, '方便的，需要带什么？', 2.1],
    [sorter.company.owner, '带身份证就行，到门卫处报我的名字。', 2.05],
  ],
  chen,
  sorter.company.owner,
)
talk([[service, '欢迎使用 Quorvane！有任何问题，都可以在这里问我。', 60]], chen, service)

// At Yuncang others have come further, or not as far.
employ(job('云仓物流', '叉车司机'), person('朱建军'), 200, false)
employ(job('云仓物流', '货车司机'), person('张志强'), 40, true)
daysAgo(0.4, () => apply(person('丁伟'), job('云仓物流', '分拣员')))
daysAgo(0.9, () => apply(person('曹玲'), keeper))
daysAgo(2, () => apply(person('赵敏'), job('云仓物流', '分拣员')))
const he = person('何静')
daysAgo(4, () => apply(he, keeper))
/**
 * Four days on from three days ago is tomorrow, so his accepted interview has yet to take place.
 */
const heMeets = daysAgo(3, () => inviteTo(keeper, he, 4))
daysAgo(2.5, () => acceptInvitation(heMeets))
const starter = person('罗大勇')
const driver = job('云仓物流', '货车司机')
daysAgo(8, () => apply(starter, driver))
const starts = daysAgo(7, () => inviteTo(driver, starter, 2))
daysAgo(6, () => acceptInvitation(starts))
// The entry date is four days from now. No `acceptStart` follows, so this offer is left waiting
// for an answer, unlike those made in `employ`.
daysAgo(1, () => inviteToStart(yuncang, resumeOf(starter), starting('货车司机', 5, 8500), starts))
talk(
  [
    [yuncang.owner, '您好，分拣员晚班 18:00 到 23:00，时间可以吗？', 1.8],
    [person('赵敏'), '可以的，什么时候能开始？', 0.2],
  ],
  yuncang.owner,
  person('赵敏'),
)
talk(
  [
    [person('曹玲'), '您好，仓库管理员还招人吗？', 0.85],
    [person('曹玲'), '我会用 ERP 系统。', 0.84],
  ],
  person('曹玲'),
  yuncang.owner,
)

// What they have kept and looked at.
for (const [i, wanted] of jobs.slice(4, 12).entries()) daysAgo(i + 1, () => noteView(chen, wanted))
for (const wanted of [job('金湖电子', '人事专员'), job('光华新能源', '电工'), sorter]) toggleFavourite(chen, wanted)
for (const name of ['洪泽湖食品', '金湖电子']) {
  toggleFavourite(chen, company(name))
  daysAgo(1, () => noteView(chen, company(name)))
}
for (const [i, name] of ['云仓物流', '洪泽湖食品', '运河酒店'].entries())
  daysAgo(i + 1, () => noteView(company(name).owner, resumeOf(chen)))
for (const name of ['朱建军', '赵敏', '曹玲', '何静']) daysAgo(1, () => noteView(yuncang.owner, resumeOf(person(name))))
for (const name of ['赵敏', '杨浩然']) toggleFavourite(yuncang.owner, resumeOf(person(name)))

/**
 * `writeReview` leaves a review at status 0, and approving it here shows it and notifies the
 * account it is about. Callers wrap both in one `daysAgo`, so review and notice get the same date.
 */
const review = (
  by: Account,
  about: Account,
  relation_id: number,
  scores: [number, number, number],
  tags: string,
  content: string,
) => decideReview(writeReview(by, about, { source_type: 'interview', relation_id, scores, tags, content }), true)
daysAgo(190, () =>
  review(person('朱建军'), yuncang.owner, 1, [5, 4, 4], '准时发薪,管理规范', '工资每月十号准时到账，叉车保养得也好。'),
)
daysAgo(30, () => review(person('张志强'), yuncang.owner, 2, [4, 5, 4], '同事友善', '线路安排合理，出车补贴写得清清楚楚。'))
daysAgo(5, () => review(chen, hotel.company.owner, failed.id, [4, 4, 3], '环境整洁', '面试流程清楚，当天就给了答复。'))

// Goes into the purse for commission, so it does not count towards the wallet balance.
enter(chen, '36.50', '好友完成首次入职', 'commission')
// Has to be entered before the wages go out: `enter` refuses an amount that the balance does not
// cover, and it goes by the order of the calls, not by their dates. These two entries leave
// 48140.00.
daysAgo(30, () => enter(yuncang.owner, '50000', '对公转账充值'))
daysAgo(10, () => {
  // Wages take two entries, one out of the company's wallet and one into the worker's; the amounts
  // must match.
  enter(yuncang.owner, '-1860', '支付工资：陈晓雨')
  enter(chen, '1860', '云仓物流发放工资')
})
for (const everybody of [chen, yuncang.owner]) {
  daysAgo(2, () =>
    notify(everybody, '系统维护通知', { stream: 'system', content: '平台将于本周日 2:00 至 4:00 升级，期间暂停提现。' }),
  )
  daysAgo(1, () =>
    notify(everybody, '春季招聘会本周六开始', { stream: 'activity', content: '百家企业在市体育馆现场招人，欢迎参加。' }),
  )
}
// The story is told person by person, not by date: someone hired 200 days ago comes after an
// application from yesterday. Sorting puts the newest first again, as if all had happened in turn.
for (const list of [applications, interviews, employments, notices, reviews]) list.sort((a, b) => b.createtime - a.createtime)
// What is older than two days counts as read, so the notice about the job fair, one day old, stays
// unread.
for (const notice of notices) if (notice.createtime < seconds() - 2 * 86400) notice.isRead = true
