/*
 * Answers the requests under dedozoda.common, which supply the app with settings, navigation
 * tiles, place lookups, dictionaries and featured news. Importing the module is enough to register
 * the handlers, since the answer calls run at top level. A handler takes the request parameters
 * first, as text, and the request context second, where it needs the origin. Most of the data
 * comes straight from the shared records or is reshaped into new objects, so the records keep
 * their own form.
 */
import type { NavigationItem } from '../../src/api/index.ts'
import { Group } from '../../src/records/codes/accounts.ts'
import { EntryType, JumpType } from '../../src/records/codes/public.ts'
import { newPolicy } from '../outside/files.ts'
import {
  areaPath,
  areas,
  categories,
  cities,
  nearestCity,
  newsCategories,
  dictionaries,
  salaryOptions,
} from '../records/dictionaries.ts'
import { byId } from '../records/lists.ts'
import { news } from '../records/news.ts'
import { corporate } from '../records/orders.ts'
import { settings } from '../records/settings.ts'
import { terms } from '../samples/terms.ts'
import { answer } from '../service.ts'
import type { Written } from '../written.ts'

answer('GET open', 'dedozoda.common/settinginfo', () => settings)
// Gives one entry per key: "a,b" becomes a with template-a and b with template-b. A key that is
// repeated ends up as a single entry.
answer('GET open', 'dedozoda.common/subscribe_templates', ({ keys }) =>
  Object.fromEntries(keys.split(',').map((key) => [key, { template_id: `template-${key}` }])),
)
answer('GET open', 'dedozoda.common/single_page', ({ tag }) => ({ page: terms[tag] }))

const newest = { latest_version: '1.6.5', code: 165 }
// The comparison is numeric: version_code "164" gives need_update 1 and "165" gives 0. A missing
// or unreadable code becomes NaN, which is not less than 165, so it asks for no update.
answer('GET open', 'dedozoda.common/app_version_check', ({ version_code }) => ({
  need_update: Number(Number(version_code) < newest.code),
  force_update: 0,
  download_url: 'https://example.com/download',
  update_content: '修复了一些问题',
  latest_version: newest.latest_version,
}))

/**
 * Builds a tile with an icon path that has no host; the navigation handler adds the origin for
 * each request.
 */
const item = (
  icon: string,
  name: string,
  url: string,
  jump_type: number = JumpType.over,
  type: number = EntryType.screen,
): Written<NavigationItem> => ({
  name,
  icon_image_text: `/storage/tiles/${icon}.svg`,
  type,
  jump_type,
  url,
})
const grids: Record<string, Written<NavigationItem>[]> = {
  [Group.person]: [
    item('full-time-jobs', '全职招聘', '/pages/public/find_job?seek_job_type=1', JumpType.tab),
    item('day-jobs', '日结兼职', '/pages/public/find_job?seek_job_type=2', JumpType.tab),
    item('students', '大学生', '/pagesA/channel_student'),
    item('overseas', '海外招聘', '/pagesA/channel_overseas'),
    item('job-fair', '招聘会', '/pages/user/job_fairs'),
    item('training', '技能培训', '/pages/user/skills_train'),
    item('volunteering', '志愿活动', '/pages/user/volunteer_activities'),
    item('policy', '政策资讯', '/pages/user/policy_list'),
    item('social-insurance', '社保查询', 'https://example.com/social', JumpType.over, EntryType.webPage),
    item('mini-apps', '小程序', '', JumpType.over, EntryType.chatApplication),
  ],
  [Group.company]: [
    item('post-a-job', '发布职位', '/pages/company/publish_full'),
    item('manage-jobs', '职位管理', '/pages/company/position_management'),
    item('find-talents', '人才推荐', '/pages/company/talent_referrals'),
    item('staff', '员工管理', '/pages/company/emp_list'),
    item('wallet', '企业钱包', '/pages/company/emp_wallet'),
  ],
}
// A group without a grid of its own gets the one under 1. The tiles are copied because grids is
// shared between requests: writing the origin into them would prefix it again on the next request.
answer('GET open', 'dedozoda.common/navigation', ({ group }, { origin }) =>
  (grids[group] ?? grids[1]!).map((item) => ({ ...item, icon_image_text: origin + item.icon_image_text })),
)

answer('GET open', 'dedozoda.common/getphone', () => ({ phone: '400-000-0000' }))
answer('GET', 'dedozoda.common/corporate', () => corporate)

answer('ASK open', 'dedozoda.common/params', ({ name }) => newPolicy(name))
answer('ASK open', 'dedozoda.common/map_config', () => ({ tencent_key: 'demo-key' }))
answer('ASK open', 'dedozoda.common/get_city_by_lat', ({ lat, lng }) => {
  // The nearest city decides everything else: its path gives the province, and the first district
  // in its list is taken, whatever the coordinates. A city without districts would make this
  // throw.
  const { id, name } = nearestCity(Number(lat), Number(lng))
  const [province, city] = areaPath(id)
  return { id, name, province_id: province!.id, city_id: id, district_id: city!.childlist![0]!.id }
})

// Returns two levels only. Each province's childlist is renamed to children and its cities are cut
// to id and name, which leaves out the districts that area_tree includes.
answer('GET open', 'dedozoda.common/province_city', () =>
  areas.map(({ childlist, ...province }) => ({ ...province, children: childlist.map(({ id, name }) => ({ id, name })) })),
)
answer('GET open', 'dedozoda.common/area_tree', () => areas)
// The Set keeps each first value once. Cities with H, S and H give two sections, H with two cities
// in their recorded order, then S.
answer('GET open', 'dedozoda.common/cities', () =>
  [...new Set(cities.map(({ first }) => first))]
    .sort()
    .map((first) => ({ first, cities: cities.filter((city) => city.first === first).map(({ id, name }) => ({ id, name })) })),
)
// City ids are searched across all provinces at once; an unknown city gives an empty list.
answer(
  'GET open',
  'dedozoda.common/districts_with',
  ({ city_id }) =>
    byId(
      areas.flatMap(({ childlist }) => childlist),
      city_id,
    )?.childlist ?? [],
)
answer('GET open', 'dedozoda.common/job_categories', () => categories)
answer('GET open', 'dedozoda.common/salary/type/:type', ({ type }) => salaryOptions[Number(type)] ?? [])
// A category without featured news stays in the result with an empty list.
answer('GET open', 'dedozoda.common/news_category', () =>
  newsCategories.map(({ id, name }) => ({
    id,
    name,
    news: news
      .filter(({ category_id, featured }) => featured && category_id === id)
      .map(({ id, thumb, title }) => ({ id, thumb, title })),
  })),
)
// Adds one endpoint per dictionary, so a new key in dictionaries gets its address without a change
// here. The cast is needed because Object.keys is typed as plain strings.
for (const name of Object.keys(dictionaries) as (keyof typeof dictionaries)[])
  answer('GET open', `dedozoda.common/${name}`, () => dictionaries[name])
