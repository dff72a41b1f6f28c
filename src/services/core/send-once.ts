/**
 * Sends the writes (POST) of a signed-in user so that each takes effect once, even if its response gets lost and the user tries
 * again. Requests carry no idempotency key. Instead, the app reads the user's records to find out whether a write without a
 * response has succeeded, and reports that success to the caller:
 *
 * - A request that creates a record (`created-records.ts`): the matching records are listed before the first attempt, after a lost
 *   response, and before each retry. If there is a new one, the request has created it, and isn't sent again.
 * - A request that moves a record to its next status (`status-steps.ts`): it may be sent again, since the service refuses it the
 *   second time. The record's status is read after a lost response, and after the refusal of a retry.
 * - Any other request is sent as it is; a lost response is a network error.
 */
import type { Id, Reply, Takes, Url } from '@/api'
import { contentOf, text, whole } from '@/api/values'
import type { HttpAnswer } from '@/platform/http'
import { top } from '@/platform/screens'
import { globalData } from '../global-data'
import { getCache, setCache } from './cache'
import { owning } from './login'
import { finders, type Match } from './created-records'
import { INTERNAL_ERROR, isReply } from './request'
import { stepChecks } from './status-steps'

type Send = () => Promise<HttpAnswer | undefined>
/** The fields of the request data that are read here. */
interface Sent {
  id?: Id
  rule_id?: Id
  sentence_id?: Id
  order_id?: Id
  resign_id?: Id
  type?: unknown
}

/** The record that a request updates; none, or 0, if it creates one. In other requests, `rule_id` is the rule that a date belongs to. */
const updatedId = (url: string, { id, rule_id, sentence_id }: Sent) =>
  url === 'dedozoda.attendance_rule/save_rule' ? rule_id : (sentence_id ?? id)

export async function sendOnce(url: string, data: object, send: Send): Promise<HttpAnswer | undefined> {
  const sent: Sent = data
  const checkStep = lookupIn<unknown>(stepChecks, url, sent)
  if (checkStep) return takeStep(url, send, checkStep)
  const findMatches = lookupIn<Match<unknown>[]>(finders, url, sent)
  return findMatches && !isForSomebodyElse(url, sent) ? create(url, sent, send, findMatches) : send()
}

/** Signing up somebody else for a gig can't be looked up: only they have it in their list. */
const isForSomebodyElse = (url: string, { type }: Sent) => url === 'dedozoda.task/enroll' && type === 'other'

/** The lookup that a table has for an endpoint. It is tried twice, and resolves to undefined if both fail. */
function lookupIn<Result>(table: object, url: string, sent: object) {
  const lookup = (table as Partial<Record<string, (sent: object) => Promise<Result>>>)[url]
  return lookup && (() => lookup(sent).catch(() => lookup(sent).catch((): undefined => undefined)))
}

/** An answer as the service would have given it. */
const answerWith = (code: number, msg: string, data: unknown = null): HttpAnswer => ({
  statusCode: 200,
  data: { code, msg, data } satisfies Reply,
})
/** Whether a response came that tells the outcome. After an internal error the write may have been made all the same. */
const tellsOutcome = (answer?: HttpAnswer): answer is HttpAnswer & { data: Reply } =>
  isReply(answer?.data) && answer.statusCode < 500 && answer.data.msg !== INTERNAL_ERROR
/** For a request whose account has signed out meanwhile: `request` drops it without a message. */
const sessionEnded = answerWith(401, '')

/* Requests that move a record to its next status (`status-steps.ts`) */

/** Endpoints that have lost a response: when they refuse the next attempt, the lost one may have succeeded. */
const unconfirmedSteps = new Set<string>()

async function takeStep(url: string, send: Send, checkStep: () => Promise<unknown>): Promise<HttpAnswer | undefined> {
  const isOwn = owning()
  const answer = await send()
  if (!tellsOutcome(answer)) unconfirmedSteps.add(url)
  else if (answer.data.code === 1 || !unconfirmedSteps.has(url)) return answer
  const result = await checkStep()
  if (!isOwn()) return sessionEnded
  if (!result) return answer
  unconfirmedSteps.delete(url)
  return answerWith(1, '', Object(result))
}

/* Requests that create a record (`created-records.ts`) */

type FindMatches = () => Promise<Match<unknown>[] | undefined>
/** How long an attempt is remembered, in seconds. */
const LIFETIME = 600
interface Attempt {
  /** The ids of the matching records that existed before the first attempt. */
  knownIds: string[]
  /** Time (ms) and screen of the latest attempt. */
  at: number
  screen?: unknown
  /** Set after a lost response, while no new record has been found. */
  findMatches?: FindMatches
}
/** Uses the system clock, because `performance.now()` may stand still while the phone sleeps. */
const isOld = ({ at }: Attempt) => Date.now() - at > LIFETIME * 1000
const CACHE_KEY = 'open_tries'
const stored = getCache<[key: string, knownIds: string[]][]>(CACHE_KEY, [])
/**
 * The requests that may still be retried, by `keyOf`. They are stored, because a user may close an app that hangs, open it again
 * and retry.
 */
const attempts = new Map(stored.map(([key, knownIds]): [string, Attempt] => [key, { knownIds, at: Date.now() }]))
function storeAttempts(): void {
  const recent = [...attempts].filter(([, attempt]) => !isOld(attempt))
  setCache(
    CACHE_KEY,
    recent.map(([key, { knownIds }]) => [key, knownIds]),
    LIFETIME,
  )
}

