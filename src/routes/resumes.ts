/** The resume and the screens that edit its parts. */
import type {
  Attachment,
  Edited,
  Education,
  Id,
  Intention,
  JobCategory,
  Named,
  Numeric,
  Personal,
  Skill,
  Summary,
  Work,
} from '@/api'

export interface Completed {
  complete_percent?: Numeric
}
export interface Answer<Part> extends Completed {
  model: Part
}
/** Handed a copy, or an empty record for something new; answers what the service has made of it. */
interface Edits<Part> {
  handed: { dataTransfer: { model: Edited<Part> } }
  answers: { dataTransfer: Answer<Part>; dataDelTransfer: Completed }
}

interface PartEditors {
  'pages/user/job_interest': Edits<Intention>
  'pages/user/work_experience': Edits<Work>
  'pages/user/education': Edits<Education>
  'pages/user/skill': Edits<Skill>
  'pages/user/write_appraise': Edits<Summary>
  'pages/user/personal_labels': Edits<Named[]>
  /** Without a record it reads the person's own. */
  'pages/user/base_info': { handed: { dataTransfer: { model?: Personal | null } }; answers: Edits<Personal>['answers'] }
}
export type PartEditor = keyof PartEditors

export interface Resumes extends PartEditors {
  'pages/user/quick_resume': { query: { job_id?: Id } }
  'pages/user/job_category': { query: { category_id?: Id }; answers: { jobCategoryTransfer: { job: JobCategory } } }
  'pages/user/resume_files': {
    handed: { dataTransfer: { model: Attachment[] } }
    answers: { dataTransfer: { model: Attachment[] } }
  }
}
