/** The resume and the screens that edit its parts. */
import type { Edited, Id, Intention, JobCategory, ModuleAnswer, Personal } from '@/api'

/** Handed a copy, or an empty record for something new; answers what the service has made of it. */
interface Edits<Part> {
  handed: { dataTransfer: { model: Edited<Part> } }
  answers: { dataTransfer: ModuleAnswer; dataDelTransfer: ModuleAnswer }
}

export interface Resumes {
  'pages/user/quick_resume': { query: { job_id?: Id } }
  'pages/user/job_category': { query: { category_id?: Id }; answers: { jobCategoryTransfer: { job: JobCategory } } }
  'pages/user/job_interest': Edits<Intention>
  'pages/user/base_info': {
    handed: { dataTransfer: { model?: Personal | null } }
    answers: { dataTransfer: { model: Personal; complete_percent: number } }
  }
}
export type PartEditor = 'pages/user/job_interest'
