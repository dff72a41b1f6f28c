/** Persons prove who they are: by the face check of an outside service, or with photos that people look at. */
import { html } from 'hono/html'
import type { AuthForm, AuthInfo } from '../src/api/index.ts'
import { accountOf, findAccount, type Account } from './accounts.ts'
import { notify } from './chat.ts'
import { desk } from './operator.ts'
import { answer, app, Refusal, type Written } from './service.ts'

/**
 * The values of `account.verified`, which holds the outcome; the `stage` of a check tells which
 * way it was made and how far a face check has come.
 */
const [VERIFIED, PENDING, REFUSED] = [1, 2, 3]

/**
 * `flow` links a face check to the page on which it is done; the seeded check has none.
 */
interface Check {
  form: AuthForm
  stage: '' | 'MANUAL' | 'INIT' | 'SUCCESS' | 'FAIL'
  time: string
  flow?: string
}
/**
 * Keyed by the account object itself, so each account has one check and a new attempt replaces the
 * one before.
 */
const checks = new Map<Account, Check>()
/**
 * The Swedish locale writes dates as `2026-11-02 10:20:33`; the first 16 characters drop the
 * seconds. The time is in the server's own zone.
 */
const now = () => new Date().toLocaleString('sv-SE').slice(0, 16)

/**
 * The `!` relies on this account being there when the module loads. Only the check is stored here;
 * `account.verified` is not touched.
 */
const seeded = findAccount('13800000001', 1)!
checks.set(seeded, {
  form: {
    username: '陈晓雨',
    mobile: seeded.user.mobile,
    idcard: '320801199901011238',
    address: '淮安市清江浦区',
    hukou_address: '',
    id_card_front: '',
    id_card_back: '',
  },
  stage: 'SUCCESS',
  time: '2026-11-02 10:20',
})

// An account without a check gets its status alone, with neither stage nor info. The status goes
// out as a string here, but as the plain value in `face_auth_status`.
answer('dedozoda.task/get_auth_info', (_, caller): Written<AuthInfo> => {
  const account = accountOf(caller)
  const check = checks.get(account)
  if (!check) return { status: String(account.verified) }
  // Three fields are renamed for the answer. `photos` is all the rest of the form, so it carries
  // `address` and `hukou_address` along with the two pictures.
  const { username: realname, idcard: id_card, mobile: phone, ...photos } = check.form
  const info = { realname, id_card, phone, ...photos, auth_time: check.time, refuse_reason: account.refuse_reason }
  return { status: String(account.verified), auth_status: check.stage, info }
})

/**
 * Both ways of proving start here. The form is tested before anything is written, so a refused one
 * leaves the earlier check and status as they were. The number needs 17 digits and then a digit or
 * an X; its check digit is not calculated.
 */
function begin(account: Account, form: AuthForm, stage: Check['stage']): Check {
  if (!form.username || !/^\d{17}[\dXx]$/.test(form.idcard)) throw new Refusal('姓名或身份证号不正确')
  const check = { form, stage, time: now(), flow: crypto.randomUUID() }
  // Replacing the check also drops its `flow`, so a face page still open from an earlier attempt
  // can no longer end anything.
  checks.set(account, check)
  // Even an account that was verified goes back to pending, and the reason of an earlier refusal
  // is cleared.
  Object.assign(account, { verified: PENDING, refuse_reason: '' })
  return check
}

// The app opens `auth_url`, and the page there posts its result back with the same `flow`, by
// which the account is found again.
answer('dedozoda.task/start_face_auth', (form, caller) => {
  const { flow } = begin(accountOf(caller), form, 'INIT')
  return { auth_url: `${caller.origin}/esign/face?flow=${flow}`, flow_id: flow }
})
answer('dedozoda.task/face_auth_status', (_, caller) => {
  const account = accountOf(caller)
  return { auth_status: checks.get(account)?.stage ?? '', status: account.verified }
})
// The photos are tested before `begin`, which would otherwise already have replaced the check and
// set the account to pending.
answer('dedozoda.task/submit_manual_auth', (form, caller) => {
  if (!form.id_card_front || !form.id_card_back) throw new Refusal('请上传身份证正反面照片')
  begin(accountOf(caller), form, 'MANUAL')
})

const outside = (title: string, text: string, buttons: unknown) =>
  html`<!doctype html>
    <html lang="zh-CN">
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width, initial-scale=1" />
      <title>${title}</title>
      <style>
        body {
          margin: 0;
          padding: 56px 24px;
          font: 16px/1.6 system-ui;
          text-align: center;
        }
        button {
          display: block;
          width: 100%;
          height: 48px;
          margin-top: 16px;
          border: 1px solid #d4dbe6;
          border-radius: 24px;
          background: #fff;
          font-size: 16px;
        }
      </style>
      <h1>${title}</h1>
      <p>${text}</p>
      ${buttons}
    </html>`

