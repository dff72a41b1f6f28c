/** How the list of a person's own contracts words and counts them. */
import type { Contract } from '@/api'
import { codeOf, whole } from '@/api/values'
import { IN_FORCE, isExpired, isPaper } from '@/records/contract'

const online: Record<number, string> = { 0: '待企业签署', 1: '待企业签', 2: '待我签', 3: '生效中' }
const onPaper: Record<number, string> = { 0: '待签署', 1: '已签署', 2: '已签署', 3: '已签署' }
const either: Record<number, string> = { [-1]: '草稿', 4: '已作废', 5: '已终止', 6: '终止中' }

const statusOf = (contract: Contract) => codeOf(contract.status) || 0

export function statusText(contract: Contract, today?: string): string {
  const { status_text, offline_file } = contract
  const code = statusOf(contract)
  const known = either[code] ?? (isPaper(contract) ? onPaper : online)[code]
  if (isPaper(contract)) return known ?? (offline_file ? '已签署' : '待签署')
  if (isExpired(contract, today)) return '已到期'
  const told = status_text === '未知' ? '' : status_text
  return known || told || (code > 6 ? '生效中' : '待企业签署')
}

const tones = {
  生效中: 'busy',
  待我签: 'bad',
  待企业签: 'wait',
  待企业签署: 'wait',
  已签署: 'good',
  待签署: 'bad',
} as const
export const toneOf = (text: string) => tones[text as keyof typeof tones] ?? 'none'

/** The company has signed, and waits for the person. */
export const waitsForMe = (contract: Contract): boolean => !isPaper(contract) && statusOf(contract) === 2

export interface ContractTab {
  title: string
  texts?: readonly string[]
}
export const tabs: readonly ContractTab[] = [
  { title: '全部' },
  { title: '待签署', texts: ['待签署', '待我签', '待企业签', '待企业签署', '终止中'] },
  { title: '生效中', texts: ['生效中', '已签署'] },
  { title: '已到期', texts: ['已到期', '已作废', '已终止'] },
]

/** What the codes count as, online and on paper. */
export function calcSummary(contracts: readonly Contract[], today?: string) {
  const count = (isOne: (contract: Contract, code: number) => boolean) =>
    contracts.filter((contract) => isOne(contract, statusOf(contract))).length
  return {
    total: contracts.length,
    pending: count((contract, code) => (isPaper(contract) ? [0, 6] : [0, 1, 2, 6]).includes(code)),
    active: count((contract, code) =>
      isPaper(contract) ? [1, 3].includes(code) : code === IN_FORCE && !isExpired(contract, today),
    ),
    expired: count((contract, code) => code === 5 || (!isPaper(contract) && isExpired(contract, today))),
  }
}

export function companyOf({ company_name, company }: Contract): string {
  const { enterpriseinfo } = company ?? {}
  const names = [company_name, enterpriseinfo?.company_name, enterpriseinfo?.full_name, company?.company_name, company?.full_name]
  return names.find(Boolean) || '未知企业'
}
export const numberOf = ({ contract_no, id }: Contract): string => contract_no || `HT-${whole(id)}`
