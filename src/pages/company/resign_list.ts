/** How far somebody's leaving has come, and what their company can do next. */
import type { Contract, Resignation } from '@/api'
import { text } from '@/api/values'
import { codeOf, IN_FORCE, isPaper } from '@/records/contract'
import { canCancelLeaving, hasLeaveContract, isLeaveOffline, leaveContractOf } from '@/records/resignation'

export const tabs = [
  { title: '全部', status: '' },
  { title: '待审批', status: '0' },
  { title: '签署中', status: '4' },
  { title: '待办理', status: '1' },
  { title: '已拒绝', status: '2' },
  { title: '已离职', status: '3' },
] as const

export type Step = 'approve' | 'reject' | 'launch' | 'view' | 'revoke' | 'cancel' | 'complete' | 'certify' | 'rate'
type Button = readonly [name: string, step: Step]

const online: Partial<Record<string, string>> = {
  ...{ '-1': '草稿', 0: '待发送', 1: '员工已签', 2: '企业已签', 3: '已双签', 4: '作废', 5: '已终止' },
}
const onPaper: Partial<Record<string, string>> = { 0: '待上传', 1: '待确认', 2: '待确认', 3: '已生效', 4: '已作废', 5: '已终止' }
const signStatusText = (agreement: Contract): string => (isPaper(agreement) ? onPaper : online)[text(agreement.status)] ?? ''

const hasOfflineFile = (resignation: Resignation) => isLeaveOffline(resignation) && !!leaveContractOf(resignation)?.offline_file

/** What is said of the agreement while it is being signed. */
export function signingProgress(resignation: Resignation): string {
  if (!hasLeaveContract(resignation)) return '尚未发起离职协议，点击下方按钮发起'
  const [agreement, isStored] = [leaveContractOf(resignation), hasOfflineFile(resignation)]
  const how = !isLeaveOffline(resignation)
    ? '离职协议已发起，等待双方签署完成'
    : isStored
      ? '纸质离职协议已上传，请企业确认合同'
      : '离职协议已发起，请上传已签纸质协议'
  if (!agreement) return how
  return `${how} · 状态：${isStored && codeOf(agreement) !== IN_FORCE ? '待确认' : signStatusText(agreement)}`
}

function signingButtons(resignation: Resignation): Button[] {
  const [agreement, isBound, isStored] = [
    leaveContractOf(resignation),
    hasLeaveContract(resignation),
    hasOfflineFile(resignation),
  ]
  const [isOffline, status] = [isLeaveOffline(resignation), agreement ? codeOf(agreement) : Number.NaN]
  const offered: (Button | false)[] = [
    !isBound && ['发起离职协议', 'launch'],
    isBound && !!agreement && !isOffline && [0, 1].includes(status) && ['企业签章', 'view'],
    isOffline && ![3, 4, 5].includes(status) && !isStored && ['上传合同', 'view'],
    isBound && !!agreement && (!isOffline || isStored) && [isOffline && status !== IN_FORCE ? '确认合同' : '查看合同', 'view'],
    isBound && ['撤回协议', 'revoke'],
    canCancelLeaving(resignation) && ['取消离职', 'cancel'],
  ]
  return offered.filter((button) => !!button)
}
const buttons: Partial<Record<string, Button[]>> = {
  0: [
    ['同意', 'approve'],
    ['拒绝', 'reject'],
  ],
  1: [['办理离职', 'complete']],
  3: [
    ['离职证明', 'certify'],
    ['评价', 'rate'],
  ],
}
export const buttonsOf = (resignation: Resignation): Button[] =>
  text(resignation.status) === '4' ? signingButtons(resignation) : (buttons[text(resignation.status)] ?? [])
