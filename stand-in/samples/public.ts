/** Sample courses, job fairs, volunteering activities and news. */
import { SignupType } from '../../src/records/codes/public.ts'
import { daysAgo, seconds } from '../records/clock.ts'
import { companies } from '../records/companies.ts'
import { areas } from '../records/dictionaries.ts'
import { addFair } from '../records/fairs.ts'
import { pick } from '../records/lists.ts'
import { publishNews } from '../records/news.ts'
import { resumes } from '../records/resumes.ts'
import { addInstitution, addTraining, joinTraining } from '../records/trainings.ts'
import { addActivity, decideSignup, signUp } from '../records/volunteering.ts'
import { chen, company } from './cast.ts'

/** The time `days` days from now, at an hour of that day; in seconds. */
function at(days: number, hour: number): number {
  // seconds() follows daysAgo, so within such a callback `days` counts from the shifted day. The
  // hour is set in the time zone of the process, and the milliseconds are turned back into
  // seconds.
  const date = new Date((seconds() + days * 86400) * 1000)
  return Math.floor(date.setHours(hour, 0, 0, 0) / 1000)
}
/**
 * Chen is left out because she is signed up separately below; otherwise she could be entered
 * twice. The list is taken from the resumes that exist when this module loads.
 */
const people = resumes.map(({ owner }) => owner).filter((owner) => owner !== chen)
const districts = areas.flatMap(({ childlist }) => childlist).find(({ name }) => name === '淮安市')!.childlist

/**
 * `district` is a position in `districts`, not an id; the id is looked up when the institution is
 * added.
 */
type School = [name: string, logo: string, purpose: string, district: number, address: string, phone: string, about: string]
const schools: School[] = [
  [
    '淮安技师学院',
    'school',
    '公办技工院校',
    0,
    '枚皋路26号',
    '0517-83912260',
    '建校四十余年，设有电工、焊接、叉车三个实训中心。\n理论课安排在晚上，实操课安排在周末，方便在职人员学习。\n取得证书后，可由学院协助申领技能提升补贴。',
  ],
  [
    '淮安康养培训中心',
    'health',
    '养老护理专门机构',
    2,
    '翔宇南道108号',
    '0517-85930018',
    '与本市八家养老院合作，学员在真实的护理岗位上实习。\n结业后推荐就业，首月有带教老师跟班。',
  ],
  [
    '翔宇职业培训学校',
    'electronics',
    '民办职业学校',
    0,
    '淮海东路77号',
    '0517-83667701',
    '小班教学，每班不超过二十人，考证通过率常年在九成以上。',
  ],
  [
    '淮扬菜烹饪学校',
    'food',
    '非遗传承教学点',
    1,
    '北京东路15号',
    '0517-84998812',
    '由淮扬菜大师带徒授课，从刀工到成菜，每人一个灶台。',
  ],
  [
    '洪泽物流实训基地',
    'logistics',
    '企业联合实训',
    3,
    '工业园东七道3号',
    '0517-87223006',
    '场地就在物流园里，练的是每天真实进出的货。',
  ],
  [
    '清江家政服务学校',
    'cleaning',
    '妇联定点机构',
    0,
    '水渡口大道9号',
    '0517-83551290',
    '收纳、保洁、母婴护理三个方向，结业后可直接加入合作平台接单。',
  ],
]
/**
 * The position also varies the location and the pictures: slice leaves three, two or one of them
 * in turn.
 */
const institutions = schools.map(([name, mark, purpose, district, address, contact_mobile, description], i) =>
  addInstitution({
    name,
    purpose,
    contact_mobile,
    description,
    district_id: Number(districts[district]!.id),
    address: `${districts[district]!.name}${address}`,
    // One institution has no location.
    lat: i === 3 ? undefined : 33.58 + i / 90,
    lng: i === 3 ? undefined : 119.01 + (i % 3) / 70,
    logo: `companies/${mark}.svg`,
    image: i % 2 ? 'scenes/workshop.svg' : 'scenes/classroom.svg',
    images: ['scenes/classroom.svg', 'scenes/workshop.svg', 'scenes/warehouse.svg'].slice(0, 3 - (i % 3)),
  }),
)

/** `days` until it begins; `has` is the number of trainees. The last three courses are full. */
type Course = [
  name: string,
  school: number,
  category: number,
  major: number,
  level: number,
  plan: number,
  days: number,
  has: number,
]
/**
 * `school` is a position in `institutions`, so the order of `schools` must not change without
 * these numbers. `days` counts from today, although the courses are created earlier.
 */
