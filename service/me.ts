/** What an account sees and decides about itself. */
import type { CompanySummary, DeletionRequest, PersonSummary, PrivacySetting } from '../src/api/index.ts'
import { accountOf, accounts, endSessions, type Account } from './accounts.ts'
import { unreadNotices } from './chat.ts'
import { firms } from './companies.ts'
import { avatarTokens } from './files.ts'
import { desk } from './operator.ts'
import { answer, Refusal, type Written } from './service.ts'

/**
 * The one sample resume, shown for whichever account has hasResume set. Its complete_percent is
 * repeated as info_complete in the answer below, so change both together.
 */
const readyResume: Written<PersonSummary>['resume'] = {
  personal: {
    realname: '陈晓雨',
    gender: '2',
    mobile: '13800000001',
    education_level_id: 3,
    work_experience_id: 2,
    current_state_id: 1,
    age: 27,
    work_experience: { id: 2, name: '1-3年' },
    education_level: { id: 3, name: '大专' },
  },
  educations: [{ education_level_id: 3 }],
  job_intention: [{ job_type: 1, fav_city_id: 887, fav_area_id: 8871, fav_category_id: 201, expect_salary_id: 32 }],
  complete_percent: 85,
}

// Without a resume the same fields are sent with zeros and null, so the shape stays the same apart
// from the resume.
answer('dedozoda.user/info', (_, caller) => {
  const account = accountOf(caller)
  const { user, hasResume } = account
  return {
    userinfo: { money: user.money ?? 0 },
    summary: {
      nickname: user.nickname,
      avatar: user.avatar,
      job_intention_count: Number(!!hasResume),
      recommend_jobs_count: '12',
      message_count: unreadNotices(account),
      interview_count: 0,
      info_complete: hasResume ? 85 : 0,
      resume: hasResume ? readyResume : null,
    },
  }
})

answer('dedozoda.company/company', (_, caller) => {
  const account = accountOf(caller)
  const { user, verified } = account
  // Only certified companies get sample counts for jobs, applications and recommended resumes;
  // others see 0. The name, money and unread notices come from the account.
  const summary: Written<CompanySummary> = {
    nickname: user.nickname || user.mobile,
    company_name: user.group_model?.company_name,
    job_count: verified === 1 ? 6 : 0,
    money: user.money ?? '0.00',
    message_count: unreadNotices(account),
    address_num: 1,
    info_complete: verified === 1 ? 80 : 20,
    recommend_resumes_count: verified === 1 ? 5 : 0,
    apply_count: verified === 1 ? 2 : 0,
    interview_count: 0,
    job_num_limit: 10,
    resume_action_num: 50,
    interview_num: 50,
    job_refresh_num: 5,
  }
  return {
    userinfo: { avatar: user.avatar },
    summary,
    mp_menus: { auth: 1, recruit: 1, package: 1, hr: 1, payroll: 1, wallet: 1 },
  }
})

answer('dedozoda.user/profile', ({ avatar, avatar_token, nickname }, caller) => {
  const { user } = accountOf(caller)
  // Keeping the present avatar needs no token, and an account that has none sends an empty text
  // for it.
  if (avatar !== (user.avatar ?? '') && avatarTokens.get(avatar) !== avatar_token) throw new Refusal('头像未通过安全检测')
  Object.assign(user, { avatar, nickname })
})

answer('dedozoda.human_resource/agent_my_status', () => ({ is_passed: 0 }))
answer('dedozoda.temp_worker/my_records', () => ({ list: [] }))

const settings = new Map<Account, Written<Required<PrivacySetting>>>()
answer('dedozoda.user/privacy_setting', (changed, caller) => {
  const account = accountOf(caller)
  // Later spreads win: defaults, then what was saved, then this change. Sending just hide_mobile
  // leaves the other settings alone, and sending nothing reads them.
  const setting = { resume_status: 1, hide_mobile: '0', hide_education: 0, ...settings.get(account), ...changed }
  settings.set(account, setting)
  return setting
})

/**
 * Holds company ids as text, the way they arrive, which is why the numeric ids below are converted
 * before each lookup.
 */
const blocked = new Map<Account, Set<string>>()
const blockedBy = (account: Account) => blocked.get(account) ?? blocked.set(account, new Set()).get(account)!
/**
 * Taken once on loading from the sample companies, which all have a name.
 */
