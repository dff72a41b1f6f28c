/** Sample companies and their jobs: many in two cities, and a few in each of the others. */
import type { Code } from '../../src/api/index.ts'
import { AuditStatus, Group } from '../../src/records/codes/accounts.ts'
import { JobType, SalaryType } from '../../src/records/codes/hiring.ts'
import { addAccount } from '../records/accounts.ts'
import { daysAgo } from '../records/clock.ts'
import { addCompany, companies, newAddressId, type Company } from '../records/companies.ts'
import { areaPath, cities, dictionaries, idOf, workNamed } from '../records/dictionaries.ts'
import { decideJob, publish, refreshJob, type Job } from '../records/jobs.ts'
import { byId, pick } from '../records/lists.ts'

/** `from` and `to` are the salary range; `education` and `experience` are ids of the dictionaries. */
type Work = [
  salary_type: Code<typeof SalaryType>,
  from: number,
  to: number,
  education: number,
  experience: number,
  duties: string,
]
/**
 * The keys are used as job names in `towns` and `channels`, and `addJob` looks them up here. A
 * name in `towns` without an entry would throw there.
 */
export const works: Record<string, Work> = {
  普工: [3, 5000, 6800, -1, -1, '在流水线上完成装配和上下料，按作业指导书操作，下班前清理工位。'],
  包装工: [2, 180, 230, -1, -1, '产品贴标、装箱、封箱，核对数量后交给仓库。'],
  质检员: [3, 5200, 6500, 2, 2, '按图纸和标准抽检来料与成品，填写检验记录，发现批量问题立即报告。'],
  电工: [3, 6500, 9000, 2, 3, '负责车间配电和设备电气的日常巡检、维修与保养，需持低压电工证。'],
  焊工: [3, 7000, 9500, -1, 2, '二氧化碳保护焊和氩弧焊，能看懂焊接图纸，需持焊工证。'],
  木工: [2, 320, 420, -1, 3, '制作和安装木质展柜、门套，会使用常用木工机械。'],
  缝纫工: [3, 5000, 8000, -1, 1, '平车、四线车缝制成衣，计件工资，多劳多得，熟练工优先。'],
  设备维修: [3, 6800, 9000, 2, 3, '维护注塑机和输送线，处理突发故障，建立设备档案。'],
  仓库管理员: [3, 5500, 7000, 2, 2, '负责收发货、盘点和库位整理，会使用扫码枪和办公软件。'],
  分拣员: [3, 4800, 6200, -1, -1, '按区域分拣包裹，两班倒，满勤有奖金，夜班另有补贴。'],
  叉车司机: [3, 6000, 7800, -1, 2, '驾驶 3 吨电动叉车装卸货物，需持叉车证，安全记录良好。'],
  货车司机: [3, 8000, 11000, -1, 3, '驾驶 4.2 米厢式货车，往返周边城市，需 C1 以上驾照和从业资格证。'],
  配送员: [3, 6000, 9000, -1, -1, '负责市区 5 公里内配送，公司提供电动车和保险，班次可选。'],
  厨师: [3, 7000, 10000, -1, 3, '负责淮扬菜热菜档口，协助厨师长研发新菜，保证出品稳定。'],
  服务员: [3, 4200, 5500, -1, -1, '迎宾、点单、上菜和餐后整理，提供住宿和三餐。'],
  咖啡师: [3, 4800, 6200, 2, 1, '制作咖啡和茶饮，维护吧台卫生，热情接待每一位客人。'],
  前台接待: [3, 4500, 5800, 3, 1, '办理入住和退房，接听预订电话，处理客人的日常需求。'],
  客房服务员: [3, 4000, 5000, -1, -1, '整理客房和公共区域，更换布草，做好交接记录。'],
  销售代表: [3, 6000, 12000, 3, 1, '维护老客户，开发周边新客户，底薪加提成，提供销售培训。'],
  导购员: [2, 160, 220, -1, -1, '周末在商场介绍产品、引导试用，当天结算。'],
  客服专员: [3, 4800, 6500, 3, 1, '在线解答订单和售后问题，整理常见问题，轮班制。'],
  电话客服: [3, 4500, 6000, 2, -1, '接听来电并登记需求，不做推销，双休。'],
  行政专员: [3, 4800, 6000, 3, 1, '负责办公用品、会议和访客接待，协助组织员工活动。'],
  人事专员: [3, 5500, 7500, 4, 2, '负责一线员工招聘、入职办理和考勤核对。'],
  会计: [3, 6000, 8500, 3, 3, '负责日常账务、纳税申报和成本核算，需初级会计以上证书。'],
  出纳: [3, 4500, 5800, 3, 1, '办理收付款和报销，登记日记账，月底与会计对账。'],
  护士: [3, 5500, 7500, 3, 2, '负责老人日常护理和用药提醒，记录健康数据，需护士执业证。'],
  养老护理员: [3, 5000, 6800, -1, 1, '照料老人起居、用餐和散步，有耐心，提供岗前培训。'],
  保洁员: [1, 25, 32, -1, -1, '写字楼日常保洁，早班 7:00 到 11:00 或晚班 17:00 到 21:00。'],
  家政服务员: [2, 200, 280, -1, 1, '上门日常保洁和收纳，平台派单，工具由公司提供。'],
  幼教老师: [3, 4500, 6000, 3, 1, '组织班级活动和游戏，与家长保持沟通，需教师资格证。'],
  培训讲师: [3, 7000, 10000, 4, 3, '讲授电工或叉车操作课程，带领学员实训并组织考核。'],
  施工员: [3, 7000, 9500, 3, 2, '现场放线、进度跟踪和质量检查，能适应短期出差。'],
  水电工: [2, 300, 400, -1, 3, '住宅和厂房水电安装改造，按天结算，自带常用工具。'],
  电子工程师: [3, 9000, 14000, 4, 3, '设计和调试控制板，编写测试方案，跟进小批量试产。'],
  软件测试员: [3, 6500, 9000, 4, 1, '编写测试用例，执行功能测试，跟踪问题直到解决。'],
}

