/** Progress of a resignation, and the company's buttons for it. */
import type { Contract, Resignation } from '@/api'
import { codeOf, isOneOf, text, whole } from '@/api/values'
import { ContractStatus } from '@/records/codes/contracts'
import { ResignationStatus } from '@/records/codes/employments'
import { isPaper } from '@/records/contract'
import { canCancelLeaving, hasLeaveContract, isLeaveOffline, leaveContractOf } from '@/records/resignation'

export const tabs = [
  { title: '全部', status: '' },
  { title: '待审批', status: ResignationStatus.requested },
  { title: '签署中', status: ResignationStatus.agreed },
  { title: '待办理', status: ResignationStatus.inForce },
  { title: '已拒绝', status: ResignationStatus.refused },
  { title: '已离职', status: ResignationStatus.gone },
] as const

export type Step = 'approve' | 'reject' | 'launch' | 'view' | 'revoke' | 'cancel' | 'complete' | 'certify' | 'rate'
type Button = readonly [name: string, step: Step]

const online: Partial<Record<string, string>> = {
  [ContractStatus.draft]: '草稿',
  [ContractStatus.unsigned]: '待发送',
  [ContractStatus.signedByEmployee]: '员工已签',
  [ContractStatus.signedByCompany]: '企业已签',
  [ContractStatus.inForce]: '已双签',
  [ContractStatus.void]: '作废',
  [ContractStatus.ended]: '已终止',
}
const onPaper: Partial<Record<string, string>> = {
  [ContractStatus.unsigned]: '待上传',
  [ContractStatus.signedByEmployee]: '待确认',
  [ContractStatus.signedByCompany]: '待确认',
  [ContractStatus.inForce]: '已生效',
  [ContractStatus.void]: '已作废',
  [ContractStatus.ended]: '已终止',
}
/**
 * Paper contracts have their own words for the same status: ContractStatus.unsigned reads 待上传 on
 * paper and 待发送 online. A status without an entry, such as a draft on paper, gives an empty text.
 */
const signStatusText = (agreement: Contract): string => (isPaper(agreement) ? onPaper : online)[text(agreement.status)] ?? ''

/**
 * The file belongs to the leave contract, so without that record the answer is false even for an
 * offline resignation.
 */
const hasOfflineFile = (resignation: Resignation) => isLeaveOffline(resignation) && !!leaveContractOf(resignation)?.offline_file

/** Tells how far the signing of the resignation agreement has come. */
export function signingProgress(resignation: Resignation): string {
  if (!hasLeaveContract(resignation)) return '尚未发起离职协议，点击下方按钮发起'
  const [agreement, isStored] = [leaveContractOf(resignation), hasOfflineFile(resignation)]
  const how = !isLeaveOffline(resignation)
    ? '离职协议已发起，等待双方签署完成'
    : isStored
      ? '纸质离职协议已上传，请企业确认合同'
      : '离职协议已发起，请上传已签纸质协议'
  // A resignation may count as having a leave contract while the record itself is absent; then
  // there is no status to append.
  if (!agreement) return how
  // With a paper file stored, a status other than inForce reads 待确认: an unsigned contract would
  // otherwise still say 待上传 after its upload.
  return `${how} · 状态：${isStored && codeOf(agreement.status) !== ContractStatus.inForce ? '待确认' : signStatusText(agreement)}`
}

/**
 * Builds the buttons in display order from separate conditions, several of which can hold at once.
 * An online agreement in status unsigned gives 企业签章, 查看合同 and 撤回协议, plus 取消离职 where
 * canCancelLeaving allows it.
 */
function signingButtons(resignation: Resignation): Button[] {
  const [agreement, isBound, isStored] = [
    leaveContractOf(resignation),
    hasLeaveContract(resignation),
    hasOfflineFile(resignation),
  ]
  const [isOffline, status] = [isLeaveOffline(resignation), codeOf(agreement?.status)]
  // For a stored paper file 上传合同 gives way to 确认合同, and that to 查看合同 once the contract is inForce.
  // A condition that fails leaves false in the array, which the filter at the end removes.
  const offered: (Button | false)[] = [
    !isBound && ['发起离职协议', 'launch'],
    isBound &&
      !!agreement &&
      !isOffline &&
      isOneOf(status, ContractStatus.unsigned, ContractStatus.signedByEmployee) && ['企业签章', 'view'],
    isOffline &&
      !isOneOf(status, ContractStatus.inForce, ContractStatus.void, ContractStatus.ended) &&
      !isStored && ['上传合同', 'view'],
    isBound &&
      !!agreement &&
      (!isOffline || isStored) && [isOffline && status !== ContractStatus.inForce ? '确认合同' : '查看合同', 'view'],
    isBound && ['撤回协议', 'revoke'],
    canCancelLeaving(resignation) && ['取消离职', 'cancel'],
  ]
  return offered.filter((button) => !!button)
}
/**
 * Resignations in status agreed do not look here, since their buttons depend on the contract. A
 * status without an entry, such as refused, gets no buttons.
 */
const buttons: Partial<Record<string, Button[]>> = {
  [ResignationStatus.requested]: [
    ['拒绝', 'reject'],
    ['同意', 'approve'],
  ],
  [ResignationStatus.inForce]: [['办理离职', 'complete']],
  [ResignationStatus.gone]: [
    ['离职证明', 'certify'],
    ['评价', 'rate'],
  ],
}
export const buttonsOf = (resignation: Resignation): Button[] =>
  whole(resignation.status) === ResignationStatus.agreed ? signingButtons(resignation) : (buttons[text(resignation.status)] ?? [])
