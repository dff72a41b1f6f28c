/** What the home screen shows beside its feeds. */
import type { NavigationItem } from '../src/api/index.ts'
import { answer, page, type Written } from './service.ts'

/**
 * Here type goes out as text but jump_type as a number. Type 2 goes with a full web address, and
 * type 3 with an entry that has no address.
 */
const item = (name: string, url: string, jump_type = 1, type = 1): Written<NavigationItem> => ({
  name,
  icon_image_text: `/storage/navigation/${name}.png`,
  type: String(type),
  jump_type,
  url,
})

/**
 * Keyed by user group: 1 for people looking for work, 2 for companies.
 */
const grids = {
  1: [
    item('全职招聘', '/pages/public/find_job?seek_job_type=1', 2),
    item('日结兼职', '/pages/public/find_job?seek_job_type=2', 2),
    item('大学生', '/pagesA/channel_student'),
    item('海外招聘', '/pagesA/channel_overseas'),
    item('招聘会', '/pages/user/job_fairs'),
    item('技能培训', '/pages/user/skills_train'),
    item('志愿活动', '/pages/user/volunteer_activities'),
    item('政策资讯', '/pages/user/policy_list'),
    item('社保查询', 'https://example.com/social', 1, 2),
    item('小程序', '', 1, 3),
  ],
  2: [
    item('发布职位', '/pages/company/publish_full'),
    item('职位管理', '/pages/company/position_management'),
    item('人才推荐', '/pages/company/talent_referrals'),
    item('员工管理', '/pages/company/emp_list'),
    item('企业钱包', '/pages/company/emp_wallet'),
  ],
}
// Any group other than 2 gets the first grid. Items are copied before the origin is put in front
// of the icon; changing them in place would add it again on each request.
answer('dedozoda.common/navigation', ({ group }, { origin }) =>
  grids[group === '2' ? 2 : 1].map((item) => ({ ...item, icon_image_text: origin + item.icon_image_text })),
)

// These image paths go out as they are, without the origin.
answer('dedozoda.home_activity_card/lists', () => [
  {
    id: 1,
    card_key: 'skills_training',
    image: 'navigation/技能培训.png',
    title: '技能培训',
    description: '免费学，有补贴',
    url: '/pages/user/skills_train',
  },
  {
    id: 2,
    card_key: 'service',
    image: 'navigation/志愿活动.png',
    title: '志愿活动',
    description: '一起做点好事',
    url: '/pages/user/volunteer_activities',
  },
])

const news = ['2027年春季招聘会报名开始', '关于调整最低工资标准的通知', '谨防以招聘为名收取费用']
// The page size stands after the spread, so it overrides whatever the caller asks for.
answer('dedozoda.news/announcement', (query) =>
  page(
    news.map((title) => ({ title })),
    { ...query, pagesize: '3' },
  ),
)
