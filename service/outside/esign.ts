/** The e-signing service's pages: a face check, and the signing of a contract. */
import { html } from 'hono/html'
import { sign } from '../records/contracts.ts'
import { endFaceCheck, realNames } from '../records/real-names.ts'
import { app } from '../service.ts'

/**
 * Both pages share this shell. The `html` tag escapes plain strings such as `title` and `text` but
 * inserts the result of another `html` template as it is, so `buttons` has to be built with `html`
 * too, or its tags would show up as text.
 */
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

// One click handler serves the whole document, and a click beside the buttons finds no
// `data-stage` and ends there. The POST goes to the page's own address, which carries `flow`
// along, and is awaited before the parent window is told, so the result is in when the parent
// reacts.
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
  // A check may have no `flow`; without the first test, a request that lacks the parameter would
  // match it, undefined being equal to undefined.
  const check = realNames.find(({ flow }) => flow && flow === c.req.query('flow'))
  if (!check) return c.notFound()
  const { stage } = await c.req.parseBody()
  // Whatever is not exactly `SUCCESS`, a missing stage included, ends the check as failed.
  endFaceCheck(check, stage === 'SUCCESS')
  return c.body(null, 204)
})

// An empty `data-side` means refusal and an absent one a click beside the buttons, hence the
// comparison with undefined. A refusal posts nothing and only sends `approvaldone` to the parent.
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
  sign(c.req.query('contract') ?? '', side === 'company' ? 'company' : 'employee')
  return c.body(null, 204)
})
