import type { Named, TrainJob } from '@/api'
import { recordOf, text } from '@/api/values'
import type { Fact } from '@/components/kit/fact-list.vue'

const NONE = '--'
const named = (entry: Partial<Named> | null | undefined) => (recordOf(entry) ? text(entry?.name) : NONE)
const said = (value: unknown) => text(value) || NONE
const counted = (value: unknown) => text(value ?? NONE)

/** What the course is. */
export const contentOf = (job: TrainJob): Fact[] => [
  ['机构名称', named(job.institution)],
  ['培训类型', named(job.category)],
  ['计划人数', counted(job.plan_count)],
  ['已报名人数', counted(job.enroll_count)],
  ['培训专业', named(job.major)],
  ['培训等级', named(job.level)],
  ['培训日期', `${said(job.train_start_text)}至${said(job.train_end_text)}`],
]
/** Whom to ask about it, and where it is. */
export const contactOf = (job: TrainJob): Fact[] => [
  ['联系人', said(job.contact)],
  ['联系电话', said(job.contact_phone)],
  ['培训地址', said(job.address)],
]
