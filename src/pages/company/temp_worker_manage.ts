/** Rules for the applications of temporary workers: tabs, QR codes, status labels, and what can be done in batches. */
import type { TempApplication } from '@/api'
import { text, whole } from '@/api/values'
import { TempApplicationStatus } from '@/records/codes/temp-workers'
import type { Tone } from '@/records/tone'

export const tabs = [
  { title: '申请审核', status: '1,3' },
  { title: '在职临时工', status: TempApplicationStatus.assigned },
  { title: '临时工考勤', status: undefined },
] as const

export const codes = {
  apply: {
    url: 'dedozoda.temp_worker/qrcode',
    title: '临时工入职申请二维码',
    text: '请使用微信扫一扫，在小程序中提交临时工入职申请。',
  },
  punch: {
    url: 'dedozoda.temp_worker/punch_qrcode',
    title: '临时工扫码打卡二维码',
    text: '临时工使用微信扫一扫后可直接进入本企业打卡页面。',
  },
} as const

const states: Partial<Record<string, readonly [string, Tone]>> = {
  [TempApplicationStatus.waiting]: ['待审核', 'wait'],
  [TempApplicationStatus.refused]: ['已拒绝', 'bad'],
  [TempApplicationStatus.accepted]: ['待设置考勤', 'busy'],
  [TempApplicationStatus.assigned]: ['在职', 'good'],
  [TempApplicationStatus.ended]: ['已结束', 'none'],
}
export const statusLabelOf = ({ status }: TempApplication) => states[text(status)] ?? (['-', 'none'] as const)

/** The batch action for an application: approval or refusal, or a department and an attendance rule. Others have no checkbox. */
const batchActions: Partial<Record<string, 'audit' | 'assign'>> = {
  [TempApplicationStatus.waiting]: 'audit',
  [TempApplicationStatus.accepted]: 'assign',
}
export const batchActionOf = ({ status }: TempApplication) => batchActions[text(status)]
export const idsOf = (applications: readonly TempApplication[]): number[] =>
  applications.map(({ id }) => whole(text(id))).filter((id) => id > 0)