const companies = firms.map(({ id, enterpriseinfo }) => ({ id, company_name: enterpriseinfo!.company_name! }))

answer('dedozoda.company/company_blacklist', (_, caller) => {
  const mine = blockedBy(accountOf(caller))
  return companies.filter(({ id }) => mine.has(String(id)))
})
answer('dedozoda.company/search_company', ({ q }, caller) => {
  const mine = blockedBy(accountOf(caller))
  // An empty search finds nothing instead of listing every company. Companies already blocked are
  // left out.
  return companies.filter(({ id, company_name }) => q && company_name.includes(q) && !mine.has(String(id)))
})
answer('dedozoda.company/set_blacklist_company', ({ company_ids }, caller) => {
  const mine = blockedBy(accountOf(caller))
  // Flips each id, since delete returns true just when the id was there. With 100 blocked,
  // "100,101" frees 100 and blocks 101.
  for (const id of company_ids.split(',')) if (!mine.delete(id)) mine.add(id)
})

const statusTexts = { none: '未申请', pending: '审核中', rejected: '未通过', withdrawn: '已撤销', completed: '已注销' }
type Request = Written<DeletionRequest> & { status: keyof typeof statusTexts; receipt_token: string }
/**
 * At most one request per account, reused when somebody applies again. Requests are kept after the
 * account is gone, so that a receipt still leads to the outcome.
 */
const requests: Request[] = []
const nothing = { status: 'none' as const, status_text: statusTexts.none }
const requestOf = ({ user }: Account) => requests.find(({ user_id }) => user_id === user.id)
/**
 * Changes the stored request itself. Status, text and reason are set together, so an old reason
 * does not outlive the status it belonged to.
 */
function move(request: Request, status: Request['status'], reason = ''): Request {
  return Object.assign(request, { status, status_text: statusTexts[status], reason })
}

answer('dedozoda.user/account_deletion_status', ({ receipt_token }, caller) => {
  // The receipt is tried first because completing a deletion ends the sessions and removes the
  // account. When it matches, accountOf is not called, so no session is needed.
  const byReceipt = receipt_token && requests.find((request) => request.receipt_token === receipt_token)
  return byReceipt || requestOf(accountOf(caller)) || { ...nothing, user_id: accountOf(caller).user.id }
})
answer('dedozoda.user/cancel_account', (_, caller) => {
  const account = accountOf(caller)
  const known = requestOf(account)
  // Only a waiting request blocks a new one; after a refusal or withdrawal the account may apply
  // again.
  if (known?.status === 'pending') throw new Refusal('申请已在审核中')
  // A reused request keeps its id and receipt token, so a receipt handed out earlier stays valid.
  // The status none lasts until move sets it to pending.
  const request: Request = known ?? {
    id: requests.length + 1,
    user_id: account.user.id,
    status: 'none',
    receipt_token: crypto.randomUUID(),
  }
  if (!known) requests.push(request)
  request.requested_at = Math.floor(Date.now() / 1000)
  return move(request, 'pending')
})
answer('dedozoda.user/withdraw_account_deletion', (_, caller) => {
  const request = requestOf(accountOf(caller))
  // This also covers an account that has no request at all.
  if (request?.status !== 'pending') throw new Refusal('没有可撤销的申请')
  return move(request, 'withdrawn')
})

/**
 * Works for requests whose account still exists. After completion the request is found but the
 * account is not.
 */
const accountBehind = (id: string) => {
  const request = requests.find((one) => String(one.id) === id)!
  return { request, account: accounts.find(({ user }) => user.id === request.user_id)! }
}
desk({
  name: 'deletions',
  title: '账号注销申请',
  // Pending requests still have their account, so its mobile number can be shown.
  cases: () =>
    requests
      .filter(({ status }) => status === 'pending')
      .map(({ id }) => ({ id: String(id), text: accountBehind(String(id)).account.user.mobile })),
  decisions: {
    complete: [
      '完成注销',
      (id) => {
        // Both are looked up before anything changes, because the account cannot be found through
        // its request once it is removed.
        const { request, account } = accountBehind(id)
        move(request, 'completed')
        endSessions(account)
        // Removes it from the shared array in place, so other modules that hold the same array see
        // it gone as well.
        accounts.splice(accounts.indexOf(account), 1)
      },
    ],
    reject: ['驳回', (id, reason) => void move(accountBehind(id).request, 'rejected', reason || '您还有未结算的工资'), 'text'],
  },
})
