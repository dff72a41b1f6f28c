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

export interface Completion {
  complete_percent?: Numeric
}
export interface SavedPart<Part> extends Completion {
  model: Part
}
/** The editor gets a copy of the part (an empty record for a new one), and returns it as the service has saved it. */
interface Edits<Part> {
  handed: { dataTransfer: { model: Edited<Part> } }
  answers: { dataTransfer: SavedPart<Part>; dataDelTransfer: Completion }
}

interface PartEditors {
  'pages/user/job_interest': Edits<Intention>
  'pages/user/work_experience': Edits<Work>
  'pages/user/education': Edits<Education>
  'pages/user/skill': Edits<Skill>
  'pages/user/write_appraise': Edits<Summary>
  'pages/user/personal_labels': Edits<Named[]>
  /** Without `model` it loads the user's own data. */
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
