/** A contract's status as the employee sees it. */
import type { Contract } from '@/api'
import { codeOf, isOneOf, whole } from '@/api/values'
import { ContractStatus, VarsStatus } from '@/records/codes/contracts'
import { endedText, isExpired, isPaper } from '@/records/contract'
import type { Tone } from '@/records/tone'

type StatusTexts = readonly [title: string, text: string, tone: Tone]
/**
 * Paper contracts use this table too once they have ended; before that they get one of the two
 * cards below.
 */
const online: Record<number, StatusTexts> = {
  [ContractStatus.draft]: ['草稿', '', 'none'],
  [ContractStatus.unsigned]: ['待企业签署', '等待企业签署，签署后将通知您', 'none'],
  [ContractStatus.signedByEmployee]: ['我已签署', '等待企业签署后生效', 'wait'],
  [ContractStatus.signedByCompany]: ['待我签署', '企业已签署，请尽快签署', 'bad'],
  [ContractStatus.inForce]: ['合同生效', '双方已签署，合同已生效', 'good'],
  [ContractStatus.void]: ['已作废', '合同已作废', 'none'],
  [ContractStatus.ended]: ['已终止', '合同已终止', 'none'],
  [ContractStatus.ending]: ['终止中', '合同解约已发起，等待各方确认', 'bad'],
}
const uploaded: StatusTexts = ['已签署', '线下合同已签署完成', 'good']
const missing: StatusTexts = ['待签署', '等待企业上传合同文件', 'none']

export const mustFill = ({ vars_status }: Contract): boolean => whole(vars_status) === VarsStatus.missing
/**
 * A paper contract counts as signed once its file is uploaded or its code has reached the first
 * signature. Later codes, void included, also pass this comparison.
 */
const isStored = (contract: Contract) => !!contract.offline_file || codeOf(contract.status) >= ContractStatus.signedByEmployee

/**
 * Picks a card by status, then lets two conditions override its title and text but keep its tone.
 * Expiry is tested first and, unlike in the contract list, applies to paper contracts as well.
 */
export function statusCardOf(contract: Contract, today?: string): { title: string; text: string; tone: Tone } {
  const code = codeOf(contract.status) || 0
  const known = online[code]
  const [title, text, tone] =
    isPaper(contract) && !endedText(contract)
      ? isStored(contract)
        ? uploaded
        : missing
      : (known ?? [contract.status_text || '待签署', '', 'none'])
  // The tone stays that of the status: an expired contract with code 3 is still 'good'.
  if (isExpired(contract, today)) return { title: '已到期', text: '合同期限已结束', tone }
  // Limited to unsigned contracts: with code 2 the call to sign is shown even if details are
  // missing.
  if (mustFill(contract) && code === ContractStatus.unsigned)
    return { title: '待填写信息', text: '请先填写个人信息，填写完成后将生成合同', tone }
  return { title, text, tone }
}

export function signSteps(contract: Contract) {
  // On paper one condition settles both steps, as nothing tells the two signatures apart. Online,
  // code 1 gives [false, true], code 2 [true, false] and code 3 both.
  const isDone = (...codes: number[]) => (isPaper(contract) ? isStored(contract) : isOneOf(contract.status, ...codes))
  return [
    { title: '企业签署', note: '企业方签章', done: isDone(ContractStatus.signedByCompany, ContractStatus.inForce) },
    { title: '员工签署', note: '本人签名确认', done: isDone(ContractStatus.signedByEmployee, ContractStatus.inForce) },
  ]
}

/**
 * Also true while personal details are missing, even if the company hasn't signed: code 0 with
 * `vars_status` 1 passes, code 4 doesn't.
 */
export const canSign = (contract: Contract): boolean =>
  codeOf(contract.status) === ContractStatus.signedByCompany || (mustFill(contract) && !endedText(contract))
