/** The resume and the screens that edit its parts. */
import type { Id, ResumeSummary } from '@/api'

type Personal = ResumeSummary['personal']

export interface Resumes {
  'pages/user/quick_resume': { query: { job_id?: Id } }
  'pages/user/base_info': {
    handed: { dataTransfer: { model?: Personal } }
    answers: { dataTransfer: { model: NonNullable<Personal>; complete_percent: number } }
  }
}
