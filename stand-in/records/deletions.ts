/** Requests to delete an account, which the platform's staff decide on. */
import { isOneOf } from '../../src/api/values.ts'
import { AuditStatus } from '../../src/records/codes/accounts.ts'
import { PayslipStatus } from '../../src/records/codes/wages.ts'
import { Refusal } from '../refusal.ts'
import { removeAccount, type Account } from './accounts.ts'
import { seconds } from './clock.ts'
import { companies } from './companies.ts'
import { closeGigWorker } from './gig-workers.ts'
import { jobsOf, switchOff } from './jobs.ts'
import { newIds } from './lists.ts'
import { payslips } from './payrolls.ts'
import { closeResume } from './resumes.ts'
import { holdsMoneyOf, tasks } from './tasks.ts'
import { balanceText, type Purse } from './wallets.ts'
import { frozenText } from './withdrawals.ts'

/**
 * These texts are what the client displays. The keys also define Status, so adding a status here
 * is enough to make it a valid one.
 */
const statusTexts = { none: '未申请', pending: '审核中', rejected: '未通过', withdrawn: '已撤销', completed: '已注销' }
type Status = keyof typeof statusTexts

interface Deletion {
  id: number
  owner: Account
  status: Status
  reason: string
  requested_at: number
  /** Lets the client query the status without a session. */
  receipt_token: string
}
/**
 * Holds at most one entry for each account, because askForDeletion reopens an earlier request
 * instead of adding another.
 */
export const deletions: Deletion[] = []
const newId = newIds()

const deletionOf = (owner: Account) => deletions.find((deletion) => deletion.owner === owner)

/**
 * Refuses only while a request is pending. After a rejection or withdrawal the same object is
 * reset, so its id and receipt_token stay valid for the client.
 */
export function askForDeletion(owner: Account): Deletion {
  let deletion = deletionOf(owner)
  if (deletion?.status === 'pending') throw new Refusal('申请已在审核中')
  if (!deletion) {
    deletion = { id: newId(), owner, status: 'none', reason: '', requested_at: 0, receipt_token: crypto.randomUUID() }
    deletions.push(deletion)
  }
  return Object.assign(deletion, { status: 'pending', reason: '', requested_at: seconds() })
}
/**
 * Withdrawal, refusal and completion all pass through here, so each works only from `pending`. An
 * account without a request fails the same check, as its status reads as undefined.
 */
function move(deletion: Deletion | undefined, status: Status, reason = ''): Deletion {
  if (deletion?.status !== 'pending') throw new Refusal('没有待处理的申请')
  return Object.assign(deletion, { status, reason })
}
export const withdrawDeletion = (owner: Account) => move(deletionOf(owner), 'withdrawn')
export const refuseDeletion = (deletion: Deletion, reason = '') => move(deletion, 'rejected', reason || '您还有未结算的工资')
export function completeDeletion(deletion: Deletion): void {
  const { owner } = deletion
  // The amounts are decimal text, and even "0.00" is a truthy string. Number turns it into 0, so
  // only a real amount makes the purse count as filled.
  const isEmpty = (purse: Purse) => ![balanceText(owner, purse), frozenText(owner, purse)].some(Number)
  if (!(['wallet', 'commission', 'agent'] as const).every(isEmpty)) throw new Refusal('该账号还有余额或未到账的提现')
  // The owner can be on either side of a payslip: the employee who is owed the wage, or the
  // company owner who owes it.
  const isUnpaid = payslips.some(
    ({ status, employment, batch }) =>
      isOneOf(status, PayslipStatus.sent, PayslipStatus.signed, PayslipStatus.disputed) &&
      [employment.resume.owner, batch.company.owner].includes(owner),
  )
  if (isUnpaid || tasks.some(holdsMoneyOf(owner))) throw new Refusal('该账号还有未结算的工资或零工任务')
  // Runs before anything is removed: if the request is no longer pending, this throws and the
  // account stays untouched.
  move(deletion, 'completed')
  removeAccount(owner)
  closeResume(owner)
  closeGigWorker(owner)
  const company = companies.find((one) => one.owner === owner)
  if (!company) return
  // Nobody is left to answer applicants.
  company.audit_status = AuditStatus.none
  jobsOf(company).forEach(switchOff)
}

/** The account's request; its status is `none` if there never was one. */
export function shownDeletion(owner: Account) {
  // Without a request the fallback object is empty, so id, reason and receipt_token are undefined
  // while status takes its default.
  const { id, status = 'none' as const, reason, requested_at, receipt_token } = deletionOf(owner) ?? {}
  return { id, user_id: owner.id, status, status_text: statusTexts[status], reason, requested_at, receipt_token }
}
