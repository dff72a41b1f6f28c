/** The screens that are built, and how to open each where it shows the most. */
import { existsSync, readFileSync } from 'node:fs'

/** What a screen needs in its address to have something to show; `ORIGIN` is where the app is served. */
const queries = {
  'pages/company/contract_create': 'employment_id=6001',
  'pagesA/bind_mobile': 'third_id=1',
  'pagesA/help_center_info': 'id=1',
  'pagesA/register': 'invite_code=AG88',
  'pagesA/web_view': 'url=ORIGIN/esign/sign',
}

const routes = [...readFileSync('src/routes.ts', 'utf8').matchAll(/^ {2}'(pages[\w/]+)'/gm)].map(([, route = '']) => route)
const isBuilt = (route) => existsSync(`src/${route}.vue`)

export const built = routes.filter(isBuilt)
export const missing = routes.filter((route) => !isBuilt(route))
/** As it stands after the `#`. */
export const addressOf = (route, origin) => `/${route}?${queries[route] ?? ''}`.replace('ORIGIN', origin).replace(/\?$/, '')

/** Accounts that the stand-in service knows from the start. */
export const accounts = { guest: undefined, person: '13800000001', company: '13900000001' }

/** Signs in at the service; resolves to the record that the app keeps of a session. */
export async function sessionOf(request, who) {
  const account = accounts[who]
  if (!account) return
  const call = async (endpoint, data) => (await (await request.post(`/api/dedozoda.${endpoint}`, { data })).json()).data
  if (who === 'person') await call('sms/send', { mobile: account })
  const { userinfo } = await (who === 'person'
    ? call('user/personal_mobilelogin', { mobile: account, captcha: '1234' })
    : call('user/login', { account, password: 'quorvane' }))
  return JSON.stringify({ expire: 0, value: userinfo })
}

/**
 * What the phone keeps of a person who has agreed to the privacy policy, and of the session if there is one.
 * @param {string} origin
 * @param {string} [session]
 */
export const storageOf = (origin, session) => ({
  cookies: [],
  origins: [
    {
      origin,
      localStorage: [
        { name: 'qvrn_privacy_agreed_v3', value: '"1"' },
        ...(session ? [{ name: 'userinfo', value: session }] : []),
      ],
    },
  ],
})
