/** The e-signing service's pages: a face check, and the signing of a contract. */
import { html, raw } from 'hono/html'
import { contractText } from '../records/contract-text.ts'
import { beginSigning, hasSigned, sign, type Contract, type Side } from '../records/contracts.ts'
import { endFaceCheck, realNames } from '../records/real-names.ts'
import { Refusal } from '../refusal.ts'
import { app } from '../service.ts'

/**
 * Wrapped in raw() because the html helper would otherwise escape the markup and show it as text.
 */
const face = raw(`<svg viewBox="0 0 200 200" fill="none">
  <circle cx="100" cy="100" r="96" fill="#eaf2ff"/>
  <path d="M100 46c-25 0-36 18-36 42 0 30 16 50 36 50s36-20 36-50c0-24-11-42-36-42zM40 178c8-24 30-34 60-34s52 10 60 34" stroke="#8fb4f2" stroke-width="5"/>
  <circle cx="100" cy="100" r="94" stroke="#1d68e0" stroke-width="4" stroke-dasharray="60 88" stroke-linecap="round"/>
</svg>`)
const paper = raw(`<svg viewBox="0 0 200 200" fill="none">
  <rect x="30" y="6" width="140" height="188" rx="8" fill="#fff" stroke="#d5dae4" stroke-width="2"/>
  <path d="M76 32h48M48 56h104M48 72h104M48 88h104M48 104h70M48 150h34" stroke="#c3cbda" stroke-width="5" stroke-linecap="round"/>
  <path d="M50 142c8-16 12 12 20-2s8 10 14 0" stroke="#22293a" stroke-width="3" stroke-linecap="round"/>
  <circle cx="136" cy="146" r="20" stroke="#d93a25" stroke-width="4"/><path d="M136 136l3 7h7l-6 5 2 7-6-4-6 4 2-7-6-5h7z" fill="#d93a25"/>
</svg>`)

/**
 * Lays out every page of the service in the order picture, title, text, buttons. The signing
 * script finds the text as the paragraph right after the h1 in order to show an error there, so
 * these two must stay adjacent. The first button after the text gets the highlighted style. The
 * picture slot also takes the contract's article.
 */
const renderPage = (title: string, text: string, picture: unknown, buttons: unknown) =>
  html`<!doctype html>
    <html lang="zh-CN">
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width, initial-scale=1" />
      <title>${title}</title>
      <style>
        body {
          box-sizing: border-box;
          max-width: 480px;
          min-height: 100vh;
          margin: 0 auto;
          padding: 32px 24px;
          color: #22293a;
          font:
            14px/1.5 'Noto Sans CJK SC',
            system-ui,
            sans-serif;
          text-align: center;
        }
        svg {
          display: block;
          width: 200px;
          margin: 0 auto 24px;
        }
        h1 {
          margin: 0 0 4px;
          font-size: 20px;
        }
        p {
          margin: 0 0 24px;
          color: #525b6e;
        }
        article {
          max-height: 50vh;
          margin-bottom: 24px;
          padding: 12px 16px;
          border: 1px solid #d5dae4;
          border-radius: 8px;
          overflow: auto;
          text-align: left;
        }
        article p {
          min-height: 1em;
          margin: 0 0 6px;
        }
        button {
          width: 100%;
          min-height: 44px;
          margin-top: 12px;
          border: 1px solid #d5dae4;
          border-radius: 22px;
          background: #fff;
          color: inherit;
          font: inherit;
          font-size: 16px;
        }
        p + button,
        article + button {
          border-color: transparent;
          background: #1d68e0;
          color: #fff;
          font-weight: 600;
        }
      </style>
      ${picture}
      <h1>${title}</h1>
      <p>${text}</p>
      ${buttons}
    </html>`

/** Script that reports to the app around the page. In a window of its own, it asks the person to go back to the app. */
const reportScript = raw(`const report = (message) =>
  parent === window ? document.body.replaceChildren('操作已完成，请回到原来的页面。') : parent.postMessage(message, '*')`)

