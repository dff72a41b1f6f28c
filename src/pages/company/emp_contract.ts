/** The cards of the company's contract list: texts, status, buttons and filters. */
import type { Contract } from '@/api'
import { codeOf, isOneOf, text, whole } from '@/api/values'
import { ContractStatus } from '@/records/codes/contracts'
import { EmploymentType } from '@/records/codes/employments'
import { isPaper } from '@/records/contract'
import { daysBetween, todayDate } from '@/records/dates'
import type { Tone } from '@/records/tone'

/**
 * Statuses whose label is the same for both ways of signing; the two tables below add the ones
 * that differ.
 */
const common: Partial<Record<number, string>> = {
  [ContractStatus.draft]: '草稿',
  [ContractStatus.inForce]: '履行中',
  [ContractStatus.void]: '已作废',
  [ContractStatus.ended]: '已终止',
  [ContractStatus.ending]: '终止中',
}
const online: typeof common = {
  ...common,
  [ContractStatus.unsigned]: '待签署',
  [ContractStatus.signedByEmployee]: '待企业签',
  [ContractStatus.signedByCompany]: '待员工签',
}
const onPaper: typeof common = {
  ...common,
  [ContractStatus.unsigned]: '待上传',
  [ContractStatus.signedByEmployee]: '待确认',
  [ContractStatus.signedByCompany]: '待确认',
}

/**
 * Keyed by the label, not by the code, because labels such as 即将到期 are derived from dates. A label
 * that is reworded has to change here, in `statusOf` and in `tabs` too.
 */
const tones: Record<string, Tone> = {
  ...Object.fromEntries(['履行中', '已完成'].map((status) => [status, 'good'])),
  ...Object.fromEntries(
    ['即将到期', '待确认', '待上传', '待签署', '待企业签', '待员工签', '终止中'].map((status) => [status, 'wait']),
  ),
}
export const statusTagClass = (status: string): Tone => tones[status] ?? 'none'

/**
 * Any of the three fields may identify a resignation agreement. Missing ones turn into the text
 * "undefined" in the template string, which can't match.
 */
const isLeave = ({ contract_type, title, template_name }: Contract) =>
  ['离职', '离职协议'].includes(contract_type ?? '') || `${title}${template_name}`.includes('离职')

/**
 * Looks for a label in the table of the signing type, then in the service's own text, then guesses
 * from the file and code. The label for "in force" is finally refined by the end date.
 */
function statusOf(contract: Contract, today: string): string {
  const { status_text, offline_file } = contract
  const code = codeOf(contract.status)
  const known = (isPaper(contract) ? onPaper : online)[code]
  // 未知 ("unknown") tells the user nothing, so it is treated like a missing text.
  const other = status_text && status_text !== '未知' ? status_text : undefined
  const stored = code >= ContractStatus.inForce ? '履行中' : '待确认'
  const status = known ?? other ?? (isPaper(contract) ? (offline_file ? stored : '待上传') : '待签署')
  // Tests the label instead of the code, so that a guessed one is refined too: a paper contract
  // with a file, the unknown status 8 and a past end date becomes 已到期.
  if (status !== '履行中') return status
  // Must precede the dates: a resignation agreement is completed once in force and never expires.
  if (isLeave(contract)) return '已完成'
  const left = daysBetween(today, contract.end_date ?? '')
  // Without a usable end date the contract simply stays in force. Otherwise 31 days left keep the
  // label, 30 down to 0 mean expiring soon, and -1 means expired, so the last day still counts.
  return left === undefined || left > 30 ? status : left < 0 ? '已到期' : '即将到期'
}

/**
 * Fills every gap with a default, so that the list can show the card as it is. The contract itself
 * is kept on the card because `actionsOf` needs its codes and file, not the texts.
 */
export function formatContract(contract: Contract, today = todayDate()) {
  const { id, user_name, title, contract_no, contract_type, company_name, parties, start_date, end_date } = contract
  const name = user_name || '员工'
  return {
    contract,
    id,
    name,
    type: title || '劳动合同',
    contract_type: contract_type || title || '劳动合同',
    contract_no: contract_no || `HT-${text(id)}`,
    start_date: start_date || '--',
    end_date: end_date || '--',
    status: statusOf(contract, today),
    employee_type: whole(contract.employee_type),
    parties: parties || `${company_name || '企业'} 与 ${name}`,
  }
}
export type ContractCard = ReturnType<typeof formatContract>

/**
 * `states` lists labels from `statusOf`. The first tab has none and therefore lets every card
 * through.
 */
export const tabs = [
  { title: '全部' },
  { title: '待签署', states: ['待签署', '待上传', '待确认', '待企业签', '待员工签'] },
  { title: '履行中', states: ['履行中'] },
  { title: '即将到期', states: ['即将到期'] },
] as const
/**
 * Id 0 stands for no restriction; `matchesFilter` relies on its being falsy.
 */
export const types = [
  { id: 0, name: '全部类型' },
  { id: EmploymentType.fullTime, name: '全职' },
  { id: EmploymentType.dispatched, name: '派遣' },
]

interface Filter {
  keyword: string
  tab: (typeof tabs)[number]
  type: number
}
export function matchesFilter({ name, status, employee_type }: ContractCard, { keyword, tab, type }: Filter): boolean {
  const isInTab = !('states' in tab) || (tab.states as readonly string[]).includes(status)
  // An empty keyword matches all names, since every string contains the empty one.
  return isInTab && name.toLowerCase().includes(keyword.trim().toLowerCase()) && (!type || employee_type === type)
}

export type CardAction = 'upload' | 'confirm' | 'edit' | 'openPaper' | 'download' | 'view'
/** The card's buttons, in the order in which they are shown. */
export function actionsOf({ contract }: ContractCard): { text: string; action: CardAction }[] {
  const code = codeOf(contract.status)
  const { offline_file, esign_flow_id } = contract
  // Each entry pairs a condition with its button. Conditions may be any value, such as a file
  // address, and only their truthiness counts. On paper, both download and view open the file
  // through the same action; online, viewing needs a signing flow and downloading also a contract
  // in force.
  const buttons: [shown: unknown, text: string, action: CardAction][] = isPaper(contract)
    ? [
        [code === ContractStatus.unsigned && !offline_file, '上传文件', 'upload'],
        [
          offline_file && !isOneOf(code, ContractStatus.inForce, ContractStatus.void, ContractStatus.ended),
          '确认合同',
          'confirm',
        ],
        [isOneOf(code, ContractStatus.unsigned, ContractStatus.signedByEmployee, ContractStatus.signedByCompany), '修改', 'edit'],
        [offline_file && code >= ContractStatus.signedByEmployee, '下载', 'openPaper'],
        [offline_file && code >= ContractStatus.signedByEmployee, '查看合同', 'openPaper'],
      ]
    : [
        [esign_flow_id && code === ContractStatus.inForce, '下载', 'download'],
        [esign_flow_id, '查看合同', 'view'],
      ]
  return buttons.flatMap(([shown, text, action]) => (shown ? [{ text, action }] : []))
}
