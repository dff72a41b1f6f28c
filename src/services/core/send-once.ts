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

/** The ids from before the first try of what is still open, by who sends what to where. */
const open = new Map<string, string[]>()

/** Another way to pay makes no other order. */
const isWay = (name: string) => /^(pay_type|method|method_code|platform|remarks|open_bank|corporate_.*)$/.test(name)

function ask(url: string, sent: object) {
  const { id, group_id } = globalData.userinfo!
  const find = (questions as Partial<Record<string, (sent: never) => Promise<Made<unknown>[]>>>)[url]
  const key = JSON.stringify([group_id, id, url, sent], (name, value: unknown) => (isWay(name) ? undefined : value))
  return { key, find: find && (() => find(sent as never).catch(() => undefined)) }
}
const newIn = (made: Made<unknown>[] = [], known: string[] = []) => made.find(({ id }) => !id || !known.includes(text(id)))

/** It is done, and its order with it: the same one may be wanted once more. */
function close(key: string, { order_id }: { order_id?: Id }): void {
  open.delete(key)
  if (order_id) for (const known of open.values()) known.push(text(order_id))
}

export async function sendOnce(
  url: string,
  sent: object,
  send: () => Promise<HttpAnswer | undefined>,
): Promise<HttpAnswer | undefined> {
  const { key, find } = ask(url, sent)
  if (!find) return send()
  const there = await find()
  // What can't be found out afterwards isn't begun.
  if (!there) return
  const known = open.get(key) ?? there.map(({ id }) => text(id))
  let made = newIn(there, known)
  let answer: HttpAnswer | undefined
  if (!made) {
    open.set(key, known)
    answer = await send()
    const reply = isReply(answer?.data) ? answer.data : undefined
    const data = Object(reply?.data) as Record<string, unknown>
    if (reply && !(isUnpaid(url, data) && reply.code === 1)) close(key, reply.code === 1 ? sent : {})
    // A success that names nothing leaves it to be found, too.
    if (reply && (reply.code !== 1 || !Object.values(data).includes(null))) return answer
    made = newIn(await find(), known)
    if (!made) return answer
  }
  if (!isUnpaid(url, Object(made.gives))) close(key, sent)
  return { statusCode: 200, data: { code: 1, msg: '', data: made.gives ?? {} } satisfies Reply }
}

/** What is still to be paid stays open: its payment may go through while the word of it is lost. */
const isUnpaid = (url: string, { pay_info }: { pay_info?: unknown }) => !!pay_info || url === 'dedozoda.package/order'

/** Whether the phone has paid what a request ordered: where it says no, the service may know better. Nothing where nobody knows. */
export async function isPaid<U extends Url<'POST'>>(
  { url, data }: { url: U; data: Takes<U, 'POST'> },
  saysYes = false,
): Promise<boolean | undefined> {
  const { key, find } = ask(url, data)
  const there = saysYes || (await find?.())
  const isDone = there === true || !!newIn(there || [], open.get(key))
  if (isDone) close(key, data as object)
  return there && isDone
}
