/** The texts of a resume as companies see it. */
import type { Intention, Personal, TalentRecord } from '@/api'
import { listOf, text, whole } from '@/api/values'
import { periodOf } from '@/records/resume'

/**
 * An age that comes out as 0 is falsy, so the filter drops it with the other missing parts. If
 * nothing is left, the empty join gives way to 求职者.
 */
export const titleOf = ({ realname, gender_text, age }: Personal): string =>
  [realname, gender_text, whole(age) && `${whole(age)}岁`].filter(Boolean).join(' | ') || '求职者'

/**
 * The short name wins, so 淮安市 with the short name 淮安 shows as 淮安.
 */
const placeName = (place?: { name?: string; shortname?: string }) => place?.shortname || place?.name
/**
 * City and area share one placeholder, which appears only when both are missing; with one of them
 * the brackets hold that name alone, without a dot.
 */
export const preferenceTexts = ({ fav_city, fav_area, fav_category, expect_salary, job_type_text }: Intention) => ({
  title: `[${[placeName(fav_city), placeName(fav_area)].filter(Boolean).join('·') || '区域待完善'}]${fav_category?.category_name || '岗位待完善'}`,
  line: `${expect_salary?.name || '面议'}/月 | ${text(job_type_text)}`,
})

/** Work experience and education, each with its entries; empty sections are left out. */
export const historyOf = ({ works, educations }: TalentRecord) =>
  [
    {
      title: '工作经历',
      rows: listOf(works).map((work) => ({
        period: periodOf(work),
        title: work.company_name,
        line: work.job_title,
        detail: work.detail,
      })),
    },
    {
      title: '教育经历',
      rows: listOf(educations).map((education) => ({
        period: periodOf(education),
        title: education.school_name,
        line: `${text(education.level?.name)} | ${text(education.major)}`,
        detail: '',
      })),
    },
  ].filter(({ rows }) => rows.length)
