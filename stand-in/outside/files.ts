/** Object storage beside the service: a policy lets one file in, and whoever knows its address reads it. */
import type { Context } from 'hono'
import { app } from '../service.ts'

const stored = new Map<string, File>()
/** The one place that each policy lets a file into. */
const policies = new Map<string, string>()

/** Where a file lies in the storage, whichever address it was read from: phones reach one service by several names. */
export const pathOf = (address: string) => address.replace(/^https?:\/\/[^/]+\/storage\//, '')

const newKey = (name: string) => `files/${crypto.randomUUID()}.${name.split('.').pop()}`

/** Leave to write one file. */
export function newPolicy(name: string) {
  const [policy, key] = [crypto.randomUUID(), newKey(name)]
  policies.set(policy, key)
  return {
    key,
    policy,
    'x-oss-signature': 'signature',
    'x-oss-signature-version': 'OSS4-HMAC-SHA256',
    'x-oss-credential': 'credential',
    'x-oss-date': new Date().toISOString(),
  }
}

app.post('/storage', async (c) => {
  const { key, policy, file } = await c.req.parseBody()
  const allowed = policies.get(String(policy))
  if (!allowed || key !== allowed || !(file instanceof File)) return c.text('AccessDenied', 403)
  policies.delete(String(policy))
  stored.set(allowed, file)
  return c.text('')
})

/** Whatever was stored, it runs nothing in the place where it is read. */
const inert = { 'Access-Control-Allow-Origin': '*', 'Content-Security-Policy': 'sandbox', 'X-Content-Type-Options': 'nosniff' }
app.get('/storage/:key{files/.+}', (c) => {
  const file = stored.get(c.req.param('key'))
  return file ? c.body(file.stream(), 200, { ...inert, 'Content-Type': file.type }) : c.notFound()
})

/** Keeps a file under a new key. */
export function storeFile(file: File): string {
  const key = newKey(file.name)
  stored.set(key, file)
  return key
}
async function take(c: Context): Promise<{ url: string; fullurl: string } | undefined> {
  const { file } = await c.req.parseBody()
  if (!(file instanceof File)) return
  const key = storeFile(file)
  return { url: `/${key}`, fullurl: `${new URL(c.req.url).origin}/storage/${key}` }
}

app.post('/api/dedozoda.common/upload', async (c) => {
  const data = await take(c)
  return c.json(data ? { code: 1, msg: '', data } : { code: 0, msg: '未上传文件', data: null })
})

/** The words by which a checked profile picture may be saved. */
export const avatarTokens = new Map<string, string>()
app.post('/api/dedozoda.common/avatar_upload', async (c) => {
  const data = await take(c)
  if (!data) return c.json({ code: 0, msg: '未上传文件', data: null })
  const avatar_token = crypto.randomUUID()
  avatarTokens.set(data.fullurl, avatar_token)
  return c.json({ code: 1, msg: '', data: { ...data, avatar_token, security_checked: true } })
})
