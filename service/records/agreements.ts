/** The platform's agreements, and who has confirmed them. */
import type { OnboardAgreement, ParamValues } from '../../src/api/index.ts'
import type { Written } from '../written.ts'
import type { Account } from './accounts.ts'

const rules = (subject: string) =>
  Array.from(
    { length: 12 },
    (_, i) =>
      `<p>${i + 1}. ${subject}按照平台公布的规则办理。双方应当如实提供信息，妥善保管账号，并对以本人名义完成的操作负责。</p>`,
  ).join('')

const agreements: Written<OnboardAgreement>[] = [
  {
    id: 1,
    title: '实名认证授权书',
    version: '2.1',
    action_type: 'agree',
    content: `<p>本人 <b>{realname}</b>（身份证号 {id_card}）授权平台核验身份信息。</p>${rules('身份核验')}`,
    param_values: { realname: '', id_card: '' },
  },
  {
    id: 2,
    title: '电子签名使用协议',
    version: '1.3',
    sign_required: '1',
    content: `<h3>第一条 签名的效力</h3><p>本人 {realname} 确认，电子签名与手写签名具有同等效力。</p>${rules('电子签名')}`,
    param_values: { realname: '' },
  },
]

const confirmed: { by: Account; agreement: string }[] = []
export const confirm = (by: Account, agreement: string) => void confirmed.push({ by, agreement })

const fill = (text = '', values: ParamValues) => text.replace(/\{(\w+)\}/g, (_, key) => String(values[key] || '____'))

export const missingFor = (person: Account, values: ParamValues) =>
  agreements
    .filter(({ id }) => !confirmed.some(({ by, agreement }) => by === person && agreement === String(id)))
    .map((agreement) => ({ ...agreement, content: fill(agreement.content, values) }))
export const hasConfirmed = (by: Account, agreement: string) =>
  confirmed.some((one) => one.by === by && one.agreement === agreement)