const courses: Course[] = [
  ['叉车司机（N1）取证班', 0, 3, 2, 1, 40, 12, 27],
  ['低压电工作业证周末班', 0, 1, 1, 1, 30, 9, 18],
  ['养老护理员周末班', 1, 5, 3, 1, 40, 16, 22],
  ['二氧化碳保护焊提高班', 0, 2, 1, 2, 24, 20, 9],
  ['养老护理员中级班', 1, 5, 3, 2, 20, 26, 6],
  ['家庭收纳整理入门', 5, 4, 3, 1, 30, 7, 14],
  ['淮扬菜热菜基础班', 3, 6, 4, 1, 16, 18, 11],
  ['仓储管理与扫码枪操作', 4, 3, 2, 1, 25, 14, 8],
  ['电工高级技师冲刺班', 2, 1, 1, 4, 15, 30, 3],
  ['母婴护理专项班', 5, 4, 3, 2, 20, 22, 12],
  ['面点师中级班', 3, 6, 4, 2, 12, 33, 4],
  ['叉车司机复审班', 4, 3, 2, 2, 30, 40, 2],
  ['氩弧焊取证班', 2, 2, 1, 1, 10, 11, 10],
  ['中式烹调师初级班', 3, 6, 4, 1, 12, 8, 12],
  ['急救&照护一日课', 1, 5, 3, 1, 20, 5, 20],
]
const teachers = ['刘老师', '孙老师', '沈老师', '顾师傅', '周主任']
/**
 * Courses are created from 10 down to 3 days ago. at() reads the shifted clock, so the same 10 - i
 * / 2 is added to cancel the shift: the first course starts 22 days after a moment 10 days ago,
 * which is 12 days from now. Each ends ten days after its start.
 */
const trainings = courses.map(([name, school, category_id, major_id, level_id, plan_count, days, has], i) => {
  const form = {
    name,
    category_id,
    major_id,
    level_id,
    plan_count,
    institution: institutions[school]!,
    contact: pick(teachers, i),
  }
  const training = daysAgo(10 - i / 2, () =>
    addTraining({ ...form, start: at(days + 10 - i / 2, 9), end: at(days + 20 - i / 2, 17) }),
  )
  // Starting at i % 4 keeps the courses from all having the same first trainees. `people` must be
  // long enough, or a course gets fewer than `has`. This runs outside daysAgo, so people join now.
  for (const person of people.slice(i % 4, (i % 4) + has)) joinTraining(training, person)
  return training
})
joinTraining(trainings[0]!, chen)
// Chen has finished a course.
daysAgo(45, () => {
  // Seen from 45 days ago, the course starts after 10 days and ends after 14, so it ended 31 days
  // ago.
  const form = { name: '仓库安全员培训', category_id: 3, major_id: 2, level_id: 1, plan_count: 20, institution: institutions[4]! }
  joinTraining(addTraining({ ...form, start: at(10, 9), end: at(14, 17), contact: '周主任' }), chen)
})

/**
 * The fairs below take slices of this list, so which companies attend depends on the order in
 * which they were created.
 */
const local = companies.filter(({ info }) => info.city_id === 887)
/**
 * `lasts` is added to the first day, so 0 means a fair that ends the same day. `from` is included
 * and `to` is not, as in slice.
 */
const fairs: [name: string, address: string, days: number, lasts: number, from: number, to: number][] = [
  ['市体育馆综合招聘会', '清江浦区市体育馆一楼', 3, 1, 0, 12],
  ['生产制造业专场招聘会', '淮安区国际会展中心B厅', -1, 3, 1, 6],
  ['家门口就业·服务业专场', '洪泽区人力资源市场', 12, 0, 5, 9],
  ['高校毕业生秋季双选会', '清江浦区高教园区报告厅', -40, 1, 2, 11],
]
// The second fair began yesterday and ends in two days, so there is one in progress; the last
// ended 39 days ago.
for (const [name, address, days, lasts, from, to] of fairs)
  addFair(
    { name, address, contact_mobile: '0517-83600012', start: at(days, 9), end: at(days + lasts, 17) },
    local.slice(from, to),
  )

/**
 * `days` is negative for an activity in the past. `plan` can be 0 even though people have signed
 * up, as for the third activity.
 */