const isPayment = (url: string) => /pay\/|package\/order|recharge|withdraw|insurance\/buy/.test(url)
/** Fields that only say how to pay: with another payment method it is still the same order. */
const isPaymentField = (name: string) => /^(pay_type|method|method_code|platform|remarks|open_bank|corporate_.*)$/.test(name)
/** Keeps the request data, which may be private, out of the stored keys. */
const hash = (words: string) => Array.from(words).reduce((sum, one) => (Math.imul(sum, 31) + one.codePointAt(0)!) | 0, 7)
/** A retry has the key of the first attempt: the same endpoint, account and data. */
function keyOf(url: string, sent: object): string {
  const { id, group_id } = globalData.userinfo ?? {}
  return `${url} ${hash(contentOf([group_id, id, sent], isPaymentField))}`
}

const PACKAGE_ORDER = 'dedozoda.package/order'
/**
 * Whether a success is only the beginning: an order is still to be paid, a leave contract to be bound to its resignation. Until
 * then the attempt stays open, and a retry gets the same record.
 */
const needsFollowUp = (url: string, { resign_id }: Sent, { pay_info }: { pay_info?: unknown } = {}) =>
  url === PACKAGE_ORDER || !!resign_id || !!pay_info

/**
 * Forgets an attempt: the same request then creates another record. Once the payment of an order (`order_id`) is settled, that
 * order counts as known, too, and the same package can be ordered again.
 */
function closeAttempt(key: string, { order_id }: Sent): void {
  attempts.delete(key)
  for (const [other, { knownIds }] of attempts) if (order_id && other.startsWith(PACKAGE_ORDER)) knownIds.push(text(order_id))
  storeAttempts()
}

const findNew = (matches: Match<unknown>[] = [], knownIds: string[] = []) =>
  matches.find(({ id }) => !id || !knownIds.includes(text(id)))
const withoutNulls = (data: unknown) => Object.fromEntries(Object.entries(Object(data)).filter(([, value]) => value !== null))

/**
 * Whether a lost attempt from this screen has created a record after all, and the user has changed the data since. Undefined if
 * the records can't be read.
 */
async function hasCreatedOther(url: string, key: string): Promise<boolean | undefined> {
  for (const [other, attempt] of attempts) {
    const { findMatches, screen, knownIds } = attempt
    if (other === key || !other.startsWith(`${url} `) || !findMatches || screen !== top() || isOld(attempt)) continue
    const matches = await findMatches()
    if (!matches) return
    attempt.findMatches = undefined
    if (findNew(matches, knownIds)) return true
  }
  return false
}

async function create(url: string, sent: Sent, send: Send, findMatches: FindMatches): Promise<HttpAnswer | undefined> {
  const isOwn = owning()
  const key = keyOf(url, sent)
  const succeed = ({ gives }: Match<unknown>, reply?: Reply) => {
    if (!needsFollowUp(url, sent)) closeAttempt(key, sent)
    return answerWith(1, reply?.msg ?? '', { ...Object(gives), ...withoutNulls(reply?.data) })
  }

  const before = await findMatches()
  const hasOther = await hasCreatedOther(url, key)
  if (!isOwn()) return sessionEnded
  if (hasOther === undefined) return
  if (hasOther) return answerWith(0, '刚才提交的已经成功；如需再次提交，请再点一次')
  // While the records can't be read, a lost response would leave nothing to compare them with. Only a payment or a retry waits for them.
  if (!before) return attempts.has(key) || isPayment(url) ? undefined : send()
  const last = attempts.get(key)
  // The same data much later, and on another screen, are a new request and no retry; but a resignation has only one leave contract.
  const isNewRequest = last && isOld(last) && last.screen !== top() && !sent.resign_id
  const earlier = isNewRequest ? undefined : last
  const knownIds = earlier?.knownIds ?? before.map(({ id }) => text(id))
  const createdEarlier = findNew(before, knownIds)
  if (createdEarlier) return succeed(createdEarlier)

  const attempt: Attempt = { ...earlier, knownIds, at: Date.now(), screen: top() }
  attempts.set(key, attempt)
  storeAttempts()
  const answer = await send()
  const reply = tellsOutcome(answer) ? answer.data : undefined
  if (reply) {
    const data = Object(reply.data)
    const isRefused = reply.code !== 1
    if (isRefused || !needsFollowUp(url, sent, data)) closeAttempt(key, sent)
    // If a successful reply has null in place of the new record, the record is looked up as after a lost response.
    if (isRefused || !Object.values(data).includes(null)) return answer
  }
  const created = findNew(await findMatches(), knownIds)
  if (!isOwn()) return sessionEnded
  if (created) return succeed(created, reply)
  // An update is idempotent: it is sent again.
  if (!reply && whole(text(updatedId(url, sent)))) {
    closeAttempt(key, sent)
    return send()
  }
  // An order that may be left unpaid doesn't keep the user from placing a different one.
  if (!reply && url !== PACKAGE_ORDER) attempt.findMatches = findMatches
  return answer
}

/**
 * Whether the payment that a request has started was made. If the phone's payment app reports a failure, the service is asked,
 * which may have received the money all the same; undefined if it doesn't answer.
 */
export async function isPaid<U extends Url<'POST'>>(
  { url, data }: { url: U; data: Takes<U, 'POST'> },
  isReportedPaid = false,
): Promise<boolean | undefined> {
  const key = keyOf(url, data)
  const matches = isReportedPaid ? [{}] : await lookupIn<Match<unknown>[]>(finders, url, data)?.()
  const paid = matches && !!findNew(matches, attempts.get(key)?.knownIds)
  if (paid) closeAttempt(key, data as Sent)
  return paid
}
