/*
 * Supplies the banners for each group of screens. Those used in several places are built once as
 * constants, and the table picks from them or adds its own.
 */
import type { Banner, Takes } from '../../src/api/index.ts'
import { activities } from '../records/volunteering.ts'
import { answer } from '../service.ts'

/**
 * The picture's path also carries the title and the line, so changing a text changes the address
 * of the image. Without `minapp_url` the banner has no page to open.
 */
const banner = (picture: string, title: string, line: string, minapp_url?: string): Banner => ({
  image: `banners/${picture}/${title}/${line}.svg`,
  minapp_url,
})
const fair = banner('spring-job-fair', '春季招聘会', '百家名企等你来', '/pages/user/job_fairs')
const bonus = banner('welcome-bonus', '入职有礼', '满月最高返300元')
const urgent = banner('urgent-jobs', '急聘专区', '当天面试当天入职', '/pages/public/find_job')
const gigs = banner('gig-work', '今天做，今天结', '附近零工随时报名', '/pagesA/odd_job_center')
const courses = banner('training-courses', '免费学技能', '政府补贴，持证上岗', '/pages/user/skills_train')
const volunteers = banner('volunteers', '周末去做志愿者', '报名即可参加', '/pages/user/volunteer_activities')

const groups: Record<Takes<'dedozoda.banner/banners/group/:group'>['group'], Banner[]> = {
  index: [fair, bonus, urgent],
  job_index: [urgent, gigs],
  channel_student: [banner('students', '毕业季专场', '应届生岗位抢先看'), courses],
  channel_overseas: [banner('overseas-jobs', '出国工作更安心', '正规派遣，薪资有保障')],
  user_profile: [courses, volunteers],
  company_profile: [banner('spring-job-fair', '企业展位预订', '一次招齐一线员工', '/pages/user/job_fairs')],
  train_index: [
    { ...courses, minapp_url: '/pages/user/train_sift' },
    banner('training-courses', '技能换补贴', '取得证书即可申领', '/pages/user/policy_list?category_id=3'),
  ],
  // A getter, so the first activity is looked up at each request and not once when the module
  // loads. The spread makes a new banner and leaves the shared `volunteers` as it is.
  get volunteer() {
    return [{ ...volunteers, minapp_url: `/pages/user/volunteer_detail?id=${activities[0]?.id}` }]
  },
  resume_index: [banner('urgent-jobs', '急招人才', '今日新增简历已更新')],
}
// A group that is not in the table gets an empty list rather than an error.
answer('GET open', 'dedozoda.banner/banners/group/:group', ({ group }) => groups[group] ?? [])
