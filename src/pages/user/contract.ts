/** Status texts, tabs and counts for the list of a person's own contracts. */
import type { Contract } from '@/api'
import { codeOf, isOneOf, text, whole } from '@/api/values'
import { ContractStatus } from '@/records/codes/contracts'
import { isExpired, isPaper } from '@/records/contract'
import { formatDatetime } from '@/services/view'

/**
 * These texts double as keys: `tones`, `unsigned` and `tabs` below match them literally, so a text
 * changed here must change there too.
 */
const online: Record<number, string> = {
  [ContractStatus.unsigned]: '待企业签署',
  [ContractStatus.signedByEmployee]: '待企业签',
  [ContractStatus.signedByCompany]: '待我签',
  [ContractStatus.inForce]: '生效中',
}
const onPaper: Record<number, string> = {
  [ContractStatus.unsigned]: '待签署',
  [ContractStatus.signedByEmployee]: '已签署',
  [ContractStatus.signedByCompany]: '已签署',
  [ContractStatus.inForce]: '已签署',
}
/**
 * Looked up before the other two tables, because these states read the same online and on paper.
 */
const common: Record<number, string> = {
  [ContractStatus.draft]: '草稿',
  [ContractStatus.void]: '已作废',
  [ContractStatus.ended]: '已终止',
  [ContractStatus.ending]: '终止中',
}

/** The statuses that count as pending: on paper only before the signatures and while the contract is being terminated. */
const pendingOnPaper = [ContractStatus.unsigned, ContractStatus.ending]
/**
 * Online a contract also stays pending while one of the two signatures is missing.
 */
const pendingOnline = [...pendingOnPaper, ContractStatus.signedByEmployee, ContractStatus.signedByCompany]
/**
 * A missing status counts as 0, unsigned; a draft keeps its -1, because that is truthy.
 */
const statusOf = (contract: Contract) => codeOf(contract.status) || 0

/**
 * Tries the tables first, then falls back on other fields for a code that they lack. The order of
 * the returns matters: paper contracts leave before the expiry check, so here they never read as
 * expired.
 */
export function statusText(contract: Contract, today?: string): string {
  const { status_text, offline_file } = contract
  const code = statusOf(contract)
  const known = common[code] ?? (isPaper(contract) ? onPaper : online)[code]
  if (isPaper(contract)) return known ?? (offline_file ? '已签署' : '待签署')
  // Must precede the return of `known`: a contract in force that ended on 2026-12-22 would
  // otherwise still read 生效中 on 2026-12-23.
  if (isExpired(contract, today)) return '已到期'
  const serviceText = status_text === '未知' ? '' : status_text
  // With 未知 blanked out, an unlisted code is judged by its size: 9 lies above the known codes and
  // reads 生效中, while -2 reads 待企业签署.
  return known || serviceText || (code > ContractStatus.ending ? '生效中' : '待企业签署')
}

const tones = {
  生效中: 'busy',
  待我签: 'bad',
  待企业签: 'wait',
  待企业签署: 'wait',
  已签署: 'good',
  待签署: 'bad',
} as const
/**
 * Texts without an entry, such as 已到期 or a text from the service, get the neutral tone.
 */
export const toneOf = (text: string) => tones[text as keyof typeof tones] ?? 'none'

/** The company has signed the contract, the person has not yet. */
export const waitsForMe = (contract: Contract): boolean =>
  !isPaper(contract) && statusOf(contract) === ContractStatus.signedByCompany

export interface ContractTab {
  title: string
  texts?: readonly string[]
}
/**
 * Shared by the second tab and `signDateOf`. 终止中 is added in the tab alone, because a contract
 * under termination may still show its creation date as the date of signing.
 */
const unsigned = ['待签署', '待我签', '待企业签', '待企业签署']
/**
 * The lists hold results of `statusText`, not codes. 草稿 is in none of them.
 */
export const tabs: readonly ContractTab[] = [
  { title: '全部' },
  { title: '待签署', texts: [...unsigned, '终止中'] },
  { title: '生效中', texts: ['生效中', '已签署'] },
  { title: '已到期', texts: ['已到期', '已作废', '已终止'] },
]

/** Numbers of contracts by state. The same status can count differently online and on paper. */
export function calcSummary(contracts: readonly Contract[], today?: string) {
  // Hands the normalised code to the test along with the contract, so that a missing status is
  // counted as unsigned here as well.
  const count = (isOne: (contract: Contract, code: number) => boolean) =>
    contracts.filter((contract) => isOne(contract, statusOf(contract))).length
  // The three states needn't add up to the total, since drafts and void contracts belong to none
  // of them.
  return {
    total: contracts.length,
    pending: count((contract, code) => isOneOf(code, ...(isPaper(contract) ? pendingOnPaper : pendingOnline))),
    active: count((contract, code) =>
      isPaper(contract)
        ? isOneOf(code, ContractStatus.signedByEmployee, ContractStatus.inForce)
        : code === ContractStatus.inForce && !isExpired(contract, today),
    ),
    expired: count((contract, code) => code === ContractStatus.ended || (!isPaper(contract) && isExpired(contract, today))),
  }
}

export function companyOf({ company_name, company }: Contract): string {
  const { enterpriseinfo } = company ?? {}
  // In order of preference; empty names are passed over like missing ones.
  const names = [company_name, enterpriseinfo?.company_name, enterpriseinfo?.full_name, company?.company_name, company?.full_name]
  return names.find(Boolean) || '未知企业'
}
/** The date of signing; for a signed contract without one, the date of its creation. */
export function signDateOf(contract: Contract): string {
  const { sign_time, createtime } = contract
  // A given signing time wins whatever the status. The creation time is replaced by `false` while
  // a signature is outstanding, which leads to '--'.
  const times = [sign_time, !unsigned.includes(statusText(contract)) && createtime]
  return times.map((time) => formatDatetime(text(time || ''), 'yyyy-mm-dd')).find(Boolean) || '--'
}
export const numberOf = ({ contract_no, id }: Contract): string => contract_no || `HT-${whole(id)}`
