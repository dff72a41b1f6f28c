import { whole } from '@/api/values'
import { storage } from '@/platform/storage'
import { readEncodedScene } from '@/records/scene'
import { core } from '@/services/core'
import { useScreen } from './use-screen'

const idIn = (text = '') => Number(text) || 0

/**
 * The company whose code has opened the screen; 0 for none. The way over the login may lose the address: the last one is kept under
 * a name of its own. `load` runs each time the screen shows to somebody who is signed in.
 */
export function useCompanyCode(key: 'tw' | 'h', kept: string, load: () => unknown): number {
  const { back, onShow, open, query } = useScreen('pages/user/temp_worker_apply', 'pages/user/hr_agent_apply')
  const given = idIn(query.company_id) || idIn(readEncodedScene(query.scene)[key])
  if (given) storage.set(kept, given)
  const company_id = given || whole(storage.get<number>(kept))

  let isOpen = false
  onShow(() => {
    if (!company_id) return
    if (core.getUserinfo()) load()
    // Whoever comes back from the login without one leaves this screen, too.
    else if (isOpen) back()
    else open('pagesA/login')
    isOpen = true
  })
  return company_id
}
