/** The platform's fixed lists: options of forms and filters, job categories, salaries, areas. */
import type { Area, Named } from '../../src/api/index.ts'
import { SalaryType } from '../../src/records/codes/hiring.ts'

/**
 * Ids follow the position, so a name inserted in the middle shifts the ids of those after it.
 * Since a space separates the entries, no name can contain one. With first = 5, two names get the
 * ids 5 and 6.
 */
const named = (names: string, first = 1): Named[] => names.split(' ').map((name, i) => ({ id: first + i, name }))
/**
 * The extra entry has the id -1, which entryOf treats as no choice; the real entries still count
 * from 1.
 */
const withAny = (any: string, names: string): Named[] => [{ id: -1, name: any }, ...named(names)]

/**
 * Matched to `gigs` by index, so both lists need the same order and length.
 */
const pictures = ['moving', 'sorting', 'promotion', 'cleaning', 'events', 'survey']
const gigs = named('搬运装卸 分拣打包 促销导购 保洁家政 展会活动 问卷调查')

export const dictionaries = {
  work_experience: withAny('经验不限', '1年以内 1-3年 3-5年 5年以上'),
  education_levels: withAny('学历不限', '初中及以下 高中/中专 大专 本科'),
  benefits: named('五险一金 包吃 包住 双休 年底双薪 交通补贴 免费培训'),
  company_properties: named('民营企业 国有企业 外资企业 合资企业 个体工商户 事业单位'),
  company_scales: named('20人以下 20-99人 100-499人 500-999人 1000人以上'),
  industry_categories: named('生产制造 物流仓储 餐饮住宿 批发零售 建筑工程 能源环保 教育培训 医疗健康 农林牧渔 家政服务'),
  work_states: named('离职，随时到岗 在职，月内到岗 在职，考虑机会 在职，暂不考虑'),
  job_inform_types: named('虚假信息 收取费用 薪资不符 联系不上 其他'),
  resume_personal_tags: named('吃苦耐劳 责任心强 沟通能力好 学习能力强 执行力强 团队合作'),
  skill_levels: named('一般 良好 熟练 精通'),
  skill_names: named('Excel CAD制图 叉车驾驶 电工 焊接 收银 英语 短视频剪辑'),
  comment_tags: named('准时发薪 环境整洁 管理规范 同事友善 食宿良好 工作轻松'),
  train_category: named('电工 焊工 叉车司机 家政服务 养老护理 中式烹调'),
  train_major: named('机电技术 现代物流 健康护理 餐饮管理'),
  train_level: named('初级 中级 高级 技师'),
  task_category: gigs.map((gig, i) => ({ ...gig, image: `/gigs/${pictures[i]}.svg` })),
  task_properties: named('日结 周结 完工结'),
} satisfies Record<string, Named[]>

export const newsCategories = named('就业政策 社会保险 技能培训 求职提醒')

/** The list entry with an id; undefined for the entry "any". */
export const entryOf = (list: readonly Named[], id: unknown): Named | undefined =>
  Number(id) > 0 ? list.find((entry) => entry.id === Number(id)) : undefined
/**
 * For names known to be in the list: a name that is missing throws instead of returning an id.
 */
export const idOf = (list: readonly Named[], name: string): number => Number(list.find((entry) => entry.name === name)!.id)

interface Category {
  id: number
  category_name: string
  childlist?: Category[]
}
/**
 * The order matters, because ids are built from positions: hundreds for the field, tens for the
 * group, units for the work. 电工 is the first work in the second group of the first field, so it
 * gets 100 + 20 + 1 = 121. A tenth work in a group would take the id of the next group, so nine is
 * the limit, and likewise for groups in a field.
 */
const fields: Record<string, Record<string, string>> = {
  生产制造: { 生产操作: '普工 包装工 质检员', 技术工人: '电工 焊工 木工 缝纫工 设备维修' },
  物流仓储: { 仓储: '仓库管理员 分拣员 叉车司机', 运输配送: '货车司机 配送员' },
  餐饮酒店: { 餐饮: '厨师 服务员 咖啡师', 酒店: '前台接待 客房服务员' },
  销售客服: { 销售: '销售代表 导购员', 客服: '客服专员 电话客服' },
  行政财务: { 行政人事: '行政专员 人事专员', 财务: '会计 出纳' },
  健康家政: { 护理: '护士 养老护理员', 家政: '保洁员 家政服务员' },
  教育培训: { 教师: '幼教老师 培训讲师' },
  工程技术: { 施工: '施工员 水电工', 研发: '电子工程师 软件测试员' },
}
/** Three levels: field, group, kind of work. Jobs hold an id of the last one. */
export const categories: Category[] = Object.entries(fields).map(([category_name, groups], f) => ({
  id: (f + 1) * 100,
  category_name,
  childlist: Object.entries(groups).map(([category_name, works], g) => ({
    id: (f + 1) * 100 + (g + 1) * 10,
    category_name,
    childlist: works.split(' ').map((category_name, w) => ({ id: (f + 1) * 100 + (g + 1) * 10 + w + 1, category_name })),
  })),
}))

/** The category with an id, after its ancestors. */
export function categoryPath(id: number, among = categories): Category[] {
  // Searches depth first and builds the path on the way back up. For 121 the innermost call
  // returns the work, then group 120 and field 100 are put in front of it.
  for (const category of among) {
    const below = category.id === id ? [] : categoryPath(id, category.childlist ?? [])
    if (category.id === id || below.length) return [category, ...below]
  }
  // An empty path tells the caller above that this branch does not contain the id.
  return []
}
/**
 * The third level of all fields as one flat list, since jobs refer to works only.
 */
