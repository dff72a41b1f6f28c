/** The messages of WeChat that a person can subscribe to. This app asks nobody: it keeps what the service offers, and skips the question. */
import type { SubscribeTemplates } from '@/api'
import { getCache, setCache } from './cache'
import { get } from './request'
import { getSettingInfo, setSettingInfo } from './settings'

type Keys = string | readonly unknown[]
const asList = (keys: Keys): string[] => [keys].flat().filter((key): key is string => typeof key === 'string' && !!key)

const known = (): SubscribeTemplates => {
  const templates = getSettingInfo().subscribe_templates
  return typeof templates === 'object' && !Array.isArray(templates) ? (templates ?? {}) : {}
}

const idsIn = (templates: SubscribeTemplates, keys: readonly string[]): string[] => [
  ...new Set(keys.map((key) => String(templates[key]?.template_id ?? '').trim()).filter(Boolean)),
]

export const getSubscribeTemplateIds = (keys: Keys): string[] => idsIn(known(), asList(keys))
export const hasSubscribeTemplateIds = (keys: Keys): boolean => getSubscribeTemplateIds(keys).length > 0

/** What the service no longer offers for the keys is forgotten. */
export function mergeSubscribeTemplates(templates: SubscribeTemplates, keys: Keys): string[] {
  const listed = asList(keys)
  const kept = Object.entries({ ...known(), ...templates }).filter(([key]) => !listed.includes(key) || templates[key])
  // In the same record: screens that follow the other settings are not drawn anew.
  setSettingInfo(Object.assign(getSettingInfo(), { subscribe_templates: Object.fromEntries(kept) }))
  const ids = idsIn(templates, listed)
  return ids.length ? ids : idsIn(templates, Object.keys(templates))
}

/** Resolves to the ids for the keys; asks the service only where none is known, or when forced to. */
export async function refreshSubscribeTemplates(keys: Keys = ['task_audit'], force = false): Promise<string[]> {
  const listed = asList(keys)
  if (!force && hasSubscribeTemplateIds(listed)) return getSubscribeTemplateIds(listed)
  const data = { keys: listed.join(',') }
  const reply = await get({ url: 'dedozoda.common/subscribe_templates', data, loading: false, fail: () => false })
  return reply ? mergeSubscribeTemplates(reply.data, listed) : getSubscribeTemplateIds(listed)
}

export const needSubscribe: (keys: Keys, mode?: string) => boolean = () => false

/** Resolves at once, whatever the keys. */
export const requestSubscribe: (keys: Keys) => Promise<{ skipped: true }> = async () => {
  const answer = { skipped: true } as const
  saveSubscribeStatus(answer)
  return answer
}

const getSubscribeStatusCacheKey = () => 'wx_subscribe_status'
const MONTH = 2592000

export function saveSubscribeStatus(answer: Record<string, unknown>): void {
  const given = Object.entries(answer).filter(([key, value]) => value && !['errMsg', 'error', 'skipped'].includes(key))
  setCache(
    getSubscribeStatusCacheKey(),
    { ...getCache<object>(getSubscribeStatusCacheKey()), ...Object.fromEntries(given) },
    MONTH,
  )
}
