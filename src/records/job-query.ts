/** Filter panels for jobs. */
import type { District, JobCategory, JobQuery, Named, SalaryOption } from '@/api'
import { num } from '@/api/values'
import type { Choices } from './choices'
import { SalaryType } from './codes/hiring'
import { areaSides, categorySides, choice, type Panel, type Side } from './filters'

type JobSide = Side<JobQuery>

/**
 * Without undefined, the type can serve as the key of a `Record`, which then needs an entry for
 * each period.
 */
type Period = NonNullable<JobQuery['salary_type']>
const PERIODS: [Period, string][] = [
  [SalaryType.monthly, '按月结算'],
  [SalaryType.daily, '按天结算'],
  [SalaryType.hourly, '按小时结算'],
]

export function salarySides(bands: Record<Period, Pick<Choices<SalaryOption>, 'list'>>): JobSide[] {
  // Builds a row that sets all four salary keys, so the limits of an earlier choice don't survive
  // a new one. A limit of 0 becomes undefined and doesn't filter: a band from 0 to 3000 sets only
  // `salary_max`. The highlight depends on the period and the band's id, not on the limits.
  const of = (text: string, salary_type?: Period, band?: SalaryOption) =>
    choice<JobQuery>(
      text,
      {
        salary_type,
        salary_option_id: band?.id,
        salary_min: num(band?.min) || undefined,
        salary_max: num(band?.max) || undefined,
      },
      'salary_type',
      'salary_option_id',
    )
  // The first side has no rows, so a tap applies its own `set`, whose four undefined keys clear
  // the salary filter.
  return [
    { text: '不限', children: [], set: of('不限').set },
    ...PERIODS.map(([type, text]) => ({
      text,
      children: [of('不限', type), ...bands[type].list.map((band) => of(band.name, type, band))],
    })),
  ]
}

interface JobOptions {
  districts: Choices<District>
  categories: Choices<JobCategory>
  salaries: Record<Period, Choices<SalaryOption>>
  workExperiences: Choices<Named>
  educationLevels: Choices<Named>
  benefits: Choices<Named>
}
/**
 * The rows of the first three panels are built from the lists as they stand at the call, so a list
 * that is filled later needs a new call.
 */
export const jobPanels = (options: JobOptions): Panel<JobQuery>[] => [
  { title: '区域', sides: areaSides(options.districts.list), from: [options.districts] },
  { title: '行业', sides: categorySides(options.categories.list), from: [options.categories] },
  { title: '薪资', sides: salarySides(options.salaries), from: Object.values(options.salaries) },
  {
    title: '其他',
    groups: [
      { title: '工作经验', key: 'work_experience_id', options: options.workExperiences.list },
      { title: '学历要求', key: 'education_level_id', options: options.educationLevels.list },
      { title: '福利待遇', key: 'benefit_id', options: options.benefits.list, many: true },
    ],
    from: [options.workExperiences, options.educationLevels, options.benefits],
  },
]
