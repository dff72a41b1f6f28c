/** The platform's contract templates, and the fields that each side fills in. */
import type { Gives } from '../../src/api/index.ts'
import type { Written } from '../written.ts'
import { byId } from './lists.ts'

/**
 * Derived from the declared answer of the API, so rows that no longer fit it show up as type
 * errors.
 */
export type VarRow = Written<Gives<'dedozoda.contract/get_template_vars'>>['vars'][number]

/**
 * Splits a date into three number fields that share a group: htksrq becomes htksrq_year,
 * htksrq_month and htksrq_day. termIn joins them again by these suffixes.
 */
const parts = (var_key: string, var_group: string): VarRow[] =>
  (['year', 'month', 'day'] as const).map((part) => ({
    var_key: `${var_key}_${part}`,
    var_label: var_group,
    var_type: 'number',
    var_sub_type: part,
    var_group,
    is_required: 1,
  }))
/**
 * The value of an option is its position, counted from 1, as text. Reordering the labels changes
 * what stored answers mean, and openTermIn relies on '2' being the second option of htqxfs19.
 */
const choice = (var_key: string, var_label: string, ...labels: string[]): VarRow => ({
  var_key,
  var_label,
  var_type: 'select',
  var_options: labels.map((label, i) => ({ label, value: String(i + 1) })),
  is_required: 1,
})

/**
 * The rows express the same things in different shapes: is_required is 1 or '1', a type is 'date'
 * or '日期', and show_when is plain text, JSON text or an object. Code that reads them has to cope
 * with each of these. The options of htxs_com14 are one text, and openTermIn tests the chosen
 * wording itself.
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
 * Has two fields for the start of employment, rzkssj20 and rzksrz23, and both are listed in
 * termKeys. The dispatch period has separate fields beginning with pq, which don't count towards
 * the term.
 */
const dispatch: VarRow[] = [
  { var_key: 'lwpqdw01', var_label: '劳务派遣单位', is_required: 1 },
  { var_key: 'ygdw05', var_label: '用工单位名称', is_required: 1 },
  choice('htqxfs19', '合同期限方式', '二年以上固定期限合同', '无固定期限的劳动合同'),
  { var_key: 'rzkssj20', var_label: '入职开始时间', var_type: 'date' },
  { var_key: 'rzjsrq21', var_label: '入职结束日期', var_type: 'date' },
  { var_key: 'rzksrz23', var_label: '入职开始日期', var_type: 'date' },
  { var_key: 'pqqx28', var_label: '派遣期限', var_type: 'number', is_required: 1 },
  { var_key: 'pqksrq29', var_label: '派遣开始日期', var_type: 'date' },
  { var_key: 'pqjsrq30', var_label: '派遣结束日期', var_type: 'date' },
  choice('gszdzl34', '工时制度种类', '标准工时制', '综合计算工时工作制', '不定时工作制'),
  { var_key: 'gsdw35', var_label: '工时单位' },
  choice('gzzffs36', '工资支付方式', '月工资', '计件工资', '基本工资+绩效工资', '其他方式'),
  { var_key: 'ygz38', var_label: '月工资', var_type: 'number', is_required: 1 },
  { var_key: 'jjdj39', var_label: '计件单价', is_required: 1 },
  { var_key: 'syqgzjfbz43', var_label: '试用期工资计发标准' },
  { var_key: 'syqgz44', var_label: '试用期工资', var_type: 'number' },
]

/**
 * None of these keys is in termKeys, so termIn finds no term in the answers to this form. The same
 * goes for the gig fields.
 */
const leave: VarRow[] = [
  { var_key: 'xm03', var_label: '姓名' },
  { var_key: 'lzrq07', var_label: '离职日期', var_type: 'date' },
  { var_key: 'zdlz09', var_label: '主动离职', var_type: 'check' },
  { var_key: 'xslz10', var_label: '协商离职', var_type: 'check' },
  { var_key: 'jsje11', var_label: '结算金额', var_type: 'number', is_required: 1 },
  { var_key: 'qsrq13', var_label: '签署日期', var_type: 'date' },
]

const gig: VarRow[] = [
  { var_key: 'gznr01', var_label: '工作内容', var_type: 'textarea', is_required: 1 },
  { var_key: 'gzdd02', var_label: '工作地点', is_required: 1 },
  { var_key: 'bc03', var_label: '报酬（元）', var_type: 'number', is_required: 1 },
  { var_key: 'lxdh04', var_label: '现场联系电话', is_required: 1 },
]

/** The fields for the employee. */
const staff: VarRow[] = [
  { var_key: 'emp_name', var_label: '员工姓名', is_required: 1, placeholder: '请输入姓名' },
  { var_key: 'emp_idcard', var_label: '身份证号码', is_required: 1, placeholder: '请输入身份证号码' },
  ...parts('emp_birth', '出生日期'),
  { var_key: 'emp_address', var_label: '现居住地址', var_type: 'textarea', placeholder: '请输入现居住地址' },
  { var_key: 'emp_contact', var_label: '紧急联系人', is_required: 1, placeholder: '请输入紧急联系人' },
  { var_key: 'emp_contact_tel', var_label: '紧急联系人电话', var_type: 'number', is_required: 1, placeholder: '请输入电话' },
  { var_key: 'emp_social', var_label: '已参加社会保险', var_type: 'check' },
  ...['高血压', '心脏病', '传染性疾病'].map((var_label, i) => ({
    var_key: `emp_health_${i + 1}`,
    var_label,
    var_type: 'check',
    var_group: '健康状况',
  })),
]

