/** What follows whoever is signed in: their chat, and the checks that the service demands of them. Guests do without this code. */
import { Group } from '@/records/codes/accounts'
import { isEnterpriseAuditPassed } from '@/records/enterprise-audit'
import { connectSocket, disconnectSocket } from '@/services/chat/connection'
import { keepAuditStatus } from '@/services/core/login'
import { get } from '@/services/core/request'
import { onSessionEnd } from '@/services/core/session'
import { events } from '@/services/events'
import { globalData } from '@/services/global-data'
import '@/services/chat/frames'

export { connectSocket } from '@/services/chat/connection'
export { enforceAccountAuth, enforcePersonalRealAuth } from '@/services/core/verification'

onSessionEnd(disconnectSocket)
// This code may not have come when it was first wanted.
connectSocket()
events.on('refresh_notice_count', refreshAuditStatus)

/** A company that waits for its certification may have been certified meanwhile. */
export async function refreshAuditStatus(): Promise<void> {
  const sender = globalData.userinfo
  if (sender?.group_id !== Group.company || isEnterpriseAuditPassed(sender)) return
  const reply = await get({ url: 'dedozoda.enterprise/info', loading: false, fail: () => false })
  if (reply && globalData.userinfo?.token === sender.token) keepAuditStatus(reply.data)
}