/** Kinds of work in the channels for students (1) and overseas (2). */
const channels = [
  '软件测试员 人事专员 前台接待 客服专员 行政专员 幼教老师 咖啡师 导购员 出纳',
  '焊工 施工员 水电工 厨师 电工 木工',
].map((names) => names.split(' '))

/**
 * `works` holds job names separated by spaces. `addCompanies` publishes at most four of them, so a
 * fifth would be ignored. `mark` selects the logo and the scene, and is part of the e-mail
 * address.
 */
type Row = [mark: string, name: string, industry: string, scale: number, works: string, intro: string]
/**
 * The order matters. The very first row becomes the first company, with its fixed mobile number,
 * and the position of a row within its town decides most of the varied details. Inserting a row
 * changes those of all rows after it.
 */
const towns: [city: number, Row[]][] = [
  [
    887,
    [
      [
        'logistics',
        '云仓物流',
        '物流仓储',
        3,
        '仓库管理员 叉车司机 分拣员 货车司机',
        '专注仓储与同城配送，在淮安有三座现代化仓库。',
      ],
      ['food', '洪泽湖食品', '生产制造', 3, '包装工 质检员 普工 导购员', '湖鲜加工二十年，产品销往全国。'],
      ['electronics', '金湖电子', '生产制造', 4, '普工 电子工程师 软件测试员 人事专员', '生产汽车和家电用控制板。'],
      ['machinery', '苏盐机械', '生产制造', 3, '焊工 设备维修 质检员 销售代表', '制造盐化工设备，拥有完整的机加工车间。'],
      ['textile', '清江纺织', '生产制造', 4, '缝纫工 普工 仓库管理员 会计', '从面料到成衣的一体化工厂，工位明亮，食宿便利。'],
      ['hotel', '运河酒店', '餐饮住宿', 3, '厨师 服务员 前台接待 客房服务员', '里运河畔的精品酒店，员工可申请宿舍。'],
      ['building', '晟建工程', '建筑工程', 3, '施工员 水电工 木工 出纳', '承接厂房和学校建设，项目都在本市。'],
      ['cleaning', '安澜保洁', '家政服务', 2, '保洁员 家政服务员 客服专员', '为写字楼和家庭提供清洁服务，排班灵活。'],
      ['health', '康宁养老', '医疗健康', 2, '护士 养老护理员 厨师', '一家像家一样的养老院，重视每位护理员的成长。'],
      ['energy', '光华新能源', '能源环保', 3, '电工 施工员 销售代表 培训讲师', '建设和运维屋顶光伏电站，也承接海外项目。'],
      ['school', '翔宇职业培训', '教育培训', 2, '培训讲师 幼教老师 行政专员', '培养电工、叉车和养老护理人才。'],
      ['farm', '盱眙绿野农业', '农林牧渔', 2, '普工 包装工 配送员', '种植有机稻米，发展稻虾共生。'],
    ],
  ],
  [
    870,
    [
      ['machinery', '东吴精密', '生产制造', 4, '普工 质检员 设备维修 电子工程师', '为医疗设备加工精密零件。'],
      ['logistics', '太湖速运', '物流仓储', 4, '分拣员 货车司机 配送员 仓库管理员', '覆盖长三角的城际快运。'],
      ['food', '姑苏糕点', '生产制造', 2, '包装工 导购员 咖啡师', '传承苏式糕点，也在开新式茶饮店。'],
      ['textile', '锦溪丝绸', '生产制造', 3, '缝纫工 质检员 销售代表', '设计和制作真丝服饰。'],
      ['hotel', '金鸡湖酒店', '餐饮住宿', 4, '前台接待 客房服务员 厨师 服务员', '湖景商务酒店，提供完整的晋升通道。'],
      ['electronics', '相城智造', '生产制造', 4, '普工 软件测试员 电工 人事专员', '生产智能家居设备。'],
      ['building', '虎丘建设', '建筑工程', 3, '水电工 施工员 焊工', '专注旧厂房改造。'],
      ['health', '平江护理院', '医疗健康', 3, '护士 养老护理员 行政专员', '医养结合的护理院。'],
      ['cleaning', '洁净苏城', '家政服务', 2, '保洁员 家政服务员', '上门保洁和收纳，服务三千个家庭。'],
      ['school', '昆山幼师学校', '教育培训', 2, '幼教老师 行政专员 会计', '实验幼儿园和幼师培训。'],
      ['energy', '吴中充电', '能源环保', 2, '电工 客服专员 销售代表', '建设和维护充电站。'],
      ['farm', '阳澄湖水产', '农林牧渔', 2, '包装工 配送员 电话客服', '大闸蟹从湖里到餐桌，当天送达。'],
    ],
  ],
  [
    860,
    [
      ['logistics', '江宁云配', '物流仓储', 3, '分拣员 配送员 仓库管理员', '为南京的商超和药店做次日达配送。'],
      ['hotel', '秦淮人家酒店', '餐饮住宿', 3, '服务员 厨师 前台接待', '夫子庙旁的老店，主打金陵菜。'],
      ['electronics', '紫金楼控', '生产制造', 4, '电子工程师 普工 软件测试员', '研发和生产楼宇控制器。'],
      ['health', '鼓楼颐养院', '医疗健康', 2, '护士 养老护理员', '社区里的小型养老院，有四十张床位。'],
    ],
  ],
  [
    930,
    [
      ['logistics', '钱塘仓配', '物流仓储', 4, '分拣员 叉车司机 客服专员', '为上千家网店提供仓储和一件代发。'],
      ['textile', '拱墅服饰', '生产制造', 3, '缝纫工 质检员 包装工', '设计和生产女装，自有直播间。'],
      ['hotel', '西湖小院', '餐饮住宿', 2, '客房服务员 咖啡师 前台接待', '茶园边的连锁民宿，共五家店。'],
      ['school', '滨江职业培训', '教育培训', 2, '培训讲师 行政专员', '面向制造业员工的技能培训。'],
    ],
  ],
  [
    931,
    [
      ['machinery', '鄞州模具', '生产制造', 3, '普工 设备维修 质检员', '生产汽车内饰注塑模具。'],
      ['logistics', '甬港集运', '物流仓储', 4, '货车司机 叉车司机 行政专员', '港口集装箱拖运和堆存。'],
      ['food', '海曙渔味', '生产制造', 2, '包装工 导购员 配送员', '东海水产加工，门店开在菜场和超市。'],
    ],
  ],
  [
    950,
    [
      ['electronics', '庐阳家电', '生产制造', 4, '普工 质检员 设备维修', '为多家品牌生产洗衣机和冰箱。'],
      ['energy', '蜀山光伏', '能源环保', 3, '电工 施工员 销售代表', '安装和维护工商业屋顶光伏。'],
      ['cleaning', '瑶海家政', '家政服务', 2, '保洁员 家政服务员 电话客服', '社区保洁和月嫂服务，十二年口碑。'],
    ],
  ],
  [
    951,
    [
      ['machinery', '琅琊泵业', '生产制造', 3, '焊工 普工 会计', '生产农用和消防水泵。'],
      ['farm', '南谯茶园', '农林牧渔', 2, '包装工 配送员', '六百亩有机茶园，兼做菊花茶。'],
      ['building', '天长建设', '建筑工程', 3, '施工员 水电工', '承接乡镇学校和道路工程。'],
    ],
  ],
  [
    990,
    [
      ['hotel', '景洪雨林酒店', '餐饮住宿', 3, '前台接待 客房服务员 厨师 服务员', '雨林步道旁的度假酒店，提供食宿。'],
      ['farm', '勐海春露茶业', '农林牧渔', 3, '包装工 质检员 仓库管理员', '收购和压制普洱茶，自有初制所。'],
      ['food', '勐腊果业', '生产制造', 2, '普工 货车司机', '热带水果分选、冷藏和外运。'],
    ],
  ],
]
/**
 * Marks that are not listed get the factory hall.
 */
