/** Status labels and buttons for a person's own temporary work. */
import type { TempRecord } from '@/api'
import { isOn, text, whole } from '@/api/values'
import { TempApplicationStatus } from '@/records/codes/temp-workers'
import type { Tone } from '@/records/tone'

/**
 * Labels for when the person cannot punch. An assigned worker therefore reads 暂不可打卡 here.
 */
const states: Partial<Record<string, readonly [string, Tone]>> = {
  [TempApplicationStatus.waiting]: ['审核中', 'wait'],
  [TempApplicationStatus.refused]: ['未通过', 'bad'],
  [TempApplicationStatus.accepted]: ['待设置考勤', 'busy'],
  [TempApplicationStatus.assigned]: ['暂不可打卡', 'none'],
  [TempApplicationStatus.ended]: ['服务已结束', 'none'],
}
const canPunch = ({ can_punch }: TempRecord): boolean => isOn(can_punch)
/**
 * Permission to punch comes before the status; a status without an entry gets the neutral 查看状态.
 */
export const statusLabelOf = (record: TempRecord): readonly [string, Tone] =>
  canPunch(record) ? ['在职可打卡', 'good'] : (states[text(record.status)] ?? ['查看状态', 'none'])

export type Step = 'punch' | 'days' | 'application'
/**
 * The checks are independent, so buttons can add up: an ended job with worker 9 offers the punch
 * records and the application.
 */
export function buttonsOf(record: TempRecord): (readonly [name: string, step: Step])[] {
  // A `worker_id` of '0' means that no worker has been assigned yet.
  const isEngaged = whole(text(record.worker_id)) > 0
  const offered: (readonly [string, Step] | false)[] = [
    canPunch(record) && ['去打卡', 'punch'],
    isEngaged && ['查看打卡记录', 'days'],
    (!isEngaged || whole(record.status) !== TempApplicationStatus.assigned) && ['查看申请状态', 'application'],
  ]
  // Removes the `false` of each condition that was not met.
  return offered.filter((button) => !!button)
}