// The result is posted before the parent window hears of it, so that a question for
// `face_auth_status` on that message finds the new stage.
app.get('/esign/face', (c) =>
  c.html(
    outside(
      '人脸识别',
      '请将面部置于框内（演示页面）',
      html`<button data-stage="SUCCESS">识别通过</button><button data-stage="FAIL">识别未通过</button>
        <script>
          document.onclick = async ({ target }) => {
            if (!target.dataset.stage) return
            await fetch(location.href, { method: 'POST', body: new URLSearchParams({ stage: target.dataset.stage }) })
            parent.postMessage({ type: 'esign_real_auth_done' }, '*')
          }
        </script>`,
    ),
  ),
)
app.post('/esign/face', async (c) => {
  const [account, check] = [...checks].find(([, { flow }]) => flow === c.req.query('flow')) ?? []
  if (!account || !check) return c.notFound()
  const { stage } = await c.req.parseBody()
  const isPassed = stage === 'SUCCESS'
  // The result is kept twice because `face_auth_status` reports both: the stage of the check and
  // the state of the account.
  check.stage = isPassed ? 'SUCCESS' : 'FAIL'
  account.verified = isPassed ? VERIFIED : REFUSED
  return c.body(null, 204)
})

/**
 * Takes the outcome first and gives back the function that the desk calls with a case. A refusal
 * without a reason gets a default one; an approval clears the reason. The stage stays `MANUAL`.
 */
const decide = (verified: number) => (mobile: string, reason: string) => {
  const account = findAccount(mobile, 1)!
  Object.assign(account, { verified, refuse_reason: verified === REFUSED ? reason || '照片不清晰' : '' })
  notify(account, 'personal', verified === VERIFIED ? '实名认证已通过' : '实名认证未通过')
}
desk({
  name: 'real-names',
  title: '实名认证人工审核',
  // The list is worked out at each call. A decided case drops out because `verified` is no longer
  // pending. The id is the mobile number, by which `decide` finds the account.
  cases: () =>
    [...checks]
      .filter(([{ verified }, { stage }]) => verified === PENDING && stage === 'MANUAL')
      .map(([{ user }, { form }]) => ({ id: user.mobile, text: `${form.username} ${user.mobile}` })),
  decisions: { approve: ['通过', decide(VERIFIED)], refuse: ['驳回', decide(REFUSED), 'text'] },
})

/** How far the signatures of a contract have come, and what was told of it last. */
const signatures = new Map<string, { employee?: boolean; company?: boolean; told?: number }>()
/**
 * `Map.set` returns the map, so the chained `get` gives the object just stored. Callers may change
 * it in place.
 */
const signatureOf = (contract: string) => signatures.get(contract) ?? signatures.set(contract, {}).get(contract)!
/**
 * 0 means nobody has signed, 1 the employee, 2 the company, 3 both. The old `told` is read before
 * it is overwritten: after the employee signs, the next question finds 1 against 0 and reports a
 * change, and the one after it finds 1 against 1 and reports none.
 */
const signState = ({ contract_id }: { contract_id: string }) => {
  const signature = signatureOf(contract_id)
  const { employee, company, told = 0 } = signature
  const status = employee && company ? 3 : company ? 2 : employee ? 1 : 0
  signature.told = status
  return { status_changed: status !== told, contract: { status: String(status) } }
}
answer('dedozoda.contract/esign_callback', signState)
answer('dedozoda.contract/company_sync_status', signState)

// Refusing sends no POST, so the signatures stay as they are and only the parent window learns of
// it.
app.get('/esign/sign', (c) =>
  c.html(
    outside(
      '电子合同签署',
      '请阅读合同后签署（演示页面）',
      html`<button data-side="employee">员工签字</button><button data-side="company">企业盖章</button>
        <button data-side="">拒绝签署</button>
        <script>
          document.onclick = async ({ target }) => {
            const { side } = target.dataset
            if (side === undefined) return
            if (side) await fetch(location.href, { method: 'POST', body: new URLSearchParams({ side }) })
            parent.postMessage([{ type: 'loaded' }, { type: side ? 'esign_sign_done' : 'approvaldone' }], '*')
          }
        </script>`,
    ),
  ),
)
app.post('/esign/sign', async (c) => {
  const { side } = await c.req.parseBody()
  Object.assign(signatureOf(c.req.query('contract') ?? ''), { [String(side)]: true })
  return c.body(null, 204)
})