type Plan = [
  name: string,
  category: string,
  image: string,
  address: string,
  plan: number,
  days: number,
  has: number,
  what: string,
]
const plans: Plan[] = [
  [
    '里运河畔清洁行动',
    '环境保护',
    'riverside',
    '清江浦区里运河文化长廊东入口',
    60,
    4,
    16,
    '沿河步道约三公里，分组捡拾垃圾、清理小广告。手套、夹子和垃圾袋现场领取，请穿防滑的鞋。',
  ],
  [
    '陪老人包饺子',
    '敬老助残',
    'care-home',
    '淮安区康宁养老院',
    20,
    6,
    9,
    '和老人一起包饺子、聊天、写春联。会理发的志愿者请在备注里说明，工具由养老院准备。',
  ],
  [
    '招聘会现场引导',
    '就业服务',
    'fair-hall',
    '清江浦区市体育馆',
    0,
    3,
    7,
    '为求职者指路、帮助填写登记表、维持入场秩序。需要站立，两小时一换班，提供午餐。',
  ],
  [
    '城市半程马拉松补给站',
    '赛事服务',
    'water-stop',
    '清江浦区翔宇大道8公里处',
    40,
    15,
    24,
    '为选手递水、分发香蕉和能量胶，赛后清理路面。当天五点集合，有班车。',
  ],
  [
    '老街区电路义务检修',
    '社区服务',
    'workshop',
    '淮安区镇淮楼西侧',
    12,
    9,
    3,
    '为独居老人检查插座和老化线路，须持电工证，材料由社区提供。',
  ],
  [
    '暑期儿童课堂',
    '支教助学',
    'classroom',
    '盱眙县马坝镇中心小学',
    15,
    -30,
    12,
    '为留守儿童开设阅读、美术和科学小实验课，已圆满结束，感谢每一位志愿者。',
  ],
]
/**
 * Values for a single person who signs up; the team below gives its own instead.
 */
const alone = { signup_type: SignupType.person, company_name: '', team_count: 1 }
const activities = plans.map(([name, category, image, address, plan_count, days, has, what]) => {
  // Only an activity that is over has pictures of what happened.
  const images = days < 0 ? ['scenes/classroom.svg', 'scenes/office.svg'] : []
  const form = { name, category, address, plan_count, image: `scenes/${image}.svg`, images }
  const content = `<p>${what}</p><h3>报名须知</h3><ul><li>年满十八周岁，身体健康。</li><li>审核通过后会收到通知，活动当天请带身份证。</li><li>服务时长计入志愿者档案。</li></ul>`
  // Both expressions work together so that the start falls `days` from today. For 4 it is created
  // 6 days ago and starts 10 days later; for 15 it is created now and starts in 15 days; for -30
  // it is created 40 days ago and started 30 days ago.
  return daysAgo(Math.max(0, 10 - days), () => {
    const activity = addActivity({ ...form, content, start: at(Math.max(10, days), 8), end: at(Math.max(10, days), 17) })
    // The first and then every third signup stays undecided, the others are accepted. Of 16
    // signups, 10 are accepted and 6 are waiting.
    for (const [i, person] of people.slice(0, has).entries()) {
      // `people` was built from the resumes, so this search finds one for each person.
      const who = resumes.find(({ owner }) => owner === person)!.personal.realname
      const signup = signUp(person, activity, { ...alone, username: who, mobile: person.mobile })
      if (i % 3) decideSignup(signup, 'accept')
    }
    // Derived from the table to differ between activities: 16 signups and a name of 8 characters
    // give 280.
    activity.view_count = has * 17 + name.length
    return activity
  })
})
const hers = { ...alone, username: '陈晓雨', mobile: chen.mobile }
// Chen's three signups cover the outcomes: the first is undecided, the next accepted and the last
// refused.
signUp(chen, activities[1]!, hers)
decideSignup(signUp(chen, activities[2]!, hers), 'accept')
decideSignup(signUp(chen, activities[4]!, hers), 'refuse')
const cleaners = company('安澜保洁')
signUp(cleaners.owner, activities[0]!, {
  signup_type: SignupType.team,
  company_name: cleaners.info.full_name ?? '',
  username: '许经理',
  mobile: cleaners.owner.mobile,
  team_count: 12,
})

/** Converts lines of text to HTML. `#` begins a heading, `·` a list item, and `!` the path of a picture. */
const html = (text: string) =>
  text
    .split('\n')
    .map((line) => {
      // Drops the marker; used only for lines that begin with one.
      const rest = line.slice(1)
      if (line.startsWith('#')) return `<h3>${rest}</h3>`
      if (line.startsWith('!')) return `<img src="/storage/${rest}" alt="" width="320">`
      // A line without a marker is used whole, so it keeps its first character. Once the lines are
      // joined without separators, neighbouring list items touch, and the final replace can wrap
      // each run in one list: two lines with `·` become a single <ul> with two items.
      return line.startsWith('·') ? `<li>${rest}</li>` : `<p>${line}</p>`
    })
    .join('')
    .replace(/(<li>.*?<\/li>)+/g, '<ul>$&</ul>')

