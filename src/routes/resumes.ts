/** The resume and the screens that edit its parts. */
import type { Id, JobCategory, Personal } from '@/api'

export interface Resumes {
  'pages/user/quick_resume': { query: { job_id?: Id } }
  'pages/user/job_category': { query: { category_id?: Id }; answers: { jobCategoryTransfer: { job: JobCategory } } }
  'pages/user/base_info': {
    handed: { dataTransfer: { model?: Personal | null } }
    answers: { dataTransfer: { model: Personal; complete_percent: number } }
  }
}
