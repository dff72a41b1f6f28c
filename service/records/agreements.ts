/** The platform's agreements and those of the companies, and who has confirmed them. */
import type { ParamValues, WorkerAgreement } from '../../src/api/index.ts'
import type { Written } from '../written.ts'
import type { Account } from './accounts.ts'
import { nameOf, type Company } from './companies.ts'
import { realNameOf } from './real-names.ts'

const rules = (subject: string) =>
  Array.from(
    { length: 12 },
    (_, i) =>
      `<p>${i + 1}. ${subject}按照平台公布的规则办理。双方应当如实提供信息，妥善保管账号，并对以本人名义完成的操作负责。</p>`,
  ).join('')

type Agreement = Written<WorkerAgreement>
const agreements: Agreement[] = [
  {
    id: 1,
    title: '实名认证授权书',
    version: '2.1',
    action_type: 'agree',
    company_id: 0,
    is_required: 1,
    sort: 1,
    content: `<p>本人 <b>{realname}</b>（身份证号 {id_card}）授权平台核验身份信息。</p>${rules('身份核验')}`,
  },
  {
    id: 2,
    title: '电子签名使用协议',
    version: '1.3',
    sign_required: '1',
    company_id: 0,
    is_required: 1,
    sort: 2,
    content: `<h3>第一条 签名的效力</h3><p>本人 {realname} 确认，电子签名与手写签名具有同等效力。</p>${rules('电子签名')}`,
  },
]

/** Each company has one of its own, which it may ask its workers to agree to. */
const ownOf = (company: Company): Agreement => ({
  id: 1000 + company.id,
  title: '保密承诺书',
  version: '1.0',
  action_type: 'agree',
  company_id: company.id,
  is_required: 0,
  sort: 3,
  content: `<p>本人 <b>{{user_name}}</b> 承诺对在{{company_name}}工作期间知悉的商业秘密保密。</p>${rules('保密事项')}`,
  param_values: { company_name: nameOf(company) },
})
/** What somebody who starts at a company may be asked to agree to. */
export const agreementsAt = (company: Company): Agreement[] => [...agreements, ownOf(company)]

/** Around work by the day. */
export const gigAgreements = {
  employer: {
    id: 11,
    title: '雇主免责协议',
    version: '1.2',
    content: `<p>雇主应当提供安全的工作环境，并在发布任务后预付任务总金额，由平台托管。</p>${rules('零工用工')}`,
  },
  worker: {
    id: 12,
    title: '用工告知函',
    version: '1.4',
    content: `<p>请按约定的时间到岗并打卡；任务完成后，报酬结算到您的钱包。</p>${rules('零工报名')}`,
  },
  service: { id: 13, title: '零工服务协议', version: '1.0', content: rules('零工服务') },
}

const confirmed: { by: Account; agreement: string }[] = []
/** Answers the number under which it is kept. */
export const confirm = (by: Account, agreement: string): number => confirmed.push({ by, agreement })
export const hasConfirmed = (by: Account, agreement: string) =>
  confirmed.some((one) => one.by === by && one.agreement === agreement)

const fill = (text = '', values: ParamValues) =>
  text.replace(/\{\{(\w+)\}\}|\{(\w+)\}/g, (_, double, single) => String(values[double ?? single] || '____'))

/** Of some agreements, by default the platform's, those that the person still has to confirm. */
export function missingFor(person: Account, values: ParamValues, wanted = agreements): Agreement[] {
  const { username = '', idcard = '' } = realNameOf(person).form ?? {}
  const known = { realname: username, user_name: username || person.nickname, id_card: idcard }
  return wanted
    .filter(({ id }) => !hasConfirmed(person, String(id)))
    .map((agreement) => ({ ...agreement, content: fill(agreement.content, { ...known, ...agreement.param_values, ...values }) }))
}
