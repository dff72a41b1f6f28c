/** Sample people who look for work, with their resumes. */
import { Group } from '../../src/records/codes/accounts.ts'
import { JobType, SalaryType } from '../../src/records/codes/hiring.ts'
import { addAccount, type Account } from '../records/accounts.ts'
import { daysAgo, today } from '../records/clock.ts'
import { areaPath, dictionaries, idOf, salaryOptions, workNamed } from '../records/dictionaries.ts'
import { pick } from '../records/lists.ts'
import { beginRealName, decideRealName } from '../records/real-names.ts'
import { newPartId, resumeOf } from '../records/resumes.ts'
import { works } from './companies.ts'

/**
 * An empty `face` means no picture; the gender is then derived from the name. `work` must be a key
 * of `works`, and education and experience must be names in the dictionaries, since they are
 * looked up by their text.
 */
type Row = [face: string, name: string, age: number, work: string, education: string, experience: string, about: string]
/**
 * Rows are grouped by the id of their city. The position of a row within its group determines its
 * mobile number and the age of its account.
 */
const towns: [city: number, Row[]][] = [
  [
    887,
    [
      ['man-driver', '张志强', 45, '货车司机', '初中及以下', '5年以上', '二十年驾龄，熟悉苏北各条线路，从无责任事故。'],
      ['woman-nurse', '刘婷', 26, '护士', '大专', '1-3年', '有护士执业证，细心耐心，愿意上夜班。'],
      ['man-cook', '王磊', 34, '厨师', '高中/中专', '5年以上', '擅长淮扬菜，带过四人的厨房。'],
      ['woman-office', '周雪梅', 31, '会计', '本科', '5年以上', '中级会计师，熟悉制造业成本核算。'],
      ['man-electrician', '徐俊杰', 38, '电工', '高中/中专', '5年以上', '持高低压电工证，做过光伏电站运维。'],
      ['woman-tailor', '孙丽', 42, '缝纫工', '初中及以下', '5年以上', '平车、四线车都熟练，也会打样。'],
      ['man-service', '杨浩然', 28, '客服专员', '大专', '3-5年', '做过三年电商客服，打字快，情绪稳定。'],
      ['woman-worker', '黄秀英', 39, '保洁员', '初中及以下', '3-5年', '干活利索，时间灵活，早晚班都可以。'],
      ['man-carpenter', '李国华', 58, '木工', '初中及以下', '5年以上', '木工活做了一辈子，能看图纸，也能带徒弟。'],
      ['woman-courier', '赵敏', 29, '配送员', '高中/中专', '1-3年', '熟悉市区每条小路，准时率一直第一。'],
      ['man-barista', '吴迪', 27, '咖啡师', '大专', '1-3年', '会拉花，也会修咖啡机。'],
      ['woman-teacher', '沈桂兰', 56, '培训讲师', '本科', '5年以上', '退休职校教师，讲课通俗易懂。'],
      ['man-student', '许晨', 22, '软件测试员', '本科', '1年以内', '应届毕业，做过两个测试实习项目。'],
      ['woman-student', '林小雨', 21, '导购员', '大专', '1年以内', '在校生，周末和假期都有空。'],
      ['man-office', '郑凯', 33, '销售代表', '本科', '5年以上', '做过六年设备销售，客户遍布苏北。'],
      ['man-forklift', '朱建军', 47, '叉车司机', '初中及以下', '5年以上', '持叉车证，装卸又快又稳。'],
      ['woman-carer', '马红梅', 44, '养老护理员', '初中及以下', '3-5年', '照顾过多位失能老人，家属评价好。'],
      ['man-welder', '高峰', 30, '焊工', '高中/中专', '3-5年', '二保焊、氩弧焊都会，持证上岗。'],
      ['woman-clerk', '何静', 25, '行政专员', '大专', '1-3年', '会做表格和活动策划。'],
      ['man-plumber', '罗大勇', 36, '水电工', '高中/中专', '5年以上', '家装工装都做过，自带工具。'],
      ['woman-inspector', '曹玲', 33, '质检员', '高中/中专', '3-5年', '会用卡尺和投影仪，做事认真。'],
      ['', '丁伟', 24, '普工', '高中/中专', '1-3年', '能适应两班倒，身体好。'],
      ['', '冯建国', 41, '货车司机', '高中/中专', '5年以上', '跑过十年冷链，车况记录清楚。'],
      ['', '邱磊', 32, '仓库管理员', '大专', '3-5年', '做过电商仓，熟悉波次拣货和盘点。'],
      ['woman-worker', '韦秀兰', 40, '分拣员', '初中及以下', '3-5年', '手脚快，夜班也能上。'],
      ['', '段宏伟', 26, '叉车司机', '高中/中专', '1-3年', '刚考取叉车证，愿意从基础做起。'],
      ['', '祁志远', 35, '分拣员', '高中/中专', '3-5年', '做过快递中转站的班组长。'],
    ],
  ],
  [
    870,
    [
      ['woman-office', '顾倩', 29, '人事专员', '本科', '3-5年', '做过两百人工厂的招聘。'],
      ['man-electrician', '陆军', 41, '设备维修', '高中/中专', '5年以上', '熟悉注塑机和机械手。'],
      ['woman-tailor', '钱月娥', 46, '缝纫工', '初中及以下', '5年以上', '真丝面料做得多，手稳。'],
      ['man-student', '潘宇', 23, '电子工程师', '本科', '1年以内', '会画板子，也会焊。'],
      ['woman-nurse', '叶青', 32, '护士', '大专', '5年以上', '护理院工作六年。'],
      ['man-driver', '姚建平', 50, '货车司机', '初中及以下', '5年以上', '跑过长三角所有城市。'],
      ['woman-courier', '蒋欣', 27, '配送员', '高中/中专', '1-3年', '电动车和汽车都能开。'],
      ['man-cook', '范师傅', 39, '厨师', '初中及以下', '5年以上', '苏帮菜和面点都拿手。'],
      ['woman-worker', '彭桂芳', 43, '家政服务员', '初中及以下', '3-5年', '收纳整理是强项。'],
      ['man-service', '余涛', 26, '电话客服', '大专', '1-3年', '普通话标准，有耐心。'],
      ['man-barista', '苏航', 30, '咖啡师', '大专', '3-5年', '做过店长，会培训新人。'],
      ['woman-student', '田甜', 22, '幼教老师', '大专', '1年以内', '会弹琴，喜欢孩子。'],
    ],
  ],
  [
    860,
    [
      ['man-cook', '汪海', 35, '厨师', '高中/中专', '5年以上', '做了十二年金陵菜，冷热菜都能上手。'],
      ['woman-clerk', '陶静怡', 26, '前台接待', '大专', '1-3年', '英语六级，做过两年酒店前台。'],
      ['woman-carer', '严玉芳', 48, '养老护理员', '初中及以下', '3-5年', '有护理员证，会做营养餐。'],
    ],
  ],
  [
    930,
    [
      ['woman-tailor', '方美珍', 44, '缝纫工', '初中及以下', '5年以上', '整件缝制，会看工艺单。'],
      ['man-forklift', '毛志刚', 38, '叉车司机', '高中/中专', '3-5年', '高位叉车和电动托盘车都开过。'],
      ['man-barista', '章一鸣', 25, '咖啡师', '大专', '1-3年', '拿过市级拉花比赛三等奖。'],
    ],
  ],
  [
    931,
    [
      ['man-driver', '邬建波', 42, '货车司机', '高中/中专', '5年以上', 'A2 驾照，跑了十年集装箱。'],
      ['woman-inspector', '虞晓燕', 30, '质检员', '大专', '3-5年', '会用三坐标，熟悉汽车件标准。'],
      ['man-student', '柯宇航', 23, '行政专员', '本科', '1年以内', '学生会办公室两年，文字功底好。'],
    ],
  ],
  [
    950,
    [
      ['man-electrician', '夏俊', 33, '电工', '高中/中专', '5年以上', '持高压证，做过三个光伏电站。'],
      ['woman-worker', '解秀兰', 47, '保洁员', '初中及以下', '5年以上', '写字楼保洁领班，带过六个人。'],
      ['man-service', '程浩', 27, '电话客服', '大专', '1-3年', '有耐心，能上晚班。'],
    ],
  ],
  [
    951,
    [
      ['man-welder', '梅建军', 40, '焊工', '高中/中专', '5年以上', '氩弧焊持证，焊过压力管道。'],
      ['woman-office', '阮晓琴', 29, '会计', '本科', '3-5年', '初级会计师，熟悉制造业账务。'],
      ['man-plumber', '葛大鹏', 37, '水电工', '初中及以下', '5年以上', '学校和厂房的水电都做过。'],
    ],
  ],
  [
    990,
    [
      ['woman-student', '玉香', 22, '服务员', '高中/中专', '1年以内', '会说傣语和普通话，爱笑。'],
      ['man-cook', '岩温', 36, '厨师', '初中及以下', '5年以上', '拿手的是傣味烧烤和酸汤鱼。'],
      ['woman-courier', '李春燕', 31, '包装工', '初中及以下', '3-5年', '压饼、包棉纸都熟，手脚快。'],
    ],
  ],
]

