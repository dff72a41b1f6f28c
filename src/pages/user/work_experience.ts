/*
 * Builds the instruction for a text generator from a job title and, if known, the company.
 */
import type { Work } from '@/api'
import { text } from '@/api/values'

/** The prompt for a generated work description. */
export function workPrompt({ job_title, company_name }: Work): string {
  // A blank name becomes an empty string, which adds nothing when the parts are joined.
  const company = text(company_name).trim()
  return [
    `请根据工作职位“${text(job_title).trim()}”生成一段专业、真实、适合写入求职简历的工作描述。`,
    company && `任职公司为“${company}”。`,
    '内容使用第一人称或省略主语，包含主要职责、日常工作、协作方式和工作成果，控制在180至220个中文字符。',
    '不要编造具体金额、百分比、客户数量或奖项，不要写标题、序号、前言和解释，只输出一段正文。',
  ].join('')
}
