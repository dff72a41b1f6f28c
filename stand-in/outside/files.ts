/** Object storage beside the service. An upload needs a policy; anybody who knows a file's address can read it. */
import type { Context } from 'hono'
import { app } from '../service.ts'

const stored = new Map<string, File>()
/** The key that each policy allows to write, once. */
const policies = new Map<string, string>()

/** The path of a file in the storage, without the host: phones reach one service under several host names. */
export const pathOf = (address: string) => address.replace(/^https?:\/\/[^/]+\/storage\//, '')

const newKey = (name: string) => `files/${crypto.randomUUID()}.${name.split('.').pop()}`

/** Creates the policy for one upload. */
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

/** Headers that keep uploaded files from running scripts. */
const safeHeaders = {
  'Access-Control-Allow-Origin': '*',
  'Content-Security-Policy': 'sandbox',
  'X-Content-Type-Options': 'nosniff',
}
app.get('/storage/:key{files/.+}', (c) => {
  const file = stored.get(c.req.param('key'))
  return file ? c.body(file.stream(), 200, { ...safeHeaders, 'Content-Type': file.type }) : c.notFound()
})

/** Stores a file under a new key. */
export function storeFile(file: File): string {
  const key = newKey(file.name)
  stored.set(key, file)
  return key
}
async function storeUpload(c: Context): Promise<{ url: string; fullurl: string } | undefined> {
  const { file } = await c.req.parseBody()
  if (!(file instanceof File)) return
  const key = storeFile(file)
  return { url: `/${key}`, fullurl: `${new URL(c.req.url).origin}/storage/${key}` }
}

app.post('/api/dedozoda.common/upload', async (c) => {
  const data = await storeUpload(c)
  return c.json(data ? { code: 1, msg: '', data } : { code: 0, msg: '未上传文件', data: null })
})

/** Tokens of profile pictures that have passed the security check, by address. Only these can be saved. */
export const avatarTokens = new Map<string, string>()
app.post('/api/dedozoda.common/avatar_upload', async (c) => {
  const data = await storeUpload(c)
  if (!data) return c.json({ code: 0, msg: '未上传文件', data: null })
  const avatar_token = crypto.randomUUID()
  avatarTokens.set(data.fullurl, avatar_token)
  return c.json({ code: 1, msg: '', data: { ...data, avatar_token, security_checked: true } })
})
