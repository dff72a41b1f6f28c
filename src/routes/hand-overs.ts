/**
 * The data that screens exchange. The entry of a screen has its `query` (the parameters with which it opens), `handed` (events
 * that the opener sends to it, with their payloads) and `answers` (events that it sends to the opener). A screen without an entry
 * is opened by its route alone. These are types only: none of this ships with the app.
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

/** A compile-time check that every entry is the route of a screen. */
export type EntryRoutes<Names extends Route = keyof Entries> = Names

type NoKeys = Record<never, never>
/** The `query`, `handed` or `answers` of a screen. */
type Part<R extends Route, Name extends string> = [R] extends [keyof Entries]
  ? Entries[R] extends Record<Name, infer Content>
    ? Content
    : NoKeys
  : NoKeys
/** Rejects all keys if `Content` has none. */
type Strict<Content> = [keyof Content] extends [never] ? Record<string, never> : Content

/** The parameters with which a screen opens; `undefined` is allowed if none of them is required. */
export type Query<R extends Route> = R extends Route ? Strict<Part<R, 'query'>> | UndefinedIfOptional<Part<R, 'query'>> : never
type UndefinedIfOptional<Keys> = Partial<Keys> extends Keys ? undefined : never
/** The parameters as the screen receives them: as text, and any can be missing, because users can edit the URL. */
export type ReceivedQuery<R extends Route> = { readonly [Key in keyof Part<R, 'query'>]?: string }
export type Handed<R extends Route> = Part<R, 'handed'>
export type Answers<R extends Route> = Part<R, 'answers'>
/** The opener's listeners for the screen's answers. */
export type AnswerListeners<R extends Route> = Strict<{ [Event in keyof Answers<R>]?: (payload: Answers<R>[Event]) => void }>

/** The screens that can be opened without parameters. */
export type PlainRoute = { [R in Route]: undefined extends Query<R> ? R : never }[Route]
/** The arguments that follow the route in a call of `open`; the query is optional for a `PlainRoute`. */
export type OpenArgs<R extends Route, More extends unknown[] = []> = [R] extends [PlainRoute]
  ? [query?: Query<R>, ...more: More]
  : [query: Query<R>, ...more: More]
/** A route with its query, for menus and other code that opens one of several screens. */
export type Target = {
  [R in Route]: R extends PlainRoute ? { route: R; query?: Query<R> } : { route: R; query: Query<R> }
}[Route]
