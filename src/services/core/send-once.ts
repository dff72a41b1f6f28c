/**
 * What a person has asked for once is done once, although answers get lost. After a lost answer the app looks for what was asked for:
 * - What makes something (`made-things.ts`) is looked for at once, and again before the next try, which may then find it made. Only what
 *   has come since the first try counts, told by the ids that were there before.
 * - What takes a record a step further (`taken-steps.ts`) is refused the second time: whether it has been taken shows in the record.
 * - Where nobody can find out, it is sent, and a lost answer is a network error.
 */
import type { Id, Reply, Takes, Url } from '@/api'
import { text, whole } from '@/api/values'
import type { HttpAnswer } from '@/platform/http'
import { top } from '@/platform/screens'
import { globalData } from '../global-data'
import { getCache, setCache } from './cache'
import { owning } from './login'
import { questions, type Made } from './made-things'
import { CRASH, isReply } from './request'
import { steps } from './taken-steps'

type Send = () => Promise<HttpAnswer | undefined>
/** What of the data decides how it is dealt with. */
interface Sent {
  /** Of what is there already, and is changed. */
  id?: Id
  order_id?: Id
  resign_id?: Id
  type?: unknown
}

export async function sendOnce(url: string, data: object, send: Send): Promise<HttpAnswer | undefined> {
  const sent: Sent = data
  const isTaken = asking<unknown>(steps, url, sent)
  if (isTaken) return takeStep(url, send, isTaken)
  const find = asking<Found>(questions, url, sent)
  return find && !isForAnother(url, sent) ? make(url, sent, send, find) : send()
}

/** A place that was asked for in somebody else's name can't be looked for. */
const isForAnother = (url: string, { type }: Sent) => url === 'dedozoda.task/enroll' && type === 'other'

/** The question that a table has for an endpoint, asked twice before nobody knows. */
function asking<Answer>(table: object, url: string, sent: object) {
  const question = (table as Partial<Record<string, (sent: object) => Promise<Answer>>>)[url]
  return question && (() => question(sent).catch(() => question(sent).catch((): undefined => undefined)))
}

const say = (code: number, msg: string, data: unknown = null): HttpAnswer => ({
  statusCode: 200,
  data: { code, msg, data } satisfies Reply,
})
/** A service that has crashed may have done it before. */
const isHeard = (answer?: HttpAnswer): answer is HttpAnswer & { data: Reply } =>
  isReply(answer?.data) && answer.statusCode < 500 && answer.data.msg !== CRASH
/** Reads as the end of the session that it was for: nobody is told of it. */
const ended = say(401, '')

/* Steps */

/** Those whose answers were lost: the next refusal may mean that they have been taken. */
const unheard = new Set<string>()

async function takeStep(url: string, send: Send, isTaken: () => Promise<unknown>): Promise<HttpAnswer | undefined> {
  const isOwn = owning()
  const answer = await send()
  if (!isHeard(answer)) unheard.add(url)
  else if (answer.data.code === 1 || !unheard.has(url)) return answer
  const data = await isTaken()
  if (!isOwn()) return ended
  if (!data) return answer
  unheard.delete(url)
  return say(1, '', Object(data))
}

/* Things */

type Found = Made<unknown>[]
type Find = () => Promise<Found | undefined>
/** In seconds. */
const JUST_NOW = 600
interface Try {
  /** The ids from before the first. */
  known: string[]
  /** When and where it was made last. */
  at: number
  screen?: unknown
  /** How to look for what it has made, where it was never heard of. */
  find?: Find
}
/** By the clock: what else counts the time stands still while a phone sleeps. */
const isOld = ({ at }: Try) => Date.now() - at > JUST_NOW * 1000
/**
 * The tries that may have made something, by who sends what to where. Whoever closes an app that hangs, and opens it again, does the
 * same once more.
 */
const KEPT = 'open_tries'
const kept = getCache<[key: string, known: string[]][]>(KEPT, [])
const open = new Map(kept.map(([key, known]): [string, Try] => [key, { known, at: Date.now() }]))
const keep = () =>
  void setCache(
    KEPT,
    [...open].flatMap(([key, one]) => (isOld(one) ? [] : [[key, one.known]])),
    JUST_NOW,
  )