export interface Template {
  id: number
  name: string
  description: string
  type_text: string
  /** What the contract is for: full-time (1) or dispatched (4) employment, leaving, or gig work. */
  scene: 1 | 4 | 'leave' | 'gig'
  company: VarRow[]
  staff: VarRow[]
}
/**
 * Both employment templates share one staff array, so a change to it affects both. Leaving and gig
 * contracts ask nothing of the staff side.
 */
export const templates: Template[] = [
  {
    id: 1,
    name: '全日制劳动合同',
    description: '固定期限、无固定期限或以完成任务为期限',
    type_text: '劳动合同',
    scene: 1,
    company: fullTime,
    staff,
  },
  {
    id: 2,
    name: '劳务派遣合同',
    description: '由派遣单位与劳动者订立',
    type_text: '劳务派遣合同',
    scene: 4,
    company: dispatch,
    staff,
  },
  {
    id: 3,
    name: '离职协议',
    description: '双方确认离职日期与结算',
    type_text: '离职协议',
    scene: 'leave',
    company: leave,
    staff: [],
  },
  {
    id: 4,
    name: '零工用工协议',
    description: '按任务结算的短期用工',
    type_text: '零工协议',
    scene: 'gig',
    company: gig,
    staff: [],
  },
]
export const templateWith = (id: number | string | undefined) => byId(templates, id)

/** Key of the field for the probation period, in months. */
export const PROBATION = 'syq_com17'

/**
 * Answers by field key. Numbers and choices are text here too, such as '2' for a second option.
 */
type Values = Record<string, string>
/**
 * Dates are text like 2025-03-01. An empty end date means a term without an end, while termIn
 * leaves the key out if no date was filled in.
 */
interface Term {
  start_date: string
  end_date: string
}
/** Keys of the fields for the term of a contract. A date can have three fields instead, such as `htksrq_year`. */
const termKeys = [
  ['start_date', 'htksrq'],
  ['start_date', 'rzkssj20'],
  ['start_date', 'rzksrz23'],
  ['end_date', 'htjsrq'],
  ['end_date', 'rzjsrq21'],
] as const
/**
 * The order matters: termIn joins the parts in it, and valuesForTerm uses the index to pick a part
 * of the split date.
 */
const dateParts = ['year', 'month', 'day'] as const

/** The term of a contract that has no end date, in words; undefined for a fixed term. */
export function openTermIn({ htxs_com14 = '', htqxfs19 }: Values): string | undefined {
  // The dispatch form stores the number of the option, and '2' is the one without a fixed term.
  if (htqxfs19 === '2') return '无固定期限'
  // The full-time form stores the wording, which is returned as it is. The pattern is tied to the
  // start of the text, so '固定期限' doesn't match and counts as fixed.
  return /^(无固定|以完成)/.test(htxs_com14) ? htxs_com14 : undefined
}
/** The term in the company's field values, as far as they are filled in. The form has an end date even for a contract without one. */
export function termIn(answers: Values): Partial<Term> {
  // Prefers a whole date and otherwise builds one from its three parts: 2025, 3 and 1 become
  // 2025-03-01. If a part is missing, the result is false or empty and is dropped in the next
  // step.
  const named = termKeys.map(([side, key]) => {
    const parts = dateParts.map((part) => answers[`${key}_${part}`]?.padStart(2, '0'))
    return [side, answers[key] || (parts.every(Boolean) && parts.join('-'))]
  })
  // If several fields give the same side, the last one in termKeys wins, as later entries
  // overwrite earlier ones.
  const term: Partial<Term> = Object.fromEntries(named.filter(([, date]) => date))
  // Blanks the end date that the form may hold although the chosen kind of contract has none.
  return openTermIn(answers) ? { ...term, end_date: '' } : term
}
/** The field values for another term, which is a fixed one: with its dates, and without probation and dispatch dates. */
export function valuesForTerm(term: Term, answers: Values): Values {
  // Drops the probation, dispatch and entry dates by the start of their keys. Entry dates (rz)
  // that had been filled in come back below with the new term.
  const kept = Object.entries(answers).filter(([key]) => !/^(syq|pq|rz)/.test(key))
  // Writes each date in both shapes, whole and in parts. Number removes the leading zero, so
  // 2025-03-01 gives the parts '2025', '3' and '1'.
  const dates = termKeys.flatMap(([side, key]) => {
    const date = term[side]
    return [[key, date], ...dateParts.map((part, i) => [`${key}_${part}`, String(Number(date.split('-')[i]))])]
  })
  const changed = [...dates, ['htxs_com14', '固定期限'], ['htqxfs19', '1']]
  // Only keys that already had an answer are replaced, so the result gains no fields that belong
  // to another template. The changed values come last to override the kept ones.
  return { ...Object.fromEntries(kept), ...Object.fromEntries(changed.filter(([key]) => answers[key!])) }
}

/** Fields that are prefilled from the company's last contract, as they don't depend on the worker. */
export const reusedFields = ['payday', 'live_in', 'memo', 'gsdw35', 'lxdh04']
