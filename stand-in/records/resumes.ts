/** Resumes, one for each person, and what is computed from them, such as completeness. */
import { Group } from '../../src/records/codes/accounts.ts'
import { JobType, SalaryType } from '../../src/records/codes/hiring.ts'
import { Refusal } from '../refusal.ts'
import type { Account } from './accounts.ts'
import { seconds, today } from './clock.ts'
import type { Company } from './companies.ts'
import { areaNamed, categoryPath, dictionaries, entryOf, salaryOptions } from './dictionaries.ts'
import { findOrAdd, newIds } from './lists.ts'

/**
 * Holds the resumes and derives from them what the rest of the program asks. A personal account
 * gets its resume on first use; closing moves it to a second list, where searches don't see it but
 * its owner's lookup still does. In the stored data, 0 and the empty string mean not filled in,
 * and the checks for readiness and completeness rest on that. The functions for display replace
 * ids by dictionary entries in a new object and leave the record unchanged.
 */
export interface Intention {
  id: number
  /** A `JobType`; 0 if not chosen yet. */
  job_type: number
  fav_province_id: number
  fav_city_id: number
  fav_area_id: number
  fav_category_id: number
  expect_salary_id: number
  industry_category_id: number
}

/**
 * Saving in `resume-parts.ts` fills only fields that already exist, and converts to the type of
 * the value held. A new field in `personal` or `summary` therefore needs a starting value of the
 * right type in `resumeOf`, or what the user enters is dropped.
 */
export interface Resume {
  id: number
  owner: Account
  personal: {
    avatar: string
    realname: string
    /** 0 unknown, 1 male, 2 female */
    gender: number
    /** `1999-01-31` */
    birthdate: string
    mobile: string
    email: string
    hukou_city: string
    education_level_id: number
    work_experience_id: number
    current_state_id: number
    willing_dispatch: number
  }
  /** The first is the main one. */
  job_intention: Intention[]
  works: { id: number; job_title: string; company_name: string; start: string; end: string; detail: string }[]
  educations: { id: number; school_name: string; education_level_id: number; major: string; start: string; end: string }[]
  skills: { id: number; skill_name: string; level_id: number }[]
  personal_tags: { id: number; name: string }[]
  summary: { content: string }
  resume_files: { name: string; file_ext: string; file: string }[]
  updatetime: number
  /**
   * `resume_status` 1 lets searches find the resume, and new resumes start with it; any other
   * value hides it.
   */
  privacy: { resume_status: number; hide_mobile: number; hide_education: number }
  /** Companies from which the resume is hidden. */
  blocked: Company[]
}

export const resumes: Resume[] = []
/** Resumes of deleted accounts. Searches skip them, but contracts and payslips still need the names. */
const deletedResumes: Resume[] = []
const newId = newIds()
/** Ids for the parts of a resume. */
export const newPartId = newIds()

export function resumeOf(owner: Account): Resume {
  // Without this check, a company account would get an empty resume of its own.
  if (owner.group_id !== Group.person) throw new Refusal('请切换到个人账号')
  // Looks among the closed resumes first. Otherwise a deleted account would get a second, empty
  // resume, and its contracts would lose the name.
  const left = deletedResumes.find((resume) => resume.owner === owner)
  if (left) return left
  return findOrAdd(
    resumes,
    (resume) => resume.owner === owner,
    () => ({
      id: newId(),
      owner,
      personal: {
        avatar: '',
        realname: '',
        gender: 0,
        birthdate: '',
        mobile: owner.mobile,
        email: '',
        hukou_city: '',
        education_level_id: 0,
        work_experience_id: 0,
        current_state_id: 0,
        willing_dispatch: 0,
      },
      job_intention: [],
      works: [],
      educations: [],
      skills: [],
      personal_tags: [],
      summary: { content: '' },
      resume_files: [],
      updatetime: seconds(),
      privacy: { resume_status: 1, hide_mobile: 0, hide_education: 0 },
      blocked: [],
    }),
  )
}

/** The name that others see: the real name if known, else the nickname. */
export const nameOfPerson = ({ personal, owner }: Resume): string => personal.realname || owner.nickname

/**
 * Moves the same object to the other list, so references held elsewhere stay valid.
 */
export function closeResume(owner: Account): void {
  const at = resumes.findIndex((resume) => resume.owner === owner)
  // An account without an open resume gives -1, and `splice(-1, 1)` would take out the last resume
  // in the list, which belongs to someone else.
  if (at >= 0) deletedResumes.push(...resumes.splice(at, 1))
}

