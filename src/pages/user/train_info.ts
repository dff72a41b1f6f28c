/*
 * Turns a training course into pairs of label and text for display. Three small helpers decide
 * when a missing value becomes a dash, and they differ in what they take as missing.
 */
import type { Named, TrainJob } from '@/api'
import { recordOf, text } from '@/api/values'
import type { Fact } from '@/components/kit/fact-list.vue'

const NONE = '--'
/**
 * The entry may also come as an empty list, which counts as missing.
 */
const nameOrDash = (entry: Partial<Named> | null | undefined) => (recordOf(entry) ? text(entry?.name) : NONE)
const textOrDash = (value: unknown) => text(value) || NONE
/**
 * Replaces only null and undefined, so a count of 0 is shown as 0.
 */
const countOrDash = (value: unknown) => text(value ?? NONE)

/** Facts about the course. */
export const contentOf = (job: TrainJob): Fact[] => [
  ['机构名称', nameOrDash(job.institution)],
  ['培训类型', nameOrDash(job.category)],
  ['计划人数', countOrDash(job.plan_count)],
  ['已报名人数', countOrDash(job.enroll_count)],
  ['培训专业', nameOrDash(job.major)],
  ['培训等级', nameOrDash(job.level)],
  ['培训日期', `${textOrDash(job.train_start_text)}至${textOrDash(job.train_end_text)}`],
]
/** Contact person, phone number and address. */
export const contactOf = (job: TrainJob): Fact[] => [
  ['联系人', textOrDash(job.contact)],
  ['联系电话', textOrDash(job.contact_phone)],
  ['培训地址', textOrDash(job.address)],
]
