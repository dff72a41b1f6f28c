/** Contracts, and the templates that companies make them from. */
import type { Gives, Takes } from '../../src/api/index.ts'
import type { Written } from '../written.ts'
import { nameOf } from './companies.ts'
import type { Employment } from './employments.ts'
import { idsFrom } from './lists.ts'
import { notify } from './notices.ts'

/**
 * Taken from the answer type of the API, so a change there shows up as a type error in the rows
 * below.
 */
type VarRow = Written<Gives<'dedozoda.contract/get_template_vars'>>['vars'][number]

/**
 * One date asked for as three numbers: `htksrq` becomes `htksrq_year`, `htksrq_month` and
 * `htksrq_day`. They share label and group, so only `var_sub_type` and the key tell them apart.
 */
const parts = (var_key: string, var_group: string, is_required = 1): VarRow[] =>
  (['year', 'month', 'day'] as const).map((part) => ({
    var_key: `${var_key}_${part}`,
    var_label: var_group,
    var_type: 'number',
    var_sub_type: part,
    var_group,
    is_required,
  }))

/**
 * The rows don't share one notation, and whoever reads them has to cope with each. `is_required`
 * is 1, `'1'` or absent; types are named in Chinese or English; `show_when` comes as label and
 * value, as JSON in a string, and as an object. The options are one string, split by full-width
 * commas.
 */
const fullTime: VarRow[] = [
  { var_key: 'staffname', var_label: '劳动者姓名', is_required: '1', placeholder: 'input 姓名' },
  { var_key: 'lxdh_staff', var_label: '员工联系电话', is_required: 1, value: null },
  {
    var_key: 'htxs_com14',
    var_label: '合同形式',
    var_type: '下拉',
    var_options: '固定期限，无固定期限，以完成一定工作任务为期限',
    value: '一',
    is_required: 1,
  },
  ...parts('htksrq', '合同开始日期'),
  { var_key: 'htjsrq', var_label: '合同结束日期', var_type: '日期', show_when: '合同形式:1', is_required: 1 },
  {
    var_key: 'syq_com17',
    var_label: '试用期',
    var_type: 'number',
    show_when: '{"key":"htxs_com14","in":["1","2"]}',
    value: 0,
    is_required: 1,
  },
  { var_key: 'syqjsrq_com18', var_label: '试用期结束日期', var_type: 'date', show_when: { htxs_com14: [1, 2] } },
  { var_key: 'position1', var_label: '工作岗位1', is_required: 1 },
  { var_key: 'position2', var_label: '工作岗位2' },
  { var_key: 'salary', var_label: '月工资1', var_type: 'number', is_required: 1 },
  { var_key: 'payday', var_label: '每月发薪日', var_type: 'number', var_sub_type: 'day', var_group: '工资支付', is_required: 1 },
  { var_key: 'live_in', var_label: '提供住宿', var_type: 'check' },
  { var_key: 'memo', var_label: '其他约定', var_type: '多行文本' },
]

/**
 * Dates are single fields here, not split by `parts`, and no row has a condition.
 */
const dispatch: VarRow[] = [
  { var_key: 'lwpqdw01', var_label: '劳务派遣单位', is_required: 1 },
  { var_key: 'ygdw05', var_label: '用工单位名称', is_required: 1 },
  { var_key: 'htqxfs19', var_label: '合同期限方式', is_required: 1 },
  { var_key: 'rzkssj20', var_label: '入职开始时间', var_type: 'date' },
  { var_key: 'rzjsrq21', var_label: '入职结束日期', var_type: 'date' },
  { var_key: 'pqqx28', var_label: '派遣期限', var_type: 'number', is_required: 1 },
  { var_key: 'pqksrq29', var_label: '派遣开始日期', var_type: 'date' },
  { var_key: 'pqjsrq30', var_label: '派遣结束日期', var_type: 'date' },
  { var_key: 'gszdzl34', var_label: '工时制度种类' },
  { var_key: 'gsdw35', var_label: '工时单位' },
  { var_key: 'gzzffs36', var_label: '工资支付方式' },
  { var_key: 'ygz38', var_label: '月工资', var_type: 'number', is_required: 1 },
  { var_key: 'jjdj39', var_label: '计件单价', is_required: 1 },
  { var_key: 'syqgzjfbz43', var_label: '试用期工资计发标准' },
  { var_key: 'syqgz44', var_label: '试用期工资', var_type: 'number' },
]

