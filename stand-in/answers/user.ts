/*
 * Manages accounts: sign-in and registration of people and companies, the résumé and its parts,
 * profile, privacy, deletion requests, help articles and the poster. Each way of signing in ends
 * in `startSession`, which makes a token and the user data that the client keeps. People are
 * created at their first sign-in, while companies must register and finish their setup. Handlers
 * for signed-in users work directly on the caller's account and résumé records, so their
 * assignments are the save.
 */
import type { Userinfo } from '../../src/api/index.ts'
import { AuditStatus, Group } from '../../src/records/codes/accounts.ts'
import { InterviewStatus } from '../../src/records/codes/hiring.ts'
import { avatarTokens } from '../outside/files.ts'
import { codeAt, pictureAt } from '../outside/pictures.ts'
import { addAccount, checkCode, findAccount, signIn, type Account } from '../records/accounts.ts'
import { bindToAgent } from '../records/agents.ts'
import { addCompany, companyOf, nameOf } from '../records/companies.ts'
import { askForDeletion, deletions, shownDeletion, withdrawDeletion } from '../records/deletions.ts'
import { interviewsOf } from '../records/interviews.ts'
import { jobsFor } from '../records/jobs.ts'
import { noticesOf, unreadIn } from '../records/notices.ts'
import { deleteItem, saveItem, savePersonal, saveQuickly, saveSummary, saveTags } from '../records/resume-parts.ts'
import { refer } from '../records/referrals.ts'
import { completeness, resumeOf, shownPersonal, shownResume } from '../records/resumes.ts'
import { balanceText } from '../records/wallets.ts'
import { Refusal } from '../refusal.ts'
import { articles } from '../samples/articles.ts'
import { answer, find } from '../service.ts'
import type { Written } from '../written.ts'

/** Signs the account in and returns the session user. */
export function sessionOf(account: Account): Written<Userinfo> {
  const { id: user_id, group_id, mobile, nickname, avatar } = account
  const user = { id: user_id, group_id, mobile, nickname, avatar }
  const token = signIn(account)
  // People are done here. The code below needs a company record, so registration must call
  // `addCompany` before it starts a session.
  if (user.group_id === Group.person) return { ...user, token, money: balanceText(account, 'commission') }
  const { id, audit_status, refuse_reason, info } = companyOf(account)
  // The full name falls back to the company name only when it is undefined; empty text stays as it
  // is.
  const { company_name = '', full_name = company_name, logo = '' } = info
  const group_model = { id, audit_status, refuse_reason, company_name, full_name }
  // `avatar` comes after the spread so that it replaces the account's own value, with the logo
  // standing in for an empty one.
  return { ...user, token, avatar: user.avatar || logo, company_id: id, company_audit_status: audit_status, group_model }
}
const startSession = (account: Account) => ({ userinfo: sessionOf(account) })

/** Signs in a person. The first sign-in creates the account. */
const signInPerson = ({ mobile, captcha, pid }: { mobile: string; captcha: string; pid?: string }) => {
  // Checked before the lookup, so that a wrong code can't create an account.
  checkCode(mobile, captcha)
  const known = findAccount(mobile, Group.person)
  if (known) return startSession(known)
  // The nickname ends in the last four digits: a number ending in 1234 gives 用户1234. Only new
  // accounts reach this point, so a `pid` sent at a later sign-in has no effect.
  const added = addAccount({ group_id: Group.person, mobile, nickname: `用户${mobile.slice(-4)}` })
  refer(added, pid)
  return startSession(added)
}
answer('POST open', 'dedozoda.user/personal_mobilelogin', signInPerson)
answer('POST open', 'dedozoda.user/app_bind_mobile', signInPerson)