const scenes: Record<string, string> = { logistics: 'warehouse', building: 'workshop', school: 'classroom', hotel: 'office' }
/**
 * For the first twelve companies, which are the twelve rows of the first town. Adding or removing
 * rows there calls for a change of the limit in `addSampleCompany`.
 */
const roads = ['翔宇大道', '淮海东路', '深圳路', '富准路', '通甫路', '水渡口大道']
/** Street names that exist in every city. */
const usualRoads = ['人民路', '中山路', '工业大道', '解放路', '滨河路', '建设路']
const customs = ['新员工有师傅带教', '排班提前一周公布', '工资每月10日准时到账', '管理岗位大多从一线提拔', '节假日都有福利']

/**
 * Creates the owner's account, the company and its address. `i` is the position within the town,
 * not among all companies, so the mobile number also contains the city's id: the fourth row of
 * city 870 gets 13900087004. The row's job names are skipped here, as the jobs are published
 * later.
 */
function addSampleCompany(city_id: number, [mark, name, industry, scale, , intro]: Row, i: number): Company {
  const [province, city] = areaPath(city_id)
  const districts = city!.childlist!
  // Prefers a district that shares its first two characters with the company's name, as 金湖电子 would
  // match 金湖县. Otherwise `i` selects one.
  const district = districts.find((one) => name.startsWith(one.name.slice(0, 2))) ?? pick(districts, i)
  const { lat, lng, name: town } = byId(cities, city_id)!
  const full_name = `${town}${name}有限公司`
  // The README names the number of the first company.
  const mobile = companies.length ? `139000${city_id}${String(i + 1).padStart(2, '0')}` : '13900000001'
  const boss = pick(['周建国', '沈国平', '许文娟', '吴海涛', '郑秀兰', '陆志明'], i)
  // The first character of the name serves as the surname.
  const contact_person = `${boss.slice(0, 1)}经理`
  const owner = addAccount({ group_id: Group.company, mobile, nickname: contact_person, password: 'quorvane' })
  // Reads `companies.length` before this company is added, so it is 0 for the first one. House
  // numbers rise by 7: 18, 25, 32.
  const address = `${city!.name}${district.name}${pick(companies.length < 12 ? roads : usualRoads, i)}${18 + i * 7}号`
  // Moves each company a little away from the city's coordinates, so that those of one city don't
  // share a point. For `i` = 5, latitude changes by -0.008 and longitude by +0.02. The pattern
  // repeats after 12 rows, which is the length of the longest towns.
  const place = { lat: lat + (i % 4) * 0.012 - 0.02, lng: lng + (i % 3) * 0.015 - 0.01 }
  // The varied details are calculated from `i` instead of drawn at random, so they are the same on
  // each start. The founding year lies between 2003 and 2021: `i` = 3 gives 21 % 19 = 2, thus
  // 2005. Every third benefit is chosen, starting at a different one for neighbouring rows: `i` =
  // 1 takes the positions 2, 5, 8 and so on.
  const company = addCompany(owner, {
    company_name: name,
    full_name,
    license_no: `9132080${i % 10}MA1YC0${city_id}X`,
    personal_realname: boss,
    operator_name: boss,
    operator_identity_no: `32080119800101${String(1000 + i)}`,
    operator_phone: mobile,
    city_id,
    register_address: address,
    business_address: address,
    address,
    ...place,
    company_type_id: 1 + (i % 4),
    industry_category_id: idOf(dictionaries.industry_categories, industry),
    company_scale_id: scale,
    contact_person,
    contact_phone: mobile,
    contact_email: `hr@${mark}.example.com`,
    logo: `companies/${mark}.svg`,
    intro: `${intro}公司成立于${2003 + ((i * 7) % 19)}年，${pick(customs, i)}。`,
    benefits: dictionaries.benefits.filter((_, b) => (i + b) % 3 === 0),
    environment_images: `scenes/${scenes[mark] ?? 'factory-hall'}.svg,scenes/office.svg`,
  })
  company.audit_status = AuditStatus.certified
  // The first two companies of each town.
  company.isTop = i < 2
  const area = { province_id: Number(province!.id), city_id, district_id: Number(district.id) }
  // `addJob` reads the company's first address, so this has to happen before any job is added.
  company.addresses.push({ id: newAddressId(), address_name: full_name, address, house_number: '', ...place, ...area })
  return company
}

