/** Identity verification of persons: by an external face check, or by photos that staff review. */
import type { AuthForm, Code } from '../../src/api/index.ts'
import { RealNameStatus } from '../../src/records/codes/accounts.ts'
import { Refusal } from '../refusal.ts'
import type { Account } from './accounts.ts'
import { seconds } from './clock.ts'
import { findOrAdd } from './lists.ts'
import { notify } from './notices.ts'
import { genderIn, isIdCard } from './numbers.ts'
import { resumeOf } from './resumes.ts'

/**
 * Keeps at most one identity record for an account, which realNameOf creates on first use.
 * beginRealName checks the submitted form and puts the record under review. endFaceCheck or
 * decideRealName then settles it, both through decide, which also copies ID card data into the
 * person's resume. A new attempt overwrites the same record, so code that holds a reference to it
 * sees the new state.
 */
interface RealName {
  owner: Account
  status: Code<typeof RealNameStatus>
  stage: '' | 'MANUAL' | 'INIT' | 'SUCCESS' | 'FAIL'
  refuse_reason: string
  form?: AuthForm
  time: number
  /** Id of the face check at the external service. */
  flow: string
}
export const realNames: RealName[] = []

export const realNameOf = (owner: Account): RealName =>
  findOrAdd(
    realNames,
    (one) => one.owner === owner,
    () => ({ owner, status: RealNameStatus.none, stage: '', refuse_reason: '', time: 0, flow: '' }),
  )

/**
 * The status has to be checked because the form is stored from submission on, and also stays on
 * refused records.
 */
export const verifiedName = (owner: Account): string | undefined =>
  realNames.find((one) => one.owner === owner && one.status === RealNameStatus.verified)?.form?.username

export function beginRealName(owner: Account, form: AuthForm, stage: 'INIT' | 'MANUAL'): RealName {
  if (!form.username || !isIdCard(form.idcard)) throw new Refusal('姓名或身份证号不正确')
  const flow = crypto.randomUUID()
  // Changes the listed record in place. A retry gets a new flow id and loses the earlier refusal
  // reason.
  return Object.assign(realNameOf(owner), {
    status: RealNameStatus.underReview,
    stage,
    form,
    flow,
    time: seconds(),
    refuse_reason: '',
  })
}

/** Stores the result. If passed, fills empty resume fields with the data of the ID card. */
function decide(check: RealName, hasPassed: boolean): void {
  check.status = hasPassed ? RealNameStatus.verified : RealNameStatus.refused
  if (!hasPassed || !check.form) return
  const { username, idcard } = check.form
  const { personal } = resumeOf(check.owner)
  personal.realname ||= username
  personal.gender ||= genderIn(idcard)
  // Characters 7 to 14 hold the birth date: 320803199605120021 gives 1996-05-12.
  personal.birthdate ||= [idcard.slice(6, 10), idcard.slice(10, 12), idcard.slice(12, 14)].join('-')
}

export function endFaceCheck(check: RealName, hasPassed: boolean): void {
  decide(check, hasPassed)
  check.stage = hasPassed ? 'SUCCESS' : 'FAIL'
}

export function decideRealName(owner: Account, hasPassed: boolean, reason = ''): void {
  // A pass discards any given reason; a refusal without one gets a default text, so the person
  // always reads a cause.
  const refuse_reason = hasPassed ? '' : reason || '照片不清晰'
  const check = realNameOf(owner)
  decide(check, hasPassed)
  check.refuse_reason = refuse_reason
  notify(owner, hasPassed ? '实名认证已通过' : '实名认证未通过', { content: refuse_reason })
}