const knownCompany = (mobile: string): Account => {
  const account = findAccount(mobile, Group.company)
  if (!account) throw new Refusal('账号不存在，请先注册')
  return account
}
const withPassword = (mobile: string, password: string) => {
  const account = knownCompany(mobile)
  // An account without a password is refused whatever was typed, even empty text.
  if (!account.password || account.password !== password) throw new Refusal('账号或密码错误')
  return account
}
/** Signs in a company; refuses if it hasn't finished its setup. */
function signInCompany(account: Account) {
  const { info, audit_status } = companyOf(account)
  // Both conditions must hold: a company with a name, or with any audit status other than none,
  // may sign in. The extra data tells the client that the setup is what's missing.
  if (!info.company_name && audit_status === AuditStatus.none)
    throw new Refusal('该账号尚未完成企业入驻', 0, { need_enterprise_setup: 1 })
  return startSession(account)
}
answer('POST open', 'dedozoda.user/mobilelogin', ({ mobile, captcha }) => {
  checkCode(mobile, captcha)
  return signInCompany(knownCompany(mobile))
})
answer('POST open', 'dedozoda.user/login', ({ account, password }) => signInCompany(withPassword(account, password)))
// Goes past the check in `signInCompany`, since that would refuse the very accounts that come back
// to finish their setup.
answer('POST open', 'dedozoda.user/resume_enterprise_setup', ({ mobile, password }) =>
  startSession(withPassword(mobile, password)),
)
answer('POST open', 'dedozoda.user/register', ({ mobile, captcha, password, pid, invite_code }) => {
  checkCode(mobile, captcha)
  const known = findAccount(mobile, Group.company)
  // A number counts as taken only once its company has a name. Someone who stopped before that can
  // register again, which reuses the account and replaces its password.
  if (known && companyOf(known).info.company_name) throw new Refusal('该手机号已注册，请直接登录')
  const account = known ?? addAccount({ group_id: Group.company, mobile })
  account.password = password
  // The company record, the agent and the referral belong to a new account only. Repeating them
  // for a known one would add a second company to it.
  if (!known) {
    bindToAgent(addCompany(account), invite_code)
    refer(account, pid)
  }
  return startSession(account)
})
answer('POST open', 'dedozoda.user/resetpwd', ({ mobile, captcha, password, repeat_password }) => {
  // Compared first, so that a typing mistake is refused before the code is checked.
  if (password !== repeat_password) throw new Refusal('两次密码不一致')
  checkCode(mobile, captcha)
  knownCompany(mobile).password = password
})

answer('GET', 'dedozoda.user/my_resume', (_, { me }) => ({ resume: shownResume(resumeOf(me)) }))
answer('POST', 'dedozoda.user/quick_resume_save', (data, { me }) => saveQuickly(resumeOf(me), { ...data }))

/** Returns the saved part in the same form as the whole resume does. */
answer('POST', 'dedozoda.user/save_module', (data, { me }) => {
  const resume = resumeOf(me)
  // The percentage is computed when this is called, so each branch must save before it calls
  // `complete`.
  const complete = (model: object = {}) => ({ model, complete_percent: completeness(resume) })
  const { module } = data
  if (module === 'personal_info') {
    const { avatar = '', avatar_token } = data
    // A new picture counts only with the token stored for that same picture.
    if (avatar_token && avatarTokens.get(avatar) !== avatar_token) throw new Refusal('头像未通过安全检测')
    // Without a token the picture is unchanged, though a phone may still send the one that it knew at its sign-in.
    savePersonal(resume, { ...data, avatar: avatar_token ? avatar : undefined })
    return complete(shownPersonal(resume))
  }
  if (module === 'personal_tag') {
    // Splitting empty text gives one empty tag; the filter drops it, so that sending no tags
    // clears the list.
    saveTags(resume, data.tags.split(',').filter(Boolean))
    return complete(resume.personal_tags)
  }
  if (module === 'summary') {
    saveSummary(resume, { ...data })
    return complete(resume.summary)
  }
  // The other modules are lists of items. The saved item is found again by its id in the shown
  // résumé, across four lists at once, which relies on ids not repeating between them.
  const { id } = saveItem(resume, module, { ...data })
  const { job_intention, works, educations, skills } = shownResume(resume)
  return complete([...job_intention, ...works, ...educations, ...skills].find((item) => item.id === id))
})
answer('POST', 'dedozoda.user/del_module', ({ module, id }, { me }) => {
  const resume = resumeOf(me)
  // The properties are evaluated in order, so the percentage already reflects the deletion.
  return { model: deleteItem(resume, module, id), complete_percent: completeness(resume) }
})