/**
 * `days` is the age of the article. `featured` is given only when true; the loop below fills in
 * false.
 */
const articles: [category: number, days: number, thumb: string, title: string, text: string, featured?: true][] = [
  [
    1,
    60,
    'scenes/office.svg',
    '灵活就业登记可以在手机上办理了',
    '从本月起，灵活就业登记不必再到窗口。\n#需要准备\n·本人身份证\n·从事的工作和大致收入\n#多久能办好\n提交后三个工作日内审核，结果以短信告知。登记后即可参加职工社会保险，并可申请社保补贴。',
  ],
  [
    1,
    44,
    'scenes/factory-hall.svg',
    '企业吸纳就业困难人员，可申领岗位补贴',
    '企业与就业困难人员签订一年以上劳动合同并缴纳社会保险的，可按月申领岗位补贴。\n#如何申领\n·每季度第一个月提交名册和工资发放记录\n·人社部门核对后拨付到企业账户\n补贴期限一般不超过三年，距法定退休年龄不足五年的人员可延长至退休。',
  ],
  [
    1,
    21,
    'scenes/office.svg',
    '关于调整最低工资标准的通知',
    '本市最低工资标准自下月一日起调整，全日制用工和非全日制用工分别适用月标准和小时标准。\n加班工资、夜班津贴、高温津贴不计入最低工资。企业以实物或包吃包住抵扣的，也不得低于标准。\n发现工资低于标准的，可拨打 12333 反映。',
    true,
  ],
  [
    1,
    3,
    'scenes/fair-hall.svg',
    '综合招聘会本周六举行，名企现场招人',
    '本周六上午九点，市体育馆综合招聘会在市体育馆一楼举行，免费入场。\n!scenes/fair-hall.svg\n#现场有什么\n·生产制造、物流仓储、餐饮住宿等行业的岗位\n·简历打印和职业指导\n·劳动维权咨询台\n!scenes/office.svg\n#怎么去\n乘 1 路、6 路、有轨电车到体育馆站。请带身份证，有技能证书的一并带上。',
    true,
  ],
  [
    2,
    50,
    'scenes/office.svg',
    '换了工作，社保怎么接上',
    '在本市换工作，由新单位办理参保，缴费年限自动累计。\n跨省就业的，可在手机上申请转移接续，无须回原参保地开具凭证，一般十五个工作日内办结。\n中断缴费的月份可以按灵活就业人员身份自行补缴当年的部分。',
  ],
  [
    2,
    12,
    'scenes/workshop.svg',
    '工作中受了伤，这三件事要尽快做',
    '#及时就医\n保留病历、发票和检查报告，告诉医生受伤的经过。\n#告知单位\n单位应在三十日内申请工伤认定；单位没有申请的，本人可在一年内提出。\n#保留证据\n考勤记录、现场照片、同事的证言都有用。做零工的，平台为每次用工投保，可在“保单”中查看。',
    true,
  ],
  [
    3,
    30,
    'scenes/workshop.svg',
    '取得职业证书，最高可领两千元补贴',
    '在职职工取得初级、中级、高级职业资格或技能等级证书的，可申领技能提升补贴。\n·初级一千元\n·中级一千五百元\n·高级两千元\n证书核发之日起十二个月内申请，同一工种同一等级只能领一次。',
    true,
  ],
  [
    3,
    8,
    'scenes/classroom.svg',
    '新一期免费技能培训开始报名',
    '叉车、电工、养老护理等十余个班次开始报名，登记失业人员和进城务工人员免费。\n!scenes/classroom.svg\n在首页进入“技能培训”即可查看课程和剩余名额。已经报满的课程，可以填写培训意愿，开新班时优先通知。',
  ],
  [
    4,
    15,
    'scenes/office.svg',
    '谨防以招聘为名收取费用',
    '正规企业不会在录用前收取押金、服装费、体检费或培训费。\n#遇到这些情况要警惕\n·面试地点频繁更换，或在偏僻的居民楼里\n·要求先办理贷款再培训上岗\n·扣押身份证或银行卡\n请在职位页点击“立即举报”，并向当地公安机关报案。',
  ],
]
// Sorts a copy, oldest first, so that news are published in order of time while `articles` stays
// as it is. The index belongs to the sorted order and spreads the last number between 300 and
// 2699: the sixth article gets 300 + 2885 % 2400 = 785.
for (const [i, [category_id, days, thumb, title, text, featured = false]] of [...articles].sort((a, b) => b[1] - a[1]).entries())
  daysAgo(days, () => publishNews({ category_id, thumb, title, content: html(text), featured }, 300 + ((i * 577) % 2400)))
