/** Templates of the WeChat messages that users can subscribe to. They belong to the settings, but are loaded separately. */
import { get } from './request'
import { getSettingInfo, setSettingInfo } from './settings'

/** Loads the templates of these keys if none is known yet, or with `force`. Those that the service has withdrawn are removed. */
export async function refreshSubscribeTemplates(keys: readonly string[], force = false): Promise<void> {
  const known = () => getSettingInfo().subscribe_templates
  if (!force && keys.some((key) => known()?.[key]?.template_id)) return
  const data = { keys: keys.join() }
  const reply = await get({ url: 'dedozoda.common/subscribe_templates', data, loading: false, fail: () => false })
  if (!reply) return
  const kept = Object.entries({ ...known(), ...reply.data }).filter(([key]) => !keys.includes(key) || reply.data[key])
  // Changes the object itself, so that screens that depend on other settings don't render again.
  setSettingInfo(Object.assign(getSettingInfo(), { subscribe_templates: Object.fromEntries(kept) }))
}
