/** Actions that a chat offers besides sending messages. */
import { whole } from '@/api/values'
import type { ChatParams } from '@/records/chat-params'
import { Group } from '@/records/codes/accounts'

/** The actions with their icons. */
export const icons = {
  客服时间: 'clock',
  联系客服: 'phone',
  操作指南: 'info',
  看任务: 'file',
  看主页: 'home',
  看简历: 'file',
  发职位: 'send',
  投递: 'file',
  邀请面试: 'calendar',
  已沟通职位: 'briefcase',
  交换联系方式: 'swap',
}
export type ChatAction = keyof typeof icons

export function actionsOf(params: Partial<ChatParams>, isPerson: boolean): ChatAction[] {
  const { task_id, scene, sentence_scene, peer_group_id, is_customer_service } = params
  if (is_customer_service) return ['客服时间', '联系客服', '操作指南']
  if (task_id) return ['看任务', '交换联系方式']
  // A chat opened from a list doesn't come with its topic. Only companies offer jobs, so between two persons it is gig work.
  const arePersons = isPerson && whole(peer_group_id) === Group.person
  if (arePersons || scene === 'task' || sentence_scene === 'task') return ['交换联系方式']
  return isPerson
    ? ['看主页', '投递', '已沟通职位', '交换联系方式']
    : ['看简历', '发职位', '邀请面试', '已沟通职位', '交换联系方式']
}
