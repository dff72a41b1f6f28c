/** The stages of a gig task, and the employer's buttons in each. */
import type { Task } from '@/api'
import { text, type Loose } from '@/api/values'
import { DepositStatus, TaskStatus } from '@/records/codes/gigs'

const UNSET = ['', '--']
/** NaN for a missing value, 0 for an empty text. */
const code = (value: Loose) => Number(value ?? NaN)

/** The text of the service (`lifecycle_status`) counts only after the task has passed its review. */
function lifecycleOf(task: Task): string {
  const { task_status, deposit_status, audit_status, lifecycle_status = '' } = task
  const stage = code(task_status)
  if (stage === TaskStatus.cancelled) return '已取消'
  if (stage === TaskStatus.finished) return '已完成'
  if (stage === TaskStatus.running) return lifecycle_status === '待确认完工' ? lifecycle_status : '进行中'
  if (code(deposit_status) === DepositStatus.unpaid) return '待支付'
  if (audit_status === 'checked' || code(deposit_status) === DepositStatus.underReview) return '待审核'
  if (audit_status === 'failed') return '未通过'
  return audit_status === 'passed' && !UNSET.includes(text(lifecycle_status)) ? lifecycle_status : '招募中'
}

export type Step = 'pay' | 'edit' | 'enroll' | 'cancel' | 'del' | 'arrival' | 'start' | 'finish'
export const stepNames: Record<Step, string> = {
  pay: '去支付',
  edit: '编辑',
  enroll: '报名人员',
  cancel: '取消',
  del: '删除',
  arrival: '确认到岗',
  start: '任务开始',
  finish: '完成并结算',
}
const stages: Record<string, [tone: string, ...steps: Step[]]> = {
  待支付: ['bad', 'cancel', 'del', 'edit', 'pay'],
  待审核: ['wait', 'cancel', 'del', 'edit'],
  未通过: ['bad', 'cancel', 'del', 'edit'],
  招募中: ['good', 'cancel', 'edit', 'enroll'],
  待到岗: ['busy', 'cancel', 'enroll', 'arrival'],
  到岗中: ['teal', 'enroll', 'start'],
  进行中: ['good', 'enroll', 'finish'],
  待确认完工: ['wait', 'enroll', 'finish'],
  已完成: ['none', 'del', 'enroll'],
  已取消: ['none', 'del'],
}
/** Status label and buttons of a task; the next step comes last. */
export function stageOf(task: Task) {
  const _lifecycleStatus = lifecycleOf(task)
  const [tone = 'none', ...steps] = stages[_lifecycleStatus] ?? []
  return { _lifecycleStatus, tone, steps: steps as Step[] }
}
