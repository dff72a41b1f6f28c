import type { Resume } from '@/api'
import { listOf, text, whole } from '@/api/values'

/** Joins the names in each entry, such as company and job title; empty entries are left out. */
const pairs = (items: (string | undefined)[][]) =>
  items
    .map((names) => names.map(text).join(' ').trim())
    .filter(Boolean)
    .join('；')

/** The prompt for a generated self-assessment, with the facts of the resume. */
export function appraisePrompt({ personal, job_intention, works, educations, skills }: Resume): string {
  const { realname, age, work_experience, education_level, current_state } = personal ?? {}
  const facts = [
    ['姓名', realname],
    ['年龄', whole(age) && `${whole(age)}岁`],
    ['工作经验', work_experience?.name],
    ['学历', education_level?.name],
    ['求职状态', current_state?.name],
    [
      '求职意向',
      listOf(job_intention)
        .flatMap(({ fav_category }) => fav_category?.category_name || [])
        .join('、'),
    ],
    ['工作经历', pairs(listOf(works).map(({ company_name, job_title }) => [company_name, job_title]))],
    ['教育经历', pairs(listOf(educations).map(({ school_name, major }) => [school_name, major]))],
    [
      '专业技能',
      listOf(skills)
        .flatMap(({ skill_name }) => skill_name || [])
        .join('、'),
    ],
  ].flatMap(([name, value]) => (value ? `${name}：${value}` : []))
  const lead = '请根据以下个人简历信息，生成一段简洁专业的求职自我评价（不超过100字，第一人称，突出优势和特点）：'
  return `${lead}\n\n${facts.join('\n') || '暂无详细信息'}`
}
