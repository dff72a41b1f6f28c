/*
 * Checks the label and the buttons of temporary work for each status, with codes given both as
 * numbers and as strings.
 */
import { expect, test } from 'vitest'
import type { TempRecord } from '@/api'
import { buttonsOf, statusLabelOf } from './temp_worker_records'

test.each<[object, state: string, buttons: string]>([
  [{ status: 1 }, '审核中', '查看申请状态'],
  [{ status: '2', worker_id: '0' }, '未通过', '查看申请状态'],
  [{ status: 3 }, '待设置考勤', '查看申请状态'],
  [{ status: 4, worker_id: 9, can_punch: '1' }, '在职可打卡', '去打卡 查看打卡记录'],
  [{ status: '4', worker_id: 9, can_punch: 0 }, '暂不可打卡', '查看打卡记录'],
  [{ status: 5, worker_id: 9 }, '服务已结束', '查看打卡记录 查看申请状态'],
  [{ status: 7 }, '查看状态', '查看申请状态'],
])('%j has the status %s and the buttons %s', (rest, state, buttons) => {
  // The rows give only the fields that matter, so the cast stands in for a full record. Button
  // names are joined, which also fixes their order.
  const record = { id: 1, ...rest } as unknown as TempRecord
  const names = buttonsOf(record).map(([name]) => name)
  expect([statusLabelOf(record)[0], names.join(' ')]).toEqual([state, buttons])
})
