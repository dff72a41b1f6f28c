/** A contract's status as the company sees it, and the company's next step. */
import type { Contract, Gives } from '@/api'
import { codeOf, isOn, isOneOf, recordOf } from '@/api/values'
import { ContractStatus } from '@/records/codes/contracts'
import { isExpired, isPaper } from '@/records/contract'
import type { Tone } from '@/records/tone'

/**
 * The type promises an entry for every number, but an unknown code finds none at runtime, so
 * lookups need a fallback.
 */
type Words = Record<number, readonly [text: string, tip: string]>
const common: Words = {
  [ContractStatus.draft]: ['草稿', ''],
  [ContractStatus.void]: ['已作废', '合同已作废'],
  [ContractStatus.ended]: ['已终止', '合同已终止'],
}
const online: Words = {
  ...common,
  [ContractStatus.unsigned]: ['待签署', '合同已创建，请先进行企业签章'],
  [ContractStatus.signedByEmployee]: ['待企业签', '员工已签署，请进行企业签章'],
  [ContractStatus.signedByCompany]: ['企业已签', '企业已签章，等待员工签署'],
  [ContractStatus.inForce]: ['合同生效', '双方已签署，合同已生效'],
  [ContractStatus.ending]: ['终止中', '合同终止处理中，等待各方确认'],
}
/**
 * Shared by both half-signed statuses: for a paper contract it makes no difference which side a
 * code says has signed.
 */
const uploaded = ['待确认合同', '合同文件已上传，请确认合同'] as const
const onPaper: Words = {
  ...common,
  [ContractStatus.unsigned]: ['待上传合同', '尚未上传线下签署文件'],
  [ContractStatus.signedByEmployee]: uploaded,
  [ContractStatus.signedByCompany]: uploaded,
  [ContractStatus.inForce]: ['合同生效', '线下合同已确认'],
  [ContractStatus.ending]: ['终止中', '合同解约已发起，等待各方确认'],
}
const tones: Record<number, Tone> = {
  [ContractStatus.unsigned]: 'wait',
  [ContractStatus.signedByEmployee]: 'wait',
  [ContractStatus.signedByCompany]: 'busy',
  [ContractStatus.inForce]: 'good',
  [ContractStatus.ending]: 'wait',
}

/** For status codes that are missing from the tables above. */
function fallbackTitle(contract: Contract): string {
  // Relies on the order of the codes. An unknown online status 9 lies above "in force" (3) and
  // reads as in force; a code that isn't a number fails the comparison and reads as still to be
  // signed.
  const isDone = codeOf(contract.status) >= ContractStatus.inForce
  // For paper the photo is checked before the code: an unknown status 7 without a file still asks
  // for the upload.
  if (isPaper(contract)) return contract.offline_file ? (isDone ? '合同生效' : '待确认合同') : '待上传合同'
  return contract.status_text || (isDone ? '合同生效' : '待签署')
}

/**
 * Without `today`, the choice of date is left to `isExpired`.
 */
export function statusCardOf(contract: Contract, today?: string): { title: string; text: string; tone: Tone } {
  const tone = tones[codeOf(contract.status)] ?? 'none'
  // Comes before the tables because the stored status can still be "in force" after the end date.
  // The tone still follows the stored status.
  if (isExpired(contract, today)) return { title: '已到期', text: '合同期限已结束', tone }
  const [title, text] = (isPaper(contract) ? onPaper : online)[codeOf(contract.status)] ?? [fallbackTitle(contract), '']
  return { title, text, tone }
}

/**
 * Online steps are independent of each other, as either side may sign first: status 1 marks only
 * the employee's step, 2 only the company's, 3 both. On paper, a stored file completes the first
 * step, and status 3 completes both even without a file.
 */
export function signSteps(contract: Contract) {
  const code = codeOf(contract.status)
  return isPaper(contract)
    ? [
        { title: '上传合同文件', note: '上传线下已签署合同', done: !!contract.offline_file || code === ContractStatus.inForce },
        { title: '确认合同', note: '确认线下签署完成', done: code === ContractStatus.inForce },
      ]
    : [
        { title: '企业签章', note: '企业方盖章', done: isOneOf(code, ContractStatus.signedByCompany, ContractStatus.inForce) },
        { title: '员工签署', note: '员工签名确认', done: isOneOf(code, ContractStatus.signedByEmployee, ContractStatus.inForce) },
      ]
}

/**
 * Undefined means that the company has nothing to do, for example with an online contract of
 * status 2, which waits for the employee. The file decides on paper: status 0 gives "upload"
 * without one and "confirm" with one. A void contract of either kind can be started again.
 */
export function nextStep(contract: Contract): 'upload' | 'confirm' | 'sign' | 'again' | undefined {
  const code = codeOf(contract.status)
  if (
    isPaper(contract) &&
    isOneOf(code, ContractStatus.unsigned, ContractStatus.signedByEmployee, ContractStatus.signedByCompany)
  )
    return contract.offline_file ? 'confirm' : 'upload'
  if (!isPaper(contract) && isOneOf(code, ContractStatus.unsigned, ContractStatus.signedByEmployee)) return 'sign'
  return code === ContractStatus.void ? 'again' : undefined
}

/** Whether a sync with the e-signature service has brought a status other than the one shown. */
export function hasNewStatus(
  shown: Contract,
  { status_changed, contract }: Gives<'dedozoda.contract/company_sync_status'>,
): boolean {
  // The service's flag is enough by itself. Otherwise the codes are compared, and a reply without
  // a usable code, or with a negative one such as a draft's, doesn't count as news.
  const now = codeOf(recordOf(contract)?.status)
  return isOn(status_changed) || (now >= 0 && now !== codeOf(shown.status))
}