/** The id of the monthly salary range that is usual for a kind of work and experience. */
function spanFor(work: string, experience: string): number {
  // Reads the pay of this kind of work as a salary type with a lower and an upper amount. Work
  // that isn't listed there would fail here.
  const [salary_type, from, to] = works[work]!
  // More experience moves the salary further up the range. Any experience not in the map, such as
  // 5年以上, gets 0.9, so nobody reaches the upper end.
  const share = { '1年以内': 0, '1-3年': 0.3, '3-5年': 0.6 }[experience] ?? 0.9
  // The salary type selects the factor that turns the amount into a monthly one. For type 1 with
  // 20 to 30 and a share of 0.3, that is 23 * 176 = 4048.
  const monthly = (from + (to - from) * share) * [1, 176, 24, 1][salary_type]!
  // Takes the last option whose minimum isn't above the amount, which relies on the options being
  // in ascending order. An option without a minimum counts as 0. With minimums of 0, 3000 and
  // 5000, the amount 4048 selects the second.
  return Number(salaryOptions[SalaryType.monthly]!.filter(({ min = 0 }) => min <= monthly).at(-1)!.id)
}

/** Gives a person a verified name and a complete resume. */
export function fillIn(owner: Account, city: number, [face, realname, age, work, education, experience, about]: Row): void {
  const resume = resumeOf(owner)
  // The resume's id serves as a seed: the details below vary between people but come out the same
  // whenever the samples are created in the same order.
  const i = resume.id
  const [province, town] = areaPath(city)
  // Counted from the current year, so that the ages don't grow as time passes. Before the birthday
  // in a year, the person is one year younger than `age`.
  const born = today().getFullYear() - age
  const education_level_id = idOf(dictionaries.education_levels, education)
  // The prefix of the picture decides. Without a picture, a name ending in one of these three
  // characters counts as a woman's.
  const isWoman = face ? face.startsWith('woman') : /[梅静玲]$/.test(realname)
  const address = `${town!.name}${pick(town!.childlist!, i).name}`
  // Months run from 01 to 09 and days from 10 to 19, so the date is valid and has two digits in
  // each part. For id 23 and birth year 1981 it is 1981-06-13.
  Object.assign(resume.personal, {
    realname,
    gender: isWoman ? 2 : 1,
    birthdate: `${born}-0${1 + (i % 9)}-1${i % 10}`,
    hukou_city: `${province!.name}${town!.name}`,
    education_level_id,
    work_experience_id: idOf(dictionaries.work_experience, experience),
    current_state_id: 1 + (i % 3),
    willing_dispatch: Number(i % 4 === 1),
  })
  // The preferred district is picked with the same index as the one in the address, so people look
  // for work where they live.
  resume.job_intention.push({
    id: newPartId(),
    job_type: JobType.fullTime,
    fav_province_id: Number(province!.id),
    fav_city_id: city,
    fav_area_id: Number(pick(town!.childlist!, i).id),
    fav_category_id: workNamed(work),
    expect_salary_id: spanFor(work, experience),
    industry_category_id: 0,
  })
  // People of 24 or younger get no earlier job. For the others it starts at 22, after the
  // education below has ended at 19.
  if (age > 24)
    resume.works.push({
      id: newPartId(),
      job_title: work,
      company_name: pick(['江苏恒远实业', '淮安新世纪商贸', '苏州协力制造', '南京同心服务'], i),
      start: `${born + 22}-03`,
      end: '至今',
      detail: about,
    })
  // Each school is paired with a fitting major; picking a whole entry keeps the two together.
  const studied = {
    淮安技师学院: '机电技术应用',
    江苏食品药品职业技术学院: '食品质量与安全',
    淮阴中学: '理科',
    苏州经贸职业技术学院: '现代物流管理',
  }
  const [school, major] = pick(Object.entries(studied), i)
  resume.educations.push({
    id: newPartId(),
    school_name: school,
    education_level_id,
    major,
    start: `${born + 16}-09`,
    end: `${born + 19}-06`,
  })
  resume.skills.push({ id: newPartId(), skill_name: work, level_id: 1 + (i % 4) })
  // Neighbouring indexes keep the two picks from being the same tag.
  resume.personal_tags = [0, 1].map((n) => pick(dictionaries.resume_personal_tags, i + n) as { id: number; name: string })
  resume.summary.content = about
  // The ID number repeats the birth date from above, so both must be changed together. It has 18
  // digits: 6 for the area, 8 for the date and 4 from the id. slice(-4) keeps that length when
  // 1000 + i grows to five digits.
  const form = {
    username: realname,
    mobile: owner.mobile,
    idcard: `320801${born}0${1 + (i % 9)}1${i % 10}${String(1000 + i).slice(-4)}`,
    address,
  }
  // The request has to exist before it can be decided, so the two calls stay in this order.
  beginRealName(owner, { ...form, hukou_address: address, id_card_front: '', id_card_back: '' }, 'MANUAL')
  decideRealName(owner, true)
}

/**
 * The account must be created first, because fillIn needs its resume and mobile number. An empty
 * face leaves the avatar empty instead of building a path without a name.
 */
export function addPerson(city: number, row: Row, mobile: string): Account {
  const [face, nickname] = row
  const owner = addAccount({ group_id: Group.person, mobile, nickname, avatar: face && `people/${face}.svg` })
  fillIn(owner, city, row)
  return owner
}

export function addPeople(): void {
  // The row number starts again in each town, but the city id keeps the mobile numbers apart. The
  // first person of city 887 gets 13800088701, which has 11 digits as long as a town has fewer
  // than 100 rows. Accounts are 1.3 days apart, the first one created now.
  for (const [city, rows] of towns)
    rows.forEach((row, i) => daysAgo(i * 1.3, () => addPerson(city, row, `138000${city}${String(i + 1).padStart(2, '0')}`)))
}
