/** Texts for the candidates in a company's lists. */
import type { Applicant, Candidate, Invitee } from '@/api'
import { isOn, listOf, whole } from '@/api/values'
import { EmploymentStatus } from './codes/employments'

const employmentTexts: Partial<Record<number, string>> = {
  [EmploymentStatus.employed]: '已入职',
  [EmploymentStatus.onProbation]: '已入职',
  [EmploymentStatus.gone]: '已离职',
  [EmploymentStatus.leaving]: '离职中',
  [EmploymentStatus.calledOff]: '已取消',
}
/** Onboarding status of a hired candidate. */
export function recruitmentStatusText({ employment_id, employment_status, ...rest }: Partial<Candidate>): string {
  if (!whole(employment_id)) return '已录用'
  const known = employmentTexts[whole(employment_status)]
  return known || (hasAccepted(rest) ? '待企业办理' : '待员工确认')
}

export const hasAccepted = ({ employment_user_accept, user_accept }: Partial<Candidate>): boolean =>
  isOn(employment_user_accept ?? user_accept)

/** A candidate's details for a list. The service's `candidate_profile` takes precedence over the resume. */
export function candidateDetails({ candidate_profile, resume, job }: Partial<Candidate>) {
  const { realname, age, education_level, work_experience } = resume?.personal ?? {}
  const [intention] = listOf(resume?.job_intention)
  const region = [intention?.fav_city?.name, intention?.fav_area?.name].filter(Boolean).join('·')
  const salary = candidate_profile?.intent_salary_name || intention?.expect_salary?.name
  return {
    name: realname || '候选人资料待完善',
    age: whole(age) ? `${whole(age)}岁` : '',
    post: job?.job_name || '职位信息已失效',
    salary: salary ? `${salary}/月` : '',
    education: candidate_profile?.education_name || education_level?.name || '',
    experience: candidate_profile?.work_experience_name || work_experience?.name || '',
    category: candidate_profile?.intent_category_name || intention?.fav_category?.category_name || '',
    region: candidate_profile?.intent_region_name || region,
  }
}

export type Row = Applicant | Invitee
export interface RecruitTab {
  title: string
  /** Lists applications, or interview invitations with their results. */
  source: 'apply' | 'interview'
  /** Shows only rows with this status; all rows if absent. */
  status?: number
}
/** Id of the row's interview; 0 if there is none. */
export const interviewOf = (row: Row, source: RecruitTab['source']): number =>
  source === 'apply' ? whole((row as Applicant).interview_id) : whole(row.id)
