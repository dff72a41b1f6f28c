/** The text of a contract: its parties, its term, and the fields that both sides have filled in. */
import { ContractStatus } from '../../src/records/codes/contracts.ts'
import type { Line } from '../pdf.ts'
import { dateText } from './clock.ts'
import { isLeaveAgreement, nameOfEmployer, shownContract, type Contract } from './contracts.ts'
import { openTermIn, type VarRow } from './templates.ts'

/** Turns `2026-11-02` into `2026年11月2日`; returns any other text unchanged. */
const longDate = (date: string) => date.replace(/^(\d{4})-0?(\d+)-0?(\d+)$/, '$1年$2月$3日')

/**
 * A choice field stores an option's value but is printed with its label. Any other value goes
 * through longDate, so 2026-12-31 becomes 2026年12月31日 and plain text stays as it is.
 */
function valueText({ var_options }: VarRow, value: string): string {
  const options = Array.isArray(var_options) ? (var_options as { label: string; value: string }[]) : []
  return options.find((option) => option.value === value)?.label ?? longDate(value)
}

/** Units of numeric fields, by field key. */
const units: Record<string, string> = {
  syq_com17: '个月',
  pqqx28: '个月',
  salary: '元',
  payday: '日',
  ygz38: '元',
  jjdj39: '元',
  syqgz44: '元',
  jsje11: '元',
  bc03: '元',
}

/** The filled-in fields, one a line. A date in three parts is one line, and so are fields of the same name. */
function fieldLines(rows: VarRow[], values: Record<string, string>): string[] {
  // The Map keeps the place where a name was first set, so later parts or repeats change the text
  // of a line but not its position.
  const lines = new Map<string, string>()
  for (const row of rows) {
    const value = values[row.var_key]
    if (!value) continue
    const { var_group, var_sub_type, var_label } = row
    const isPart = var_label === var_group
    // Labels that differ only in a trailing number, or in a trailing （元）, end up with the same
    // name and so share one line.
    const name = (var_label ?? '').replace(/\d+$|（元）$/, '')
    const unit = isPart && var_sub_type ? { year: '年', month: '月', day: '日' }[var_sub_type as 'day'] : units[row.var_key]
    const text = valueText(row, value)
    // Date parts append in row order: 2026, 11 and 2 grow to 2026年, 2026年11月, 2026年11月2日. Outside
    // a date, the last value of a name replaces the earlier one. The unit needs a text ending in a
    // digit, so 3 becomes 3个月 while a worded option gets none.
    lines.set(name, (isPart ? (lines.get(name) ?? '') : '') + text + (unit && /\d$/.test(text) ? unit : ''))
  }
  return [...lines].map(([name, value]) => `${name}：${value}`)
}

const rules = [
  '甲方按照约定及时足额支付报酬，并提供符合国家规定的劳动条件和劳动保护。',
  '乙方遵守甲方依法制定的规章制度，按照约定完成工作。',
]
const rulesOfLeaving = [
  '乙方在离职日期前办结工作交接，归还甲方财物。',
  '甲方在离职时出具离职证明，并在十五日内办理档案和社会保险关系转移手续。',
]
const disputes = '未尽事宜，按照国家有关规定执行；发生争议时，双方应先行协商，协商不成的可以依法申请仲裁。'

export function contractText(contract: Contract): Line[] {
  // The dates are the contract's own, not those of shownContract, whose end date can change when
  // the employee leaves. The text of a signed contract must stay the same.
  const { template, company_vars, employee_vars, start_date, end_date, status, sign_time } = contract
  const { employee_name } = shownContract(contract)
  const openTerm = openTermIn(company_vars)
  const chapters: [string, string[]][] = [
    isLeaveAgreement(contract)
      ? ['劳动关系', [`双方的劳动合同于${longDate(end_date) || '____'}解除。`]]
      : [
          '合同期限',
          [`自${longDate(start_date) || '____'}起${openTerm ? `，${openTerm}` : `至${longDate(end_date) || '____'}止`}。`],
        ],
    ['双方约定', fieldLines(template?.company ?? [], company_vars)],
    ['乙方信息', fieldLines(template?.staff ?? [], employee_vars)],
    ['其他', [...(isLeaveAgreement(contract) ? rulesOfLeaving : rules), disputes]],
  ]
  // Empty chapters go before the numbering, so the numerals run on without a gap.
  const written = chapters.filter(([, texts]) => texts.length)
  // move sets sign_time when the contract comes into force, so a single signature is shown without
  // a date.
  const when = sign_time ? `　${longDate(dateText(sign_time))}` : ''
  return [
    { text: contract.title, size: 20, centred: true },
    { text: `合同编号：${contract.contract_no}`, centred: true },
    { text: '' },
    { text: `甲方：${nameOfEmployer(contract)}` },
    { text: `乙方：${employee_name}` },
    ...written.flatMap(([title, texts], i) => [
      { text: `${'一二三四'[i]}、${title}`, size: 14 },
      ...texts.map((text) => ({ text })),
    ]),
    { text: '' },
    {
      text: `甲方盖章：${status === ContractStatus.signedByCompany || status === ContractStatus.inForce ? `已盖章${when}` : '____'}`,
    },
    {
      text: `乙方签名：${status === ContractStatus.signedByEmployee || status === ContractStatus.inForce ? `${employee_name}${when}` : '____'}`,
    },
  ]
}