answer('GET', 'dedozoda.user/info', (_, { me }) => {
  // The counts are worked out from the records at each request. Messages add up the unread ones of
  // three kinds, and only interviews still at the invited stage count.
  const resume = resumeOf(me)
  return {
    userinfo: { money: balanceText(me, 'commission') },
    summary: {
      nickname: me.nickname,
      avatar: me.avatar,
      job_intention_count: resume.job_intention.length,
      recommend_jobs_count: jobsFor(resume).length,
      message_count: unreadIn([...noticesOf(me, 'personal'), ...noticesOf(me, 'activity'), ...noticesOf(me, 'system')]),
      interview_count: interviewsOf(me).filter(({ status }) => status === InterviewStatus.invited).length,
      info_complete: completeness(resume),
      resume: shownResume(resume),
    },
  }
})
answer('POST', 'dedozoda.user/profile', ({ avatar, avatar_token, nickname }, { me }) => {
  // An unchanged picture needs no token, so a nickname can be changed alone.
  if (avatar !== me.avatar && avatarTokens.get(avatar) !== avatar_token) throw new Refusal('头像未通过安全检测')
  Object.assign(me, { avatar, nickname })
})

answer('GET', 'dedozoda.user/privacy_setting', (_, { me }) => resumeOf(me).privacy)
answer('POST', 'dedozoda.user/privacy_setting', (changed, { me }) => {
  const { privacy } = resumeOf(me)
  // Changes only the settings that already exist and ignores other names. Values arrive as text
  // and are stored as numbers, so "1" becomes 1.
  for (const [name, value] of Object.entries(changed)) if (name in privacy) Object.assign(privacy, { [name]: Number(value) })
  return privacy
})

answer('ASK open', 'dedozoda.user/account_deletion_status', ({ receipt_token }, { me }) => {
  // A receipt token identifies the owner without a session. An empty token matches nothing, and
  // the caller's own account is used when no receipt fits.
  const owner = deletions.find((one) => receipt_token && one.receipt_token === receipt_token)?.owner ?? me
  if (!owner) throw new Refusal('请先登录', 401)
  return shownDeletion(owner)
})
answer('POST', 'dedozoda.user/cancel_account', (_, { me }) => shownDeletion(askForDeletion(me).owner))
answer('POST', 'dedozoda.user/withdraw_account_deletion', (_, { me }) => shownDeletion(withdrawDeletion(me).owner))

answer('GET open', 'dedozoda.user/help_list', ({ q = '' }) =>
  articles.filter(({ title, content }) => `${title}${content}`.includes(q.trim())),
)
answer('GET open', 'dedozoda.user/help_detail/id/:id', ({ id }) => find(articles, id))
answer('POST open', 'dedozoda.user/wxlogin', ({ code }) => ({ third: { third_id: code } }))
// Picture and text fall back to the company's logo and name when the account has none. The scene
// is encoded because it contains its own = and &: uid=7&group=1 becomes uid%3D7%26group%3D1 and
// stays one parameter.
answer('GET', 'dedozoda.user/poster_info', (_, { me, origin }) => ({
  img1: pictureAt(origin, me.avatar || (me.group_id === Group.company ? companyOf(me).info.logo : '')),
  img2: codeAt(origin, `pages/public/index?scene=${encodeURIComponent(`uid=${me.id}&group=${me.group_id}`)}`),
  text1: me.nickname || (me.group_id === Group.company ? nameOf(companyOf(me)) : ''),
}))
