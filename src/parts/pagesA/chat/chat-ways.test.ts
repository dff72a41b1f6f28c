/*
 * Checks the exact list and order of actions a chat offers a person or a company, including chats
 * about a task, between persons and with customer service.
 */
import { expect, test } from 'vitest'
import { actionsOf } from './chat-ways'

test.each([
  [{}, true, ['看主页', '投递', '已沟通职位', '交换联系方式']],
  [{}, false, ['看简历', '发职位', '邀请面试', '已沟通职位', '交换联系方式']],
  [{ task_id: 5 }, true, ['看任务', '交换联系方式']],
  [{ scene: 'task' }, false, ['交换联系方式']],
  [{ peer_group_id: '1' }, true, ['交换联系方式']],
  [{ is_customer_service: true }, true, ['客服时间', '联系客服', '操作指南']],
] as const)('a chat with %j, for a person: %s, offers %j', (params, isPerson, ways) =>
  expect(actionsOf(params, isPerson)).toEqual(ways),
)