const works = categories.flatMap(({ childlist = [] }) => childlist.flatMap(({ childlist = [] }) => childlist))
/**
 * Like idOf, this throws for an unknown name.
 */
export const workNamed = (name: string): number => works.find((work) => work.category_name === name)!.id

export const salaryUnits: Record<number, string> = {
  [SalaryType.hourly]: '元/时',
  [SalaryType.daily]: '元/日',
  [SalaryType.monthly]: '元/月',
}
interface SalaryOption extends Named {
  min?: number
  max?: number
}
/**
 * Neighbouring ranges share their boundary, and a missing min or max leaves that side open. Ids
 * are unique across the three units, so an id alone identifies both the unit and the range.
 */
export const salaryOptions: Record<number, SalaryOption[]> = {
  [SalaryType.hourly]: [
    { id: 11, name: '20元以下', max: 20 },
    { id: 12, name: '20-30元', min: 20, max: 30 },
    { id: 13, name: '30元以上', min: 30 },
  ],
  [SalaryType.daily]: [
    { id: 21, name: '200元以下', max: 200 },
    { id: 22, name: '200-300元', min: 200, max: 300 },
    { id: 23, name: '300元以上', min: 300 },
  ],
  [SalaryType.monthly]: [
    { id: 31, name: '4000元以下', max: 4000 },
    { id: 32, name: '4000-5000元', min: 4000, max: 5000 },
    { id: 33, name: '5000-6000元', min: 5000, max: 6000 },
    { id: 34, name: '6000-8000元', min: 6000, max: 8000 },
    { id: 35, name: '8000-10000元', min: 8000, max: 10000 },
    { id: 36, name: '10000元以上', min: 10000 },
  ],
}

/** `first` is the initial of the name; `districts` are separated by spaces. */
type CityRow = [name: string, id: number, first: string, lat: number, lng: number, districts: string]
/**
 * City ids are fixed here, while district ids derive from them: the districts of 887 start at
 * 8871. Reordering districts therefore changes their ids, and reordering provinces changes theirs.
 */
const provinces: Record<string, CityRow[]> = {
  江苏省: [
    ['淮安市', 887, 'H', 33.61, 119.02, '清江浦区 淮阴区 淮安区 洪泽区 涟水县 盱眙县'],
    ['苏州市', 870, 'S', 31.3, 120.62, '姑苏区 虎丘区 吴中区 相城区 昆山市 太仓市'],
    ['南京市', 860, 'N', 32.06, 118.8, '玄武区 秦淮区 建邺区 鼓楼区 江宁区'],
  ],
  浙江省: [
    ['杭州市', 930, 'H', 30.27, 120.16, '上城区 拱墅区 西湖区 滨江区'],
    ['宁波市', 931, 'N', 29.87, 121.55, '海曙区 江北区 鄞州区'],
  ],
  安徽省: [
    ['合肥市', 950, 'H', 31.82, 117.23, '瑶海区 庐阳区 蜀山区'],
    ['滁州市', 951, 'C', 32.3, 118.32, '琅琊区 南谯区 天长市'],
  ],
  云南省: [['西双版纳傣族自治州', 990, 'X', 22.01, 100.8, '景洪市 勐海县 勐腊县']],
}
/** Provinces, their cities, and the cities' districts. */
export const areas = Object.entries(provinces).map(([name, cities], p) => ({
  id: p + 1,
  name,
  childlist: cities.map(([name, id, , , , districts]) => ({ id, name, childlist: named(districts, id * 10 + 1) })),
})) satisfies Area[]

/** Cities are shown without the suffix 市. */
const shortName = (name: string) => name.replace(/市$/, '')
export const cities = Object.values(provinces)
  .flat()
  .map(([name, id, first, lat, lng]) => ({ id, name: shortName(name), first, lat, lng }))

export function nearestCity(lat: number, lng: number) {
  // Measures in plain degrees, which is enough to rank cities but is not a distance in kilometres.
  const away = (city: (typeof cities)[number]) => Math.hypot(city.lat - lat, city.lng - lng)
  // On a tie the earlier city stays. There is no distance limit, so a far-off position still gets
  // a city.
  return cities.reduce((nearest, city) => (away(city) < away(nearest) ? city : nearest))
}

/** The province, city or district with an id, after its ancestors. */
export function areaPath(id: unknown, among: readonly Area[] = areas): Area[] {
  // The id may be text, as it is converted before each comparison. An id that is not a number
  // matches nothing and gives an empty path.
  for (const area of among) {
    const below = area.id === Number(id) ? [] : areaPath(id, area.childlist ?? [])
    if (area.id === Number(id) || below.length) return [area, ...below]
  }
  return []
}
export function areaNamed(id: unknown) {
  const path = areaPath(id)
  const area = path.at(-1)
  // A path of two entries means a city, and only then is 市 dropped from the name. 887 gives 淮安,
  // while district 8705 keeps 昆山市 as its name and has 昆山 as shortname.
  const name = path.length === 2 ? shortName(area!.name) : area?.name
  return name ? { id: area!.id, name, shortname: shortName(name) } : undefined
}
