/** The operator page, for the decisions of the platform's staff and of external services. */
import { html } from 'hono/html'
import { Refusal } from './refusal.ts'
import { app } from './service.ts'

/**
 * A desk's name becomes part of the URL and the section's anchor, so it must be unique. Case ids
 * must be unique within their desk and stay the same between drawing the page and pressing a
 * button.
 */
interface Desk {
  name: string
  title: string
  /** Records that wait for a decision, or that staff can change. */
  cases: () => { id: string; text: string }[]
  /** The buttons, by name. Some use the text field of the case, such as for a reason. */
  decisions: Record<string, [label: string, decide: (id: string, text: string) => void, needsText?: 'text']>
}
/**
 * Filled while the desk modules load; the order in which they register is the order on the page.
 */
const desks: Desk[] = []
export const desk = (added: Desk) => void desks.push(added)

// Draws all desks on each request by calling cases() twice, for the counts in the navigation and
// for the sections. A desk without cases is left out of the navigation but keeps its section.
// Navigation titles are cut at the first （, so 城市代理商（说明栏：驳回原因） becomes 城市代理商. Each case is one
// form whose buttons carry their own target, so they all send the same text field.
app.get('/operator', (c) =>
  c.html(
    html`<!doctype html>
      <html lang="zh-CN">
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <title>平台工作台</title>
        <style>
          body {
            max-width: 720px;
            margin: 24px auto;
            padding: 0 16px;
            color: #22293a;
            font: 15px/1.6 system-ui;
            background: #f2f3f7;
          }
          section {
            margin-bottom: 16px;
            padding: 4px 16px 12px;
            border-radius: 10px;
            background: #fff;
          }
          h2 {
            font-size: 17px;
          }
          nav {
            display: flex;
            flex-wrap: wrap;
            gap: 4px 16px;
            margin-bottom: 16px;
          }
          form {
            display: flex;
            flex-wrap: wrap;
            gap: 8px;
            align-items: center;
            padding: 8px 0;
            border-top: 1px solid #e8ebf1;
          }
          form span {
            flex: 1 1 240px;
          }
          button {
            padding: 6px 14px;
            border: 0;
            border-radius: 14px;
            color: #fff;
            background: #2a79f2;
          }
        </style>
        <h1>平台工作台</h1>
        <nav>
          ${desks.map(({ name, title, cases }) => {
            const { length } = cases()
            return length ? html`<a href="#${name}">${title.split('（')[0]} ${length}</a>` : ''
          })}
        </nav>
        ${desks.map(({ name, title, cases, decisions }) => {
          const all = cases()
          const needsText = Object.values(decisions).some(([, , text]) => text)
          return html`<section id="${name}">
            <h2>${title}</h2>
            ${all.length ? '' : '暂无'}
            ${all.map(
              ({ id, text }) =>
                html`<form method="post">
                  <span>${text}</span>
                  ${needsText ? html`<input name="text" aria-label="说明" />` : ''}
                  ${Object.entries(decisions).map(
                    ([decision, [label]]) =>
                      html`<button formaction="/operator/${name}/${encodeURIComponent(id)}/${decision}">${label}</button>`,
                  )}
                </form>`,
            )}
          </section>`
        })}
      </html>`,
  ),
)

app.post('/operator/:desk/:id/:decision', async (c) => {
  const { desk, id, decision } = c.req.param()
  const { text } = await c.req.parseBody()
  // The empty object lets an unknown desk fall through to the 404 below instead of failing here,
  // as the empty list does for an unknown decision.
  const { cases, decisions } = desks.find(({ name }) => name === desk) ?? {}
  const [, decide] = decisions?.[decision] ?? []
  if (!cases || !decide) return c.notFound()
  // The case may have been decided on another page, or withdrawn.
  if (!cases().some((one) => one.id === id)) throw new Refusal('该事项已处理，请刷新')
  // A missing field or an uploaded file counts as empty text, and so does mere white space, so
  // decisions need only test for an empty string. The result isn't awaited: a decision has to
  // finish or throw before it returns.
  decide(id, typeof text === 'string' ? text.trim() : '')
  // The 303 makes the browser load the page with GET, so reloading it doesn't send the decision
  // again.
  return c.redirect(`/operator#${desk}`, 303)
})
