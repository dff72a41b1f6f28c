/**
 * What each screen is opened with (`query`), handed (`handed`: events to the screen) and answers (`answers`: events to its opener).
 * A screen without an entry is opened by its route alone. All of it is types: nothing here reaches the app.
 */
import type { Route } from '.'
import type { Accounts } from './accounts'
import type { Contracts } from './contracts'
import type { Employments } from './employments'
import type { General } from './general'
import type { Gig } from './gig'
import type { Jobs } from './jobs'
import type { Messages } from './messages'
import type { Orders } from './orders'
import type { Recruitment } from './recruitment'
import type { Resumes } from './resumes'

interface Entries extends Accounts, Contracts, Employments, General, Gig, Jobs, Messages, Orders, Recruitment, Resumes {}

/** Does not compile when an entry names no screen. */
export type Misnamed<Names extends Route = keyof Entries> = Names

type Nothing = Record<never, never>
type Part<R extends Route, Name extends string> = [R] extends [keyof Entries]
  ? Entries[R] extends Record<Name, infer Content>
    ? Content
    : Nothing
  : Nothing
/** Where nothing is known, nothing can be given. */
type Only<Content> = [keyof Content] extends [never] ? Record<string, never> : Content

/** The keys that a screen is opened with; `undefined` where none is needed. */
export type Query<R extends Route> = R extends Route ? Only<Part<R, 'query'>> | NoneNeeded<Part<R, 'query'>> : never
type NoneNeeded<Keys> = Partial<Keys> extends Keys ? undefined : never
/** The same keys as they arrive: as text, and any may be missing, for people change addresses. */
export type Asked<R extends Route> = { readonly [Key in keyof Part<R, 'query'>]?: string }
export type Handed<R extends Route> = Part<R, 'handed'>
export type Answers<R extends Route> = Part<R, 'answers'>
/** What an opener does with the answers. */
export type Hears<R extends Route> = Only<{ [Event in keyof Answers<R>]?: (payload: Answers<R>[Event]) => void }>

/** The screens that open without any key. */
export type PlainRoute = { [R in Route]: undefined extends Query<R> ? R : never }[Route]
/** What follows a route when it is opened. */
export type With<R extends Route, More extends unknown[] = []> = [R] extends [PlainRoute]
  ? [query?: Query<R>, ...more: More]
  : [query: Query<R>, ...more: More]
/** A screen and its keys: for menus, and whatever else leads to one of several. */
export type Target = {
  [R in Route]: R extends PlainRoute ? { route: R; query?: Query<R> } : { route: R; query: Query<R> }
}[Route]
