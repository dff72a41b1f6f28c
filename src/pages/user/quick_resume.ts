/** The six steps of the quick resume, with their texts and required fields. */
import type { QuickResume, Resume } from '@/api'
import { text, whole } from '@/api/values'
import { aboveZero, requiredField, type FieldRule } from '@/records/form-check'

/**
 * One screenful of the form. The person can go on when the `rules` of the step find no error.
 */
interface Step {
  /** Text of the title bar. */
  title: string
  /** Heading above the fields. */
  heading: string
  /**
   * A sentence that says what to fill in or choose in this step.
   */
  line: string
  rules: FieldRule<QuickResume>[]
}
/**
 * Demands one of the listed codes, for fields where being above zero is not enough: with '1,2' a
 * gender of 3 is refused as well as 0.
 */
const among = (name: keyof QuickResume, codes: string, text: string): FieldRule<QuickResume> => ({
  name,
  rules: { [`in:${codes}`]: text },
})

/**
 * The order of the steps is the order in which the person meets them, and within a step the first
 * rule that fails supplies the first error. City and district share one text because they are
 * chosen as one region; the province is stored but not checked.
 */
export const steps: readonly Step[] = [
  {
    title: '基本信息',
    heading: '基本信息',
    line: '填写投递职位所需的基本资料',
    rules: [
      requiredField('realname', '请填写真实姓名'),
      { name: 'mobile', rules: { mobile: '请填写正确的手机号' } },
      among('gender', '1,2', '请选择性别'),
    ],
  },
  {
    title: '学历与工作年限',
    heading: '学历与工作年限',
    line: '请选择最高学历和累计工作年限',
    rules: [aboveZero('education_level_id', '请选择最高学历'), aboveZero('work_experience_id', '请选择工作年限')],
  },
  {
    title: '求职状态',
    heading: '当前求职状态',
    line: '选择最符合你当前情况的一项',
    rules: [aboveZero('current_state_id', '请选择当前求职状态')],
  },
  {
    title: '求职意向',
    heading: '完善求职意向',
    line: '选择工作性质和期望工作区域',
    rules: [
      among('job_type', '1,2,3', '请选择工作性质'),
      aboveZero('fav_city_id', '请选择期望工作区域'),
      aboveZero('fav_area_id', '请选择期望工作区域'),
    ],
  },
  {
    title: '期望岗位',
    heading: '想找什么工作',
    line: '请选择一个期望岗位',
    rules: [aboveZero('fav_category_id', '请选择期望岗位')],
  },
  {
    title: '期望薪资',
    heading: '你希望每月工资多少',
    line: '选择期望薪资范围',
    rules: [aboveZero('expect_salary_id', '请选择期望薪资')],
  },
]

/** The initial values of the form, taken from the resume. */
export function filledWith({ personal, educations, job_intention }: Resume, ownMobile?: string): QuickResume {
  const own = personal ?? {}
  // Only the first job preference counts as the main one; any others are not read here.
  const main = job_intention?.[0] ?? {}
  // `whole` makes numbers of codes that may come as strings, and 0 means not chosen, so `||` moves
  // on to the fallback. An education of '0' takes the code of the first education entry, and a
  // missing job type becomes 1. The person's own mobile is used only if the resume has none.
  return {
    realname: text(own.realname),
    gender: whole(own.gender),
    mobile: own.mobile || text(ownMobile),
    education_level_id: whole(own.education_level_id) || whole(educations?.[0]?.education_level_id),
    work_experience_id: whole(own.work_experience_id),
    current_state_id: whole(own.current_state_id),
    job_type: whole(main.job_type) || 1,
    fav_province_id: whole(main.fav_province_id),
    fav_city_id: whole(main.fav_city_id),
    fav_area_id: whole(main.fav_area_id),
    fav_category_id: whole(main.fav_category_id),
    expect_salary_id: whole(main.expect_salary_id),
  }
}
