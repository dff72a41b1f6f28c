/** Calls an endpoint from a test, with all parameters in the query. */
import { fetch } from './index.ts'
import { signIn, type Account } from './records/accounts.ts'

export async function ask(who: Account | undefined, method: 'GET' | 'POST', address: string, data: object = {}, cityid = 0) {
  const query = new URLSearchParams(data as Record<string, string>)
  const headers = { token: who ? signIn(who) : '', cityid: String(cityid) }
  const url = `http://localhost/api/${address}${address.includes('?') ? '&' : '?'}${query}`
  return (await fetch(new Request(url, { method, headers }))).json()
}
