/**
 * What makes something is sent once: after a lost answer the app finds out whether the thing is there, at once and again before the
 * next try. Only what has come since the first try counts, told by the ids that were there before. Whether a step has been taken shows
 * in its record.
 */
import type { Id, Reply, Takes, Url } from '@/api'
import { text } from '@/api/values'
import type { HttpAnswer } from '@/platform/http'
import { top } from '@/platform/screens'
import { globalData } from '../global-data'
import { getCache, setCache } from './cache'
import { owning } from './login'
import { questions, type Made } from './made-things'
import { isReply } from './request'
import { steps } from './taken-steps'

/** The ids from before the first try of what is still open, by who sends what to where. */
type Open = [key: string, known: string[]][]
/** Whoever closes an app that hangs, and opens it again, does the same once more. */
const KEPT = 'open_tries'
const JUST_NOW = 600
const open = new Map(getCache<Open>(KEPT))
const keep = () => void setCache(KEPT, [...open] satisfies Open, JUST_NOW)
/** What was never heard of: when it was sent, where, and how to ask about it. */
const lost = new Map<string, { screen: unknown; at: number; find: () => Promise<Made<unknown>[] | undefined> }>()

/** Another way to pay makes no other order. */
const isWay = (name: string) => /^(pay_type|method|method_code|platform|remarks|open_bank|corporate_.*)$/.test(name)

/** What was sent is nobody else's to read on the phone. */
const hash = (words: string) => Array.from(words).reduce((sum, one) => (Math.imul(sum, 31) + one.codePointAt(0)!) | 0, 7)

const twice = <T>(once: () => Promise<T>) => once().catch(() => once().catch((): undefined => undefined))
type Asked<Answer> = Partial<Record<string, (sent: never) => Promise<Answer>>>
function ask(url: string, sent: object) {
  const { id, group_id } = globalData.userinfo ?? {}
  const find = (questions as Asked<Made<unknown>[]>)[url]
  const about = JSON.stringify([group_id, id, sent], (name, value: unknown) => (isWay(name) ? undefined : value))
  return { key: `${url} ${hash(about)}`, find: find && (() => twice(() => find(sent as never))) }
}
const newIn = (made: Made<unknown>[] = [], known: string[] = []) => made.find(({ id }) => !id || !known.includes(text(id)))

interface Sent {
  order_id?: Id
  resign_id?: Id
  type?: unknown
}
const ORDER = 'dedozoda.package/order'
/** What is still to be paid, or bound to somebody's leaving, is taken up again by the next try. */
const isHalf = (url: string, { resign_id }: Sent, { pay_info }: { pay_info?: unknown }) =>
  url === ORDER || !!resign_id || !!pay_info

/** From now on the same may be wanted once more; after a payment, the same order too. */
function close(key: string, { order_id }: Sent): void {
  open.delete(key)
  lost.delete(key)
  for (const [other, known] of open) if (order_id && other.startsWith(ORDER)) known.push(text(order_id))
  keep()
}

const say = (code: number, msg: string, data: unknown = null): HttpAnswer => ({
  statusCode: 200,
  data: { code, msg, data } satisfies Reply,
})
/** Reads as the end of the session that it was for: nobody is told of it. */
const ended = say(401, '')
const withoutNulls = (data: unknown) => Object.fromEntries(Object.entries(Object(data)).filter(([, value]) => value !== null))

type Send = () => Promise<HttpAnswer | undefined>

/** Steps whose answers were lost: the next refusal may mean that they have been taken. */
const unheard = new Set<string>()
async function takeStep(url: string, isTaken: () => Promise<unknown>, send: Send): Promise<HttpAnswer | undefined> {
  const isOwn = owning()
  const answer = await send()
  if (!isReply(answer?.data)) unheard.add(url)
  else if (answer.data.code === 1 || !unheard.has(url)) return answer
  const data = await twice(isTaken)
  if (!isOwn()) return ended
  if (!data) return answer
  unheard.delete(url)
  return say(1, '', Object(data))
}

/** Nobody can find out what has become of a word to the platform, or of a place that was asked for in somebody else's name. */
const isBlind = (url: string, { type }: Sent) => /\/(feedback|inform)$/.test(url) || type === 'other'

/** Whether the same screen has made something by an earlier try, before the person changed what is sent; nothing where nobody knows. */
async function hasMadeOther(url: string, key: string): Promise<boolean | undefined> {
  for (const [other, { screen, at, find }] of lost) {
    if (other === key || !other.startsWith(`${url} `) || screen !== top() || performance.now() - at > JUST_NOW * 1000) continue
    const there = await find()
    if (!there) return
    lost.delete(other)
    if (newIn(there, open.get(other))) return true
  }
  return false
}

export async function sendOnce(url: string, data: object, send: Send): Promise<HttpAnswer | undefined> {
  const sent: Sent = data
  const isTaken = (steps as Asked<unknown>)[url]
  if (isTaken) return takeStep(url, () => isTaken(sent as never), send)
  if (isBlind(url, sent)) return (await send()) ?? say(0, '没有收到答复，刚才的可能已经提交成功')
  const { key, find } = ask(url, sent)
  if (!find) return send()
  const isOwn = owning()
  const [there, hasOther] = [await find(), await hasMadeOther(url, key)]
  if (!isOwn()) return ended
  // What can't be found out afterwards isn't begun.
  if (!there || hasOther === undefined) return
  if (hasOther) return say(0, '刚才提交的已经成功；如需再次提交，请再点一次')
  const known = open.get(key) ?? there.map(({ id }) => text(id))
  let made = newIn(there, known)
  let said: Reply = { code: 1, msg: '', data: {} }
  if (!made) {
    open.set(key, known)
    keep()
    const answer = await send()
    if (isReply(answer?.data)) {
      const { code, data } = answer.data
      if (code !== 1 || !isHalf(url, sent, Object(data))) close(key, sent)
      // A success that names nothing leaves it to be found, too.
      if (code !== 1 || !Object.values(Object(data)).includes(null)) return answer
      said = answer.data
    }
    made = newIn(await find(), known)
    if (!isOwn()) return ended
    if (!made) {
      if (open.has(key) && url !== ORDER) lost.set(key, { screen: top(), at: performance.now(), find })
      return answer
    }
  }
  if (!isHalf(url, sent, {})) close(key, sent)
  return say(1, said.msg, { ...Object(made.gives), ...withoutNulls(said.data) })
}

/** Whether the phone has paid what a request ordered: where it says no, the service may know better. Nothing where nobody knows. */
export async function isPaid<U extends Url<'POST'>>(
  { url, data }: { url: U; data: Takes<U, 'POST'> },
  saysYes = false,
): Promise<boolean | undefined> {
  const { key, find } = ask(url, data)
  const there = saysYes ? [{}] : await find?.()
  const paid = there && !!newIn(there, open.get(key))
  if (paid) close(key, data as Sent)
  return paid
}
