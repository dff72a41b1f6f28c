/*
 * Opens the screen with a stubbed service and searches its text for the request to prepay.
 */
import { expect, test, vi } from 'vitest'
import { openScreen, replyTo } from '@/pages/testing'
import { TaskStatus } from '@/records/codes/gigs'
import OddJobManage from './odd_job_manage.vue'

vi.useFakeTimers()

test.each([
  ['asks for the prepayment of an open task', TaskStatus.ahead, true],
  ['does not ask for the prepayment of a cancelled task', TaskStatus.cancelled, false],
])('%s', async (_, task_status, isAsked) => {
  // Both cases have the same unpaid deposit, so the difference can come only from task_status. The
  // name proves that the task was shown at all.
  const task = { id: 2, name: '搬运', task_status, deposit_status: 0 }
  vi.stubGlobal('fetch', async (url: string) => replyTo(url, { 'task/my_task': { data: [task], total: 1 } }))
  const { shown, close } = await openScreen('pagesA/odd_job_manage', OddJobManage)
  expect([shown().includes('搬运'), shown().includes('请先完成预付款')]).toEqual([true, isAsked])
  close()
})