/**
 * The level chosen in the personal data wins; the first education entry stands in for it. With 0
 * there and 4 in the first entry the result is 4, and with neither it is 0.
 */
const educationOf = ({ personal, educations }: Resume) => personal.education_level_id || educations[0]?.education_level_id || 0

/** Whether the resume is complete enough for an application. */
export function isReady(resume: Resume): boolean {
  const { realname, gender, mobile, work_experience_id, current_state_id } = resume.personal
  // Further intentions don't count; the first alone has to be complete.
  const [main] = resume.job_intention
  // Without an intention all five values are undefined, so the check below fails. Province and
  // industry are not required.
  const needed = [main?.job_type, main?.fav_city_id, main?.fav_area_id, main?.fav_category_id, main?.expect_salary_id]
  // Ids and gender have to be other than 0, so an unknown gender also makes the resume unfit for
  // an application.
  return [realname, gender, mobile, educationOf(resume), work_experience_id, current_state_id, ...needed].every(Boolean)
}

/** How complete the resume is, in per cent. */
export function completeness(resume: Resume): number {
  const { works, educations, skills, personal_tags, summary, resume_files } = resume
  // Lengths serve as yes or no: one job in `works` counts as much as five.
  const extras = [works.length, educations.length, skills.length, personal_tags.length, summary.content, resume_files.length]
  const { realname, birthdate, email } = resume.personal
  // Ten things are looked at, four here and six in `extras`, and each one that is filled is worth
  // 10. A name, a birthdate, one intention, three jobs and a summary make 5, so 50 per cent.
  // Another item here would need another factor below. Gender and mobile number are not among
  // them, so 100 per cent doesn't imply `isReady`.
  const filled = [realname, birthdate, email, resume.job_intention.length, ...extras].filter(Boolean).length
  return filled * 10
}

/** Whether an account that searches for talents finds the resume: it is complete, and not hidden from them. */
export const isPublic = (resume: Resume, to?: Account) =>
  resume.privacy.resume_status === 1 && isReady(resume) && !resume.blocked.some(({ owner }) => owner === to)

/** Personal data with the names that belong to its ids. */
export function shownPersonal(resume: Resume) {
  // `education_level` can come from the education entries, while the `education_level_id` copied
  // from the personal data stays as stored. The two can differ: 0 as the id beside a named level.
  const { personal, owner } = resume
  return {
    ...personal,
    avatar: personal.avatar || owner.avatar,
    gender_text: ['', '男', '女'][personal.gender],
    age: personal.birthdate ? today().getFullYear() - Number(personal.birthdate.slice(0, 4)) : undefined,
    education_level: entryOf(dictionaries.education_levels, educationOf(resume)),
    work_experience: entryOf(dictionaries.work_experience, personal.work_experience_id),
    current_state: entryOf(dictionaries.work_states, personal.current_state_id),
  }
}
/**
 * Partial, because an intention starts with job type 0, which has no text; `job_type_text` is then
 * undefined.
 */
const jobTypes: Partial<Record<number, string>> = {
  [JobType.fullTime]: '全职',
  [JobType.partTime]: '兼职',
  [JobType.dispatch]: '派遣工',
}
/**
 * The category shown is the last step of its path, and undefined if the path is empty. The
 * expected salary is looked up among the monthly options, whatever the job type.
 */
export const shownIntention = (intention: Intention) => ({
  ...intention,
  job_type_text: jobTypes[intention.job_type],
  fav_province: areaNamed(intention.fav_province_id),
  fav_city: areaNamed(intention.fav_city_id),
  fav_area: areaNamed(intention.fav_area_id),
  fav_category: categoryPath(intention.fav_category_id)
    .map(({ id, category_name }) => ({ id, category_name }))
    .at(-1),
  expect_salary: entryOf(salaryOptions[SalaryType.monthly]!, intention.expect_salary_id),
  fav_industry: entryOf(dictionaries.industry_categories, intention.industry_category_id),
})
/** The resume as its owner sees it. */
export const shownResume = (resume: Resume) => ({
  id: resume.id,
  complete_percent: completeness(resume),
  personal: shownPersonal(resume),
  job_intention: resume.job_intention.map(shownIntention),
  works: resume.works,
  educations: resume.educations.map((item) => ({
    ...item,
    level: entryOf(dictionaries.education_levels, item.education_level_id),
  })),
  skills: resume.skills.map((item) => ({ ...item, level: entryOf(dictionaries.skill_levels, item.level_id) })),
  personal_tags: resume.personal_tags,
  summary: resume.summary,
  resume_files: resume.resume_files,
})
