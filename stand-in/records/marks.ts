/** Favourites and viewed records of an account: jobs, companies, resumes, tasks or any other record. */
import { Group } from '../../src/records/codes/accounts.ts'
import { NoticeType } from '../../src/records/codes/notices.ts'
import type { Account } from './accounts.ts'
import { seconds } from './clock.ts'
import { companyOf, nameOf } from './companies.ts'
import { notify } from './notices.ts'
import { resumes } from './resumes.ts'

interface Mark {
  by: Account
  of: object
  time: number
}
const favourites: Mark[] = []
const views: Mark[] = []

const placeOf = (list: Mark[], by: Account, of: object) => list.findIndex((mark) => mark.by === by && mark.of === of)
const newestFirst = (list: Mark[]) => [...list].sort((a, b) => b.time - a.time)

export const isFavourite = (by: Account | undefined, of: object) => !!by && placeOf(favourites, by, of) >= 0

/** Adds or removes a favourite; returns whether it is one now. */
export function toggleFavourite(by: Account, of: object): boolean {
  const at = placeOf(favourites, by, of)
  if (at < 0) favourites.push({ by, of, time: seconds() })
  else favourites.splice(at, 1)
  return at < 0
}

/** Keeps only the latest view of each record. Notifies a person when a company views their resume for the first time. */
export function noteView(by: Account, of: object): void {
  const at = placeOf(views, by, of)
  const resume = resumes.find((one) => one === of)
  if (at >= 0) views.splice(at, 1)
  else if (resume && by.group_id === Group.company)
    notify(resume.owner, `${nameOf(companyOf(by))}查看了您的简历`, { type: NoticeType.resumeViewed })
  views.push({ by, of, time: seconds() })
}

/** The favourites among the given records, newest first. */
export const favouritesOf = <T extends object>(by: Account, among: readonly T[]): T[] =>
  newestFirst(favourites).flatMap((mark) => (mark.by === by && among.includes(mark.of as T) ? [mark.of as T] : []))
export const viewsOf = <T extends object>(by: Account, among: readonly T[]): { record: T; time: number }[] =>
  newestFirst(views).flatMap(({ time, ...mark }) =>
    mark.by === by && among.includes(mark.of as T) ? [{ record: mark.of as T, time }] : [],
  )
export const viewersOf = (of: object): { account: Account; time: number }[] =>
  newestFirst(views).flatMap(({ by, time, ...mark }) => (mark.of === of ? [{ account: by, time }] : []))
