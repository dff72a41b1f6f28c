/** Tabs and texts for the insurance policies of a company's employees. */
import type { CompanyPolicy, Contract, Employment } from '@/api'
import { isOneOf, listOf, text, whole } from '@/api/values'
import { ContractStatus } from '@/records/codes/contracts'

interface PolicyTab {
  title: string
  statuses?: readonly string[]
}
export const tabs: readonly PolicyTab[] = [
  { title: '全部' },
  { title: '保障中', statuses: ['保障中'] },
  { title: '即将到期', statuses: ['即将到期'] },
  { title: '已过期', statuses: ['已过期', '已到期', '已终止', '已退保'] },
]

export const toneOf = (status?: string) => (status === '保障中' ? 'good' : status === '即将到期' ? 'wait' : 'none')

/** Text that names the insuring company and the insured employee. */
export const partiesOf = ({ parties, company_name, user_name }: CompanyPolicy): string =>
  parties || `${company_name || '企业'} 为 ${user_name || '员工'} 投保`

/** The newest contract that is neither a draft nor void. */
export const currentContract = (employment?: Employment): Contract | undefined =>
  listOf(employment?.contracts)
    .filter((contract) => !isOneOf(contract.status, ContractStatus.draft, ContractStatus.void))
    .sort((a, b) => whole(text(b.id)) - whole(text(a.id)))[0]
