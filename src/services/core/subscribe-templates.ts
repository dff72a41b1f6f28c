/** The messages of WeChat to which the service has templates. They are part of its settings, and come apart from them. */
import { get } from './request'
import { getSettingInfo, setSettingInfo } from './settings'

/** Asks only where none is known for the keys, unless forced to. What the service no longer offers for them is forgotten. */
export async function refreshSubscribeTemplates(keys: readonly string[], force = false): Promise<void> {
  const known = () => getSettingInfo().subscribe_templates
  if (!force && keys.some((key) => known()?.[key]?.template_id)) return
  const data = { keys: keys.join() }
  const reply = await get({ url: 'dedozoda.common/subscribe_templates', data, loading: false, fail: () => false })
  if (!reply) return
  const kept = Object.entries({ ...known(), ...reply.data }).filter(([key]) => !keys.includes(key) || reply.data[key])
  // In the same record: screens that follow the other settings are not drawn anew.
  setSettingInfo(Object.assign(getSettingInfo(), { subscribe_templates: Object.fromEntries(kept) }))
}
