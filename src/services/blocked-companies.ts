/** Blocks companies from seeing the user's resume. */
import type { Id } from '@/api'
import { byId } from '@/api/values'
import { toast } from '@/platform/dialogs'
import { core } from './core'

/**
 * Blocks or unblocks companies, and resolves to whether that is done. The service only toggles, so a retry after a lost response
 * could undo the first request: the list is loaded before each request, and after a lost response.
 */
export async function setBlocked(ids: Id[], isBlocked: boolean): Promise<boolean> {
  const findOthers = async () => {
    const reply = await core.get({ url: 'dedozoda.company/company_blacklist', optional: true })
    // If the service refuses the list, it decides about the request itself.
    return reply?.code === 1 ? ids.filter((id) => !!byId(reply.data, id) !== isBlocked) : reply && ids
  }
  const company_ids = await findOthers()
  if (!company_ids?.length) return !!company_ids

  let isLost = false
  const fail = (reply?: object) => !(isLost = !reply)
  if (await core.post({ url: 'dedozoda.company/set_blacklist_company', data: { company_ids }, fail })) return true
  if (!isLost) return false
  const left = await findOthers()
  if (left?.length) toast('网络错误')
  return left?.length === 0
}