/** Another way to pay makes no other order. */
const isWay = (name: string) => /^(pay_type|method|method_code|platform|remarks|open_bank|corporate_.*)$/.test(name)
/** What was sent is nobody else's to read on the phone. */
const hash = (words: string) => Array.from(words).reduce((sum, one) => (Math.imul(sum, 31) + one.codePointAt(0)!) | 0, 7)
function keyOf(url: string, sent: object): string {
  const { id, group_id } = globalData.userinfo ?? {}
  return `${url} ${hash(JSON.stringify([group_id, id, sent], (name, value: unknown) => (isWay(name) ? undefined : value)))}`
}

const ORDER = 'dedozoda.package/order'
/** What is still to be paid, or bound to somebody's leaving, is taken up again by the next try. */
const isHalf = (url: string, { resign_id }: Sent, { pay_info }: { pay_info?: unknown } = {}) =>
  url === ORDER || !!resign_id || !!pay_info

/** From now on the same may be wanted once more; after a payment, the same order too. */
function close(key: string, { order_id }: Sent): void {
  open.delete(key)
  for (const [other, { known }] of open) if (order_id && other.startsWith(ORDER)) known.push(text(order_id))
  keep()
}

const newIn = (found: Found = [], known: string[] = []) => found.find(({ id }) => !id || !known.includes(text(id)))
const withoutNulls = (data: unknown) => Object.fromEntries(Object.entries(Object(data)).filter(([, value]) => value !== null))

/** Whether the same screen has made something by an earlier try, before the person changed what is sent; nothing where nobody knows. */
async function hasMadeOther(url: string, key: string): Promise<boolean | undefined> {
  for (const [other, tried] of open) {
    if (other === key || !other.startsWith(`${url} `) || !tried.find || tried.screen !== top() || isOld(tried)) continue
    const found = await tried.find()
    if (!found) return
    tried.find = undefined
    if (newIn(found, tried.known)) return true
  }
  return false
}

async function make(url: string, sent: Sent, send: Send, find: Find): Promise<HttpAnswer | undefined> {
  const isOwn = owning()
  const key = keyOf(url, sent)
  const succeed = ({ gives }: Made<unknown>, said?: Reply) => {
    if (!isHalf(url, sent)) close(key, sent)
    return say(1, said?.msg ?? '', { ...Object(gives), ...withoutNulls(said?.data) })
  }

  const before = await find()
  const hasOther = await hasMadeOther(url, key)
  if (!isOwn()) return ended
  // What can't be found out afterwards isn't begun.
  if (!before || hasOther === undefined) return
  if (hasOther) return say(0, '刚才提交的已经成功；如需再次提交，请再点一次')
  const last = open.get(key)
  // Whoever has long left the screen, and does the same on a new one, wants it once more. Only an agreement on leaving is wanted once.
  const isOver = last && isOld(last) && last.screen !== top() && !sent.resign_id
  const earlierTry = isOver ? undefined : last
  const known = earlierTry?.known ?? before.map(({ id }) => text(id))
  const earlier = newIn(before, known)
  if (earlier) return succeed(earlier)

  const tried: Try = { ...earlierTry, known, at: Date.now(), screen: top() }
  open.set(key, tried)
  keep()
  const answer = await send()
  const reply = isHeard(answer) ? answer.data : undefined
  if (reply) {
    const data = Object(reply.data)
    const isRefused = reply.code !== 1
    if (isRefused || !isHalf(url, sent, data)) close(key, sent)
    // A success that names nothing leaves it to be found, too.
    if (isRefused || !Object.values(data).includes(null)) return answer
  }
  const made = newIn(await find(), known)
  if (!isOwn()) return ended
  if (made) return succeed(made, reply)
  // Sent again, a change does the same again.
  if (!reply && whole(text(sent.id))) {
    close(key, sent)
    return send()
  }
  if (!reply && url !== ORDER) tried.find = find
  return answer
}

/** Whether the phone has paid what a request ordered: where it says no, the service may know better. Nothing where nobody knows. */
export async function isPaid<U extends Url<'POST'>>(
  { url, data }: { url: U; data: Takes<U, 'POST'> },
  saysYes = false,
): Promise<boolean | undefined> {
  const key = keyOf(url, data)
  const found = saysYes ? [{}] : await asking<Found>(questions, url, data)?.()
  const paid = found && !!newIn(found, open.get(key)?.known)
  if (paid) close(key, data as Sent)
  return paid
}
