/** HTTP requests of the chat: without loading indicator and toasts, also when the session has expired. */
import type { Gives, Reply, Takes, Url, Verb } from '@/api'
import { send, type HttpAnswer } from '@/platform/http'
import { retryOnce, serviceHeaders } from '../core/request'
import { globalData } from '../global-data'
import { currentIdentity } from './connection'

/** Resolves to the response, whatever its code; to undefined if none came, for a guest, or after a change of account. */
export async function chatRequest<U extends Url<V>, V extends Verb>(method: V, endpoint: U, data: Takes<U, V>, isForm = false) {
  const identity = currentIdentity()
  if (!identity) return
  const url = `${globalData.apiBaseUri}/${endpoint}`
  const once = () => send({ method, url, data, isForm, headers: serviceHeaders(url) }).catch((): undefined => undefined)
  const answer = await (method === 'POST' ? once() : retryOnce(once))
  return identity === currentIdentity() ? readReply<Gives<U, V>>(answer) : undefined
}

function readReply<Data>(answer: HttpAnswer | undefined): Partial<Reply<Data | null>> | undefined {
  if (!answer) return
  return typeof answer.data === 'object' && answer.data ? answer.data : { code: 0 }
}
