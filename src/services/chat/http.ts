/** The chat's own way to the service: silent, and without a word about an ended session. */
import type { Gives, Reply, Takes, Url, Verb } from '@/api'
import { send, type HttpAnswer } from '@/platform/http'
import { askTwice, serviceHeaders } from '../core/request'
import { globalData } from '../global-data'
import { currentIdentity } from './connection'

/**
 * Resolves to the envelope, whatever its code; to nothing when no answer came, when nobody is signed in,
 * and when somebody else is by now.
 */
export async function ask<U extends Url<V>, V extends Verb>(method: V, endpoint: U, data: Takes<U, V>, isForm = false) {
  const identity = currentIdentity()
  if (!identity) return
  const url = `${globalData.apiBaseUri}/${endpoint}`
  const once = () => send({ method, url, data, isForm, headers: serviceHeaders(url) }).catch((): undefined => undefined)
  const answer = await (method === 'POST' ? once() : askTwice(once))
  return identity === currentIdentity() ? readReply<Gives<U, V>>(answer) : undefined
}

function readReply<Data>(answer: HttpAnswer | undefined): Partial<Reply<Data | null>> | undefined {
  if (!answer) return
  return typeof answer.data === 'object' && answer.data ? answer.data : { code: 0 }
}