/**
 * Here `i` is the row's position plus the round, so the jobs of one company differ in number of
 * openings, benefits and extras.
 */
function addJob(company: Company, job_name: string, i: number): Job {
  const [salary_type, from, to, education_level_id, work_experience_id, duties] = works[job_name]!
  const place = company.addresses[0]!
  // The job takes its area from the address, so both name the same district.
  const { province_id, city_id, district_id } = place
  // Some companies pay more than others. Salaries are rounded.
  const step = [1, 1, 10, 100][salary_type]!
  // Between 1 and 1.12, depending on the position among all companies, so that one company's jobs
  // share the same factor.
  const share = 1 + (companies.indexOf(company) % 5) * 0.03
  // Rounds to the step of the salary type. The second company has the factor 1.03, so its range of
  // 180 to 230 with type 2 becomes 185.4 to 236.9, and is rounded to 190 and 240.
  const pay = (usual: number) => Math.round((usual * share) / step) * step
  const { contact_person = '', contact_phone = '', contact_email = '' } = company.info
  // For a kind of work in neither list of `channels`, `findIndex` returns -1 and the channel
  // becomes 0. A kind in the second list, such as 电工, gets 2. The location is a copy, so changing
  // the job's own doesn't alter the company's address.
  const job = publish(company, {
    job_name,
    type: JobType.fullTime,
    num: 1 + (i % 6),
    job_category_id: workNamed(job_name),
    salary_type,
    salary_min: pay(from),
    salary_max: pay(to),
    responsibility: `岗位职责：\n${duties}\n\n我们提供：\n${pick(['五险一金，节日福利，每年体检。', '入职即缴社保，表现优秀可提前转正。', '工作餐和班车，转正后有年终奖。'], i)}`,
    channel: 1 + channels.findIndex((names) => names.includes(job_name)),
    benefit_ids: dictionaries.benefits.filter((_, b) => (i + b) % 3 === 0).map(({ id }) => Number(id)),
    education_level_id,
    work_experience_id,
    province_id,
    city_id,
    district_id,
    contact_person,
    contact_phone,
    contact_email,
    locations: [{ ...place }],
    environment_images: [],
    red_packet: i % 6 === 2 ? 300 : 0,
    red_packet_instruction: i % 6 === 2 ? '入职满 30 天后，补贴随当月工资发放。' : '',
  })
  decideJob(job, true)
  // Sets both marks on the published job itself and returns that same object. The first `i` to
  // meet both conditions would be 16, but it reaches 14 at most, so no sample job has both.
  return Object.assign(job, { in_hurry: i % 5 === 1, direct: i % 4 === 0 })
}

