/** The agreements of the platform and of companies, and who has accepted them. */
import type { ParamValues, WorkerAgreement } from '../../src/api/index.ts'
import type { Written } from '../written.ts'
import type { Account } from './accounts.ts'
import { nameOf, type Company } from './companies.ts'
import { realNameOf } from './real-names.ts'

/**
 * Clauses shared by the agreements, as numbered paragraphs; the subject is put into the first,
 * fourth and seventh. They contain no braces, so `fill` leaves them unchanged.
 */
const rules = (subject: string) =>
  [
    `${subject}按照平台公布的规则办理，规则变更时平台提前七日公示。`,
    '双方应当如实提供信息；信息有变化的，应当及时更新。',
    '请妥善保管账号和验证码，并对以本人名义完成的操作负责。',
    `平台只为办理${subject}收集必要的个人信息，并采取加密、访问控制等措施加以保护。`,
    '未经本人同意，平台不向无关的第三方提供上述信息，法律法规另有规定的除外。',
    '平台不以任何名义收取押金、培训费或服装费；遇到此类要求，请拒绝并向平台举报。',
    `与${subject}有关的记录自完成之日起保存三年，本人可以随时查阅。`,
    '因网络故障、停电等原因不能及时办理的，平台在恢复后第一时间处理。',
    '本人可以联系平台客服撤回同意；撤回前已经完成的操作仍然有效。',
    '双方发生争议的，先协商解决；协商不成的，可以请平台调解。',
    '调解不成的，任何一方可以向平台所在地人民法院提起诉讼。',
    '本协议自确认之时起生效，未尽事宜按照国家有关规定执行。',
  ]
    .map((rule, i) => `<p>${i + 1}. ${rule}</p>`)
    .join('')

type Agreement = Written<WorkerAgreement>
/**
 * These apply whatever the company. Their ids have to stay below 1000, because `ownOf` numbers the
 * companies' agreements from there and acceptances are looked up by id alone. The placeholders are
 * filled in by `missingFor`.
 */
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

/** The company's own agreement, which it can require of new employees. */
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
/** All agreements that the company can require of new employees. */
export const agreementsAt = (company: Company): Agreement[] => [...agreements, ownOf(company)]

/** Agreements on gig work. */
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

/**
 * Entries must not be removed: `confirm` returns the new length as the id, so the first acceptance
 * is 1, and a shorter list would give out the same id twice.
 */
const confirmed: { by: Account; agreement: string }[] = []
/** Records the acceptance and returns its id. */
export const confirm = (by: Account, agreement: string): number => confirmed.push({ by, agreement })
/**
 * Compares the account object, so the personal and the company account of one phone number accept
 * separately. The agreement is a string, which is why `missingFor` converts its ids.
 */
export const hasConfirmed = (by: Account, agreement: string) =>
  confirmed.some((one) => one.by === by && one.agreement === agreement)

/**
 * Accepts `{{name}}` and `{name}`. Without the first alternative, a double placeholder would keep
 * one pair of braces around its value. Just one of the two groups is set for a match, hence the
 * `??`. A missing or empty value, and also 0, becomes a blank of four underscores.
 */
const fill = (text = '', values: ParamValues) =>
  text.replace(/\{\{(\w+)\}\}|\{(\w+)\}/g, (_, double, single) => String(values[double ?? single] || '____'))

/** The `wanted` agreements that the person hasn't accepted yet, with their placeholders filled in. */
export function missingFor(person: Account, values: ParamValues, wanted = agreements): Agreement[] {
  // Without a real-name form both values are empty, and the text shows blanks for them.
  const { username = '', idcard = '' } = realNameOf(person).form ?? {}
  // Only `user_name` falls back to the nickname; `realname` stays blank until there is a real
  // name.
  const known = { realname: username, user_name: username || person.nickname, id_card: idcard }
  // Later spreads win: the agreement's own values replace those of the person, and `values` from
  // the caller replace both. Each result is a copy, so the shared texts keep their placeholders
  // for the next person.
  return wanted
    .filter(({ id }) => !hasConfirmed(person, String(id)))
    .map((agreement) => ({ ...agreement, content: fill(agreement.content, { ...known, ...agreement.param_values, ...values }) }))
}