// Offers both outcomes as buttons and posts the chosen one to the page's own address, which keeps
// the flow in the query. The app is told only after the reply has come, so it can read the new
// state at once.
app.get('/esign/face', (c) =>
  c.html(
    renderPage(
      '人脸识别',
      '请将面部置于框内（演示页面）',
      face,
      html`<button data-stage="SUCCESS">识别通过</button><button data-stage="FAIL">识别未通过</button>
        <script>
          ${reportScript}
          document.onclick = async ({ target }) => {
            if (!target.dataset.stage) return
            await fetch(location.href, { method: 'POST', body: new URLSearchParams({ stage: target.dataset.stage }) })
            report({ type: 'esign_real_auth_done' })
          }
        </script>`,
    ),
  ),
)
app.post('/esign/face', async (c) => {
  // A check without a flow must not match: if the query lacked one too, both would be undefined
  // and thus equal.
  const check = realNames.find(({ flow }) => flow && flow === c.req.query('flow'))
  if (!check) return c.notFound()
  const { stage } = await c.req.parseBody()
  // Only SUCCESS passes; a missing or unknown stage ends the check as failed.
  endFaceCheck(check, stage === 'SUCCESS')
  return c.body(null, 204)
})

/** The content of a contract that a signature covers. */
const contentOf = ({ template, company_vars, employee_vars, start_date, end_date }: Contract) =>
  JSON.stringify([template?.id, company_vars, employee_vars, start_date, end_date])
/** The contract and side of each signing address, by its `key`, and the content that its page shows. */
const signings = new Map<string, { contract: Contract; side: Side; content: string }>()
/** Creates an address at which a side can sign the contract, and read it afterwards. */
export function signingPage(contract: Contract, side: Side): string {
  // A side that has signed still gets an address, but only to read the contract, so signing isn't
  // begun again.
  if (!hasSigned(contract, side)) beginSigning(contract, side)
  // Each call makes a new key and leaves earlier ones in place, so several addresses can be open
  // for the same contract and side.
  const key = crypto.randomUUID()
  signings.set(key, { contract, side, content: contentOf(contract) })
  return `/esign/sign?key=${key}`
}

app.get('/esign/sign', (c) => {
  const signing = signings.get(c.req.query('key') ?? '')
  // Reached with an unknown key and also after signing, which removes the key. To read the
  // contract again, the app needs a new address from signingPage().
  if (!signing) return c.html(renderPage('电子合同签署', '签署链接已失效，请返回后重试（演示页面）', paper, ''))
  const { contract, side } = signing
  // Records what the reader is about to see. If the contract changes from A to B while A is on
  // screen, signing is refused; opening the page again stores B, and signing works.
  signing.content = contentOf(contract)
  // Some pages of the real service refuse to be shown in a frame. This title stands for them.
  if (contract.title.includes('补充协议')) c.header('X-Frame-Options', 'DENY')
  // The first line of the contract text serves as the page's title, the others become paragraphs.
  const [title, ...lines] = contractText(contract)
  const article = html`<article>${lines.map(({ text }) => html`<p>${text}</p>`)}</article>`
  // Leaves out the buttons, so a contract that this side has signed can only be read.
  if (hasSigned(contract, side)) return c.html(renderPage(title!.text, '您已签署该合同（演示页面）', article, ''))
  // The stage of a click has three cases. Undefined means it missed the buttons and is ignored,
  // the empty one declines without a request and reports approvaldone, and sign posts to the same
  // address. A failed post shows the server's reason in place of the text and reports nothing,
  // while the pressed button stays disabled.
  return c.html(
    renderPage(
      title!.text,
      '请阅读合同后签署（演示页面）',
      article,
      html`<button data-stage="sign">${side === 'company' ? '企业盖章' : '员工签字'}</button>
        <button data-stage="">拒绝签署</button>
        <script>
          ${reportScript}
          document.onclick = async ({ target }) => {
            const { stage } = target.dataset
            if (stage === undefined) return
            target.disabled = true
            const reply = stage && (await fetch(location.href, { method: 'POST' }))
            if (reply && !reply.ok) document.querySelector('h1 + p').textContent = await reply.text()
            else report([{ type: 'loaded' }, { type: reply ? 'esign_sign_done' : 'approvaldone' }])
          }
        </script>`,
    ),
  )
})
app.post('/esign/sign', (c) => {
  const signing = signings.get(c.req.query('key') ?? '')
  // A second post with the same key ends here, because the first one removed the entry.
  if (!signing) return c.notFound()
  // Compares the content last shown at this address with the present one, so nobody signs terms
  // that changed after the page was drawn. The text of the Refusal is what the page's script
  // displays.
  if (signing.content !== contentOf(signing.contract)) throw new Refusal('合同内容已变更，请返回后重新打开并阅读')
  sign(signing.contract, signing.side)
  // Follows sign(), so that the address remains usable if signing throws.
  signings.delete(c.req.query('key') ?? '')
  return c.body(null, 204)
})