/**
 * The dates have to fit together. The companies of a town are created 420 to 299 days ago at the
 * latest row of twelve, and their jobs 285 to 253 days ago, so no job is older than its company. A
 * town with 14 rows or more would come close to breaking this, as each row moves the company 11
 * days nearer to today but the job only one.
 */
export function addCompanies(): void {
  for (const [city, rows] of towns) {
    // All companies of the town must exist before the first round, since `added` is read by the
    // same index as `rows`.
    const added = rows.map((row, i) => daysAgo(420 - i * 11, () => addSampleCompany(city, row, i)))
    // The companies publish in turn, so that their jobs are mixed in lists.
    for (const round of [0, 1, 2, 3])
      rows.forEach(([, , , , jobs], i) => {
        // Companies with fewer than four jobs have none left in the later rounds and are skipped.
        const job_name = jobs.split(' ')[round]
        if (!job_name) return
        const job = daysAgo(285 - i - round * 7, () => addJob(added[i]!, job_name, i + round))
        // Refreshes the job 1 to 12 days ago, always after it was published. The days are spread
        // by row and round: row 5 in round 1 gives 28 % 12 = 4, thus 5 days ago.
        daysAgo(1 + ((i * 5 + round * 3) % 12), () => refreshJob(job))
      })
  }
}
