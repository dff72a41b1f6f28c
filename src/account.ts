/** What runs for a signed-in user: the chat connection, and the checks that the service requires. Guests don't load this code. */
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
// The first attempt to connect may have failed because this code could not be loaded.
connectSocket()
events.on('refresh_notice_count', refreshAuditStatus)

/** Updates the certification status of a company that is not certified yet. */
export async function refreshAuditStatus(): Promise<void> {
  const sender = globalData.userinfo
  if (sender?.group_id !== Group.company || isEnterpriseAuditPassed(sender)) return
  const reply = await get({ url: 'dedozoda.enterprise/info', loading: false, fail: () => false })
  if (reply && globalData.userinfo?.token === sender.token) keepAuditStatus(reply.data)
}
