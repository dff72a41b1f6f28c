/** The numbers of unread chat messages and notices. */
import { whole, type Loose } from '@/api/values'
import { top } from '@/platform/screens'
import type { Route } from '@/routes'
import { globalData } from '../global-data'
import { currentGroupId, isSocketOpen, wsSend } from './connection'
import { chatRequest } from './http'

const listRoutes: Route[] = [
  'pages/public/index',
  'pages/public/find_talent',
  'pagesA/odd_job_center',
  'pages/public/profile',
  'pagesA/message_list',
  'pages/public/communicate_list',
  'pages/user/message_list',
]
/** Whether the current screen shows conversations, or how many are unread. */
export const isListInSight = (): boolean => listRoutes.includes(top()?.route as Route)

/** Loads the number of unread chat messages, over the socket and over HTTP. */
export function setMessageBadge(): void {
  if (isSocketOpen()) wsSend({ type: 'getmessagecount' })
  void fetchMessageCountHttp()
}

/** Counts the updates of the number: a response that another update has overtaken is stale. */
let updates = 0
export async function fetchMessageCountHttp(): Promise<void> {
  const before = updates
  const reply = await chatRequest('GET', 'dedozoda.chat/message_count', { group_id: currentGroupId() })
  if (reply?.code === 1 && updates === before) setChatUnread(reply.data?.unread_num)
}

export function setChatUnread(unread: Loose): void {
  updates++
  globalData.chat_config.chatUnread = whole(unread)
}

let latestRequest = 0
/** Loads the number of unread notices. Only the response to the latest request counts. */
export async function fetchSysMessageCount(): Promise<void> {
  const request = ++latestRequest
  const reply = await chatRequest('ASK', 'dedozoda.message/summary', { group_id: currentGroupId() })
  if (reply?.code !== 1 || !reply.data || request !== latestRequest) return
  const { personal, system, activity } = reply.data
  globalData.chat_config.sysMessageCount = whole(personal?.total) + whole(system?.total) + whole(activity?.total)
}
