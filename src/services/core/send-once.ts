/**
 * What makes something is sent once: after a lost answer the app finds out whether the thing is there, at once and again before the
 * next try. Only what has come since the first try counts, told by the ids that were there before.
 */
import type { Id, Reply, Takes, Url } from '@/api'
import { text } from '@/api/values'
import type { HttpAnswer } from '@/platform/http'
import { globalData } from '../global-data'
import { questions, type Made } from './made-things'
import { isReply } from './request'
import { owning } from './login'

/** The ids from before the first try of what is still open, by who sends what to where. */
const open = new Map<string, string[]>()

/** Another way to pay makes no other order. */
const isWay = (name: string) => /^(pay_type|method|method_code|platform|remarks|open_bank|corporate_.*)$/.test(name)

function ask(url: string, sent: object) {
  const { id, group_id } = globalData.userinfo ?? {}
  const find = (questions as Partial<Record<string, (sent: never) => Promise<Made<unknown>[]>>>)[url]
  const key = JSON.stringify([url, group_id, id, sent], (name, value: unknown) => (isWay(name) ? undefined : value))
  const once = () => find!(sent as never)
  return { key, find: find && (() => once().catch(() => once().catch(() => undefined))) }
}
const newIn = (made: Made<unknown>[] = [], known: string[] = []) => made.find(({ id }) => !id || !known.includes(text(id)))

interface Sent {
  order_id?: Id
  resign_id?: Id
}
const ORDER = 'dedozoda.package/order'
/** What is still to be paid, or bound to somebody's leaving, is taken up again by the next try. */
const isHalf = (url: string, { resign_id }: Sent, { pay_info }: { pay_info?: unknown }) =>
  url === ORDER || !!resign_id || !!pay_info

/** From now on the same may be wanted once more; after a payment, the same order too. */
function close(key: string, { order_id }: Sent): void {
  open.delete(key)
  for (const [other, known] of open) if (order_id && other.includes(ORDER)) known.push(text(order_id))
}

/** Reads as the end of the session that it was for: nobody is told of it. */
const ended: HttpAnswer = { statusCode: 401, data: { code: 401, msg: '', data: null } satisfies Reply }
const withoutNulls = (data: unknown) => Object.fromEntries(Object.entries(Object(data)).filter(([, value]) => value !== null))

export async function sendOnce(
  url: string,
  sent: Sent,
  send: () => Promise<HttpAnswer | undefined>,
): Promise<HttpAnswer | undefined> {
  const { key, find } = ask(url, sent)
  if (!find) return send()
  const isOwn = owning()
  const there = await find()
  if (!isOwn()) return ended
  // What can't be found out afterwards isn't begun.
  if (!there) return
  const known = open.get(key) ?? there.map(({ id }) => text(id))
  let made = newIn(there, known)
  let said: Reply = { code: 1, msg: '', data: {} }
  if (!made) {
    open.set(key, known)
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
    if (!made) return answer
  }
  if (!isHalf(url, sent, {})) close(key, sent)
  return { statusCode: 200, data: { ...said, data: { ...Object(made.gives), ...withoutNulls(said.data) } } }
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
