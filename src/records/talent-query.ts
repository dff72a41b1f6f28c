/** Filter panels for talents. */
import type { District, JobCategory, Named, SalaryOption, TalentQuery } from '@/api'
import type { Choices } from './choices'
import { categorySides, rowsOf, type Panel } from './filters'

/** The platform has no range from 45 to 50. */
const ages = ['16,20', '20,30', '30,35', '35,40', '40,45', '50,55', '55,60'].map((id) => ({
  id,
  name: `${id.replace(',', '-')}岁`,
}))

/**
 * Each entry supplies the `list` of one filter. The entry itself is also handed on in the `from`
 * of the panel that shows it.
 */
interface TalentOptions {
  districts: Choices<District>
  categories: Choices<JobCategory>
  /**
   * Offered under monthly pay only.
   */
  salaries: Choices<SalaryOption>
  /**
   * Shares the last panel with the work experiences, so that panel names both in `from`.
   */
  educationLevels: Choices<Named>
  workExperiences: Choices<Named>
}

/**
 * The panels are built from what the lists hold at the time of the call, so they need to be built
 * again after a list is replaced. In the last panel, '60' stands apart from `ages` because it is
 * open-ended and has no pair of limits. Only that panel takes `reset`.
 */
export const talentPanels = (options: TalentOptions, reset: () => unknown): Panel<TalentQuery>[] => [
  {
    title: '区域',
    sides: [{ text: '区域', children: rowsOf<TalentQuery>('district_id', options.districts.list) }],
    from: [options.districts],
  },
  {
    title: '行业',
    sides: categorySides(options.categories.list),
    from: [options.categories],
  },
  {
    title: '薪资',
    sides: [{ text: '按月结算', children: rowsOf<TalentQuery>('salary_id', options.salaries.list) }],
    from: [options.salaries],
  },
  {
    title: '其他',
    groups: [
      { title: '年龄要求', key: 'age', options: [...ages, { id: '60', name: '60岁以上' }] },
      {
        title: '性别要求',
        key: 'gender',
        options: [
          { id: '1', name: '男' },
          { id: '2', name: '女' },
        ],
      },
      { title: '学历要求', key: 'education_level_id', options: options.educationLevels.list },
      { title: '经验要求', key: 'work_experience_id', options: options.workExperiences.list },
      { title: '派遣意愿', key: 'willing_dispatch', options: [{ id: '1', name: '仅看接受派遣' }] },
    ],
    from: [options.educationLevels, options.workExperiences],
    reset,
  },
]
