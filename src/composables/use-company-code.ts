import { whole } from '@/api/values'
import { storage } from '@/platform/storage'
import { readEncodedScene } from '@/records/scene'
import { core } from '@/services/core'
import { useScreen } from './use-screen'

const idIn = (text = '') => Number(text) || 0

/**
 * The id of the company whose QR code has opened the screen; 0 for none. The last one is stored under `storageKey`, because a detour
 * to the login may lose the address. `load` runs each time the screen is shown to a signed-in user.
 */
export function useCompanyCode(key: 'tw' | 'h', storageKey: string, load: () => unknown): number {
  const { back, onShow, open, query } = useScreen('pages/user/temp_worker_apply', 'pages/user/hr_agent_apply')
  const given = idIn(query.company_id) || idIn(readEncodedScene(query.scene)[key])
  if (given) storage.set(storageKey, given)
  const company_id = given || whole(storage.get<number>(storageKey))

  let isOpen = false
  onShow(() => {
    if (!company_id) return
    if (core.getUserinfo()) load()
    // The user has left the login without signing in: leave this screen, too.
    else if (isOpen) back()
    else open('pagesA/login')
    isOpen = true
  })
  return company_id
}