/**
 * The two ways of leaving are separate check boxes, neither required; only the settlement amount
 * is.
 */
const leave: VarRow[] = [
  { var_key: 'xm03', var_label: '姓名' },
  { var_key: 'lzrq07', var_label: '离职日期', var_type: 'date' },
  { var_key: 'zdlz09', var_label: '主动离职', var_type: 'check' },
  { var_key: 'xslz10', var_label: '协商离职', var_type: 'check' },
  { var_key: 'jsje11', var_label: '结算金额', var_type: 'number', is_required: 1 },
  { var_key: 'qsrq13', var_label: '签署日期', var_type: 'date' },
]

/**
 * The ids are numbers and strings mixed, so compare them as strings: `'2' === 2` is false.
 */
export const templates = [
  { id: 1, name: '全日制劳动合同', vars: fullTime },
  { id: '2', name: '劳务派遣合同', vars: dispatch },
  { id: 3, name: '离职协议', vars: leave, scene: 'leave' },
]

/**
 * The caller's `employment_id` is left out because a contract holds the employment object itself.
 */
type ContractForm = Omit<Takes<'dedozoda.contract/create'>, 'employment_id'>
export interface Contract extends Written<ContractForm> {
  id: number
  employment: Employment
}
export const contracts: Contract[] = []
const newId = idsFrom(9001)

/**
 * `id` and `employment` come after the spread, so a form can't override them. The object returned
 * is the one in the list.
 */
export function createContract(employment: Employment, form: Written<ContractForm>): Contract {
  const contract = { ...form, id: newId(), employment }
  contracts.push(contract)
  return contract
}

/**
 * An absent side has not signed yet; nothing here takes a signature back.
 */
interface Signatures {
  employee?: boolean
  company?: boolean
  /** What each side was told of it last. */
  told: Map<number, number>
}
/** By contract. */
const signatures = new Map<string, Signatures>()
/**
 * Makes the entry at first use and returns the stored object, so `sign` and `signState` can change
 * it directly.
 */
const signaturesOf = (contract: string) =>
  signatures.get(contract) ?? signatures.set(contract, { told: new Map() }).get(contract)!

/**
 * The signature is recorded before the contract is looked up, so `signState` knows of it even when
 * no contract has this id; only the notice is left out then.
 */
export function sign(contract: string, side: 'employee' | 'company'): void {
  signaturesOf(contract)[side] = true
  // The id arrives as text from the page's address, hence `String`. The empty object leaves both
  // names undefined when nothing is found.
  const { id, employment } = contracts.find((one) => String(one.id) === contract) ?? {}
  if (!id || !employment) return
  const { company, resume } = employment
  const about = { type: 30, extra: { contract_id: id } }
  // The news goes to the other side: a company's seal is told to the owner of the resume, an
  // employee's signature to the owner of the company.
  if (side === 'company') notify(resume.owner, `${nameOf(company)}已在合同上盖章，请您签署`, about)
  else notify(company.owner, `${resume.personal.realname}已签署合同`, about)
}

/** Whether this very question has found the contract further on, and where it stands. */
export function signState(contract: string, asker: number) {
  const { employee, company, told } = signaturesOf(contract)
  // 1 the employee has signed, 2 the company has sealed, 3 both
  const status = Number(!!employee) + 2 * Number(!!company)
  // Each asker has a memory of their own. After the employee signs, asker 7 gets status 1 as a
  // change and on asking again no change, while asker 8 still gets it as new. An asker not yet
  // known counts as having been told 0, so an unsigned contract is no change.
  const status_changed = status !== (told.get(asker) ?? 0)
  told.set(asker, status)
  return { status_changed, contract: { status } }
}
