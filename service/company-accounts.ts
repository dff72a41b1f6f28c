/** How companies sign in and up. */
import { accounts, addCompany, checkCode, findAccount, signIn, type Account } from './accounts.ts'
import { desk } from './operator.ts'
import { answer, Refusal } from './service.ts'

/**
 * The 2 is the group of company accounts.
 */
const knownCompany = (mobile: string): Account => {
  const account = findAccount(mobile, 2)
  if (!account) throw new Refusal('账号不存在，请先注册')
  return account
}

/** A company that never said who it is must go on with its setup first. */
function enter(account: Account) {
  // Either a name or any verified value other than 0 is enough. The extra field in the refusal
  // lets the client go to the setup instead of showing a plain error.
  if (!account.user.group_model?.company_name && !account.verified)
    throw new Refusal('该账号尚未完成企业入驻', 0, { need_enterprise_setup: '1' })
  return { userinfo: signIn(account) }
}

const checkPassword = (account: Account, password: string) => {
  // An account without a password is refused whatever is typed; comparing alone would let an empty
  // text match an empty password.
  if (!account.password || account.password !== password) throw new Refusal('账号或密码错误')
  return account
}

answer('dedozoda.user/mobilelogin', ({ mobile, captcha }) => {
  checkCode(mobile, captcha)
  return enter(knownCompany(mobile))
})
answer('dedozoda.user/login', ({ account, password }) => enter(checkPassword(knownCompany(account), password)))
// Skips the setup check in enter, since it is meant for accounts which that check turns away.
answer('dedozoda.user/resume_enterprise_setup', ({ mobile, password }) => ({
  userinfo: signIn(checkPassword(knownCompany(mobile), password)),
}))

answer('dedozoda.user/register', ({ mobile, captcha, password }) => {
  checkCode(mobile, captcha)
  const known = findAccount(mobile, 2)
  // A known account without a company name is an unfinished registration. It is taken up again
  // with the new password instead of being created twice.
  if (known?.user.group_model?.company_name) throw new Refusal('该手机号已注册，请直接登录')
  const account = known ?? addCompany(mobile, '')
  account.password = password
  return { userinfo: signIn(account) }
})

answer('dedozoda.user/resetpwd', ({ mobile, captcha, password, repeat_password }) => {
  // Comes before the code check, so a typing mistake is reported without the code being looked at.
  if (password !== repeat_password) throw new Refusal('两次密码不一致')
  checkCode(mobile, captcha)
  knownCompany(mobile).password = password
})

desk({
  name: 'companies',
  title: '企业',
  // The mobile number serves as the case id, and verified is the index into the four labels.
  cases: () =>
    accounts
      .filter(({ user }) => user.group_id === 2)
      .map(({ user, verified }) => ({
        id: user.mobile,
        text: `${user.nickname || '未命名企业'} ${user.mobile}（${['未认证', '已认证', '审核中', '未通过'][verified]}）`,
      })),
  decisions: {
    certify: [
      '直接认证',
      (mobile, name) => {
        const account = findAccount(mobile, 2)!
        account.verified = 1
        // Without a name the account is certified and its names stay as they are.
        if (name)
          Object.assign(account.user, { nickname: name, group_model: { ...account.user.group_model, company_name: name } })
      },
      'text',
    ],
  },
})
