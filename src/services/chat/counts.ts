/** What is unread: chat messages and notices. */
import { whole, type Loose } from '@/api/values'
import { top } from '@/platform/screens'
import type { Route } from '@/routes'
import { globalData } from '../global-data'
import { currentGroupId, isSocketOpen, wsSend } from './connection'
import { ask } from './http'

const lists: Route[] = [
  'pages/public/index',
  'pages/public/find_talent',
  'pagesA/odd_job_center',
  'pages/public/profile',
  'pagesA/message_list',
  'pages/public/communicate_list',
  'pages/user/message_list',
]
/** Whether the screen in sight shows conversations or their number. */
export const isListInSight = (): boolean => lists.includes(top()?.route as Route)

/** Asks for the unread chat messages. */
export function setMessageBadge(): void {
  if (isSocketOpen()) wsSend({ type: 'getmessagecount' })
  void fetchMessageCountHttp()
}

/** How often the number has come: an answer that another one has overtaken is older than what is known. */
let told = 0
export async function fetchMessageCountHttp(): Promise<void> {
  const before = told
  const reply = await ask('GET', 'dedozoda.chat/message_count', { group_id: currentGroupId() })
  if (reply?.code === 1 && told === before) setChatUnread(reply.data?.unread_num)
}

export function setChatUnread(unread: Loose): void {
  told++
  globalData.chat_config.chatUnread = whole(unread)
}

let asked = 0
/** Asks for the unread notices; the newest question counts. */
export async function fetchSysMessageCount(): Promise<void> {
  const mine = ++asked
  const reply = await ask('ASK', 'dedozoda.message/summary', { group_id: currentGroupId() })
  if (reply?.code !== 1 || !reply.data || mine !== asked) return
  const { personal, system, activity } = reply.data
  globalData.chat_config.sysMessageCount = whole(personal?.total) + whole(system?.total) + whole(activity?.total)
}
