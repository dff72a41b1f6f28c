/*
 * Follows two ways of earning by invitation, each with two browser contexts: one for the person
 * who invites, the other for the one invited. The invitation is an address held in the `text`
 * parameter of a QR image's address; the second context opens it before registering, and the
 * income is then checked in the first. Posts to /operator stand for the staff's decisions and for
 * events such as employment, and have to come before the screens that show their results.
 */
import { expect, test } from '@playwright/test'
import { storageOf } from '../scripts/screens.mjs'
import { comeBack, reopen, screen, toast } from './page'
import { call, createCompany, enterLogin, newNumber, signInReady } from './sign-in'

const sure = { name: '确定' }

test('a city agent is approved, invites a company by QR code, earns a commission and withdraws it', async ({
  page,
  browser,
  baseURL,
}) => {
  // A guest is asked to sign in before anything is checked.
  await page.goto('/#/pages/user/agent_apply')
  await page.getByRole('button', { name: '提交申请' }).click()
  await page.getByRole('button', { name: '稍后登录' }).click()

  const agent = await signInReady(page, '王小明')
  // The phone number makes the name unique, so the application can be found on the operator's page
  // among others.
  const name = `小明人力${agent.mobile}`
  await reopen(page, '/pages/agent/login')
  await expect(page.getByText('暂无代理商权限')).toBeVisible()
  await page.getByRole('button', { name: '申请成为代理商' }).click()
  await page.getByRole('button', { name: '提交申请' }).click()
  await expect(toast(page)).toHaveText('请输入代理商名称')
  await page.getByLabel('代理商名称').fill(name)
  await page.getByLabel('联系人姓名').fill('王小明')
  await page.getByLabel('联系电话').fill('13800000000')
  await page.getByRole('button', { name: '意向代理城市' }).click()
  await page.getByRole('checkbox', { name: '淮安' }).click()
  await page.getByRole('button', sure).click()
  await page.getByRole('button', { name: '提交申请' }).dblclick()
  await expect(page.getByText('您的代理商申请正在审核中，请耐心等待')).toBeVisible()

  const operator = await (await page.request.get('/operator')).text()
  // Cuts the HTML at the agent's name, so that the first approval address after it belongs to this
  // application. If the name is missing, `indexOf` gives -1, just the last character is searched,
  // and the destructuring throws.
  const [, id] = /agents\/(\d+)\/approve/.exec(operator.slice(operator.indexOf(name)))!
  await page.request.post(`/operator/agents/${id}/approve`)
  await page.reload()
  await page.getByRole('button', { name: /立即邀请/ }).click()
  await page.getByRole('button', { name: '查看小程序码' }).waitFor()
  const { qrcode } = await call(page, agent, 'agent/invite_qrcode')

  // A company opens the address in the QR code and registers.
  const storageState = storageOf(baseURL!) as never
  // A context of its own keeps the company's session apart from the agent's, so both stay signed
  // in.
  const office = await (await browser.newContext({ baseURL, storageState })).newPage()
  await office.goto(new URL(qrcode).searchParams.get('text')!)
  const mobile = newNumber()
  await office.getByPlaceholder('输入手机号').fill(mobile)
  await office.getByRole('button', { name: '验证码' }).click()
  await office.getByText('重新发送').waitFor()
  await office.getByPlaceholder('输入验证码').fill('1234')
  await office.getByPlaceholder('输入密码').fill('abcdef')
  await office.getByText('我已阅读并同意').click()
  // The wait starts before the click. The response has the token with which the later calls act as
  // this company.
  const signedUp = office.waitForResponse(/user\/register/)
  await office.getByRole('button', { name: '注册', exact: true }).click()
  const company = (await (await signedUp).json()).data.userinfo
  await page.request.post(`/operator/companies/${mobile}/certify`, { form: { text: '淮安新客户有限公司' } })
  // The agent earns a tenth of what the company pays for packages.
  await page.request.post(`/operator/companies/${mobile}/fund`, { form: { text: '12000' } })
  const { data: packages } = (
    await (await page.request.get('/api/dedozoda.package/lists', { headers: { token: company.token } })).json()
  ).data
  // Two purchases have to bring the 100 withdrawn below. At a tenth each, that takes a price of at
  // least 500, while the 12000 has to cover both, so it may be 6000 at most.
  const dearest = packages.reduce((a: { price: string }, b: { price: string }) => (Number(a.price) > Number(b.price) ? a : b))
  const way = { pay_type: 1, method_code: 'balance' } as const
  const buy = async () => {
    const order = await call(page, company, 'package/order', { package_id: dearest.id, remarks: '', ...way })
    await call(page, company, 'pay/pay', { order_id: order.id, platform: 'app', ...way })
  }
  await buy()

  await page.goto('/#/pages/agent/login')
  // The commission for the package just bought doesn't count towards this figure.
  await expect(page.getByText('人头费 ¥0.00')).toBeVisible()
  await page.getByRole('button', { name: /归属企业/ }).click()
  await expect(page.getByText('共 1 家企业')).toBeVisible()
  await expect(page.getByRole('button', { name: /淮安新客户有限公司 已审核/ })).toBeVisible()
  await page.goBack()
  const payee = `${agent.mobile}@example.com`
  await page.getByRole('button', { name: '我要提现' }).click()
  const balance = screen(page, 'pages/agent/withdraw').locator('.total')
  // Comparing with the earlier text avoids fixing an amount that depends on the sample packages'
  // prices.
  const before = await balance.innerText()
  // Income that arrived while the app was in the background can be withdrawn.
  await buy()
  await comeBack(page)
  await expect(balance).not.toHaveText(before)
  await page.getByPlaceholder('请输入提现金额').fill('100')
  await page.getByLabel('支付宝账号').fill(payee)
  await page.getByRole('button', { name: '确认提现' }).dblclick()
  await expect(toast(page)).toHaveText('提现申请已提交')
  const desk = await (await page.request.get('/operator')).text()
  // Found in the same way as the application, this time by the payee, which is unique because it
  // contains the agent's number.
  const [, filed] = /withdrawals\/(\d+)\/approve/.exec(desk.slice(desk.indexOf(payee)))!
  await page.request.post(`/operator/withdrawals/${filed}/approve`)
  // Paying is a step of its own after the approval, and its text is the transfer number that the
  // agent's records show.
  await page.request.post(`/operator/withdrawals/${filed}/pay`, { form: { text: 'T20261223' } })
  await page.getByRole('button', { name: '提现记录' }).click()
  await expect(page.getByText('转账流水：T20261223')).toBeVisible()
})

test('a friend who registers through a person’s poster joins their team, and earns them a commission', async ({
  page,
  browser,
  baseURL,
}) => {
  await signInReady(page)
  await page.goto('/#/pages/company/my_team')
  const poster = page.waitForResponse(/user\/poster_info/)
  await page.getByRole('button', { name: '立即邀请' }).click()
  // `img2` is the address of the QR image on the poster, not the invitation itself.
  const { img2 } = (await (await poster).json()).data

  const friend = await (await browser.newContext({ baseURL, storageState: storageOf(baseURL!) as never })).newPage()
  // The app is already open when the invitation's address is entered.
  await friend.goto('/')
  await friend.goto(new URL(img2).searchParams.get('text')!)
  // The invitation has to be remembered on the way from its own screen through the tabs to the
  // login, or the friend would register without a team.
  await friend.getByRole('tab', { name: '我的' }).click()
  await friend.getByRole('button', { name: '我要找工作' }).click()
  const mobile = newNumber()
  await enterLogin(friend, mobile)
  await expect(friend.getByRole('button', { name: '切换身份' })).toBeVisible()
  const company = await createCompany(page, '淮安用工有限公司')
  await page.request.post(`/operator/people/${mobile}/prepare`, { form: { text: '李小红' } })
  // The form's text names the person to employ by phone number. Employment is what brings the
  // commission, listed below as 首次入职奖励.
  await page.request.post(`/operator/companies/${company.mobile}/employ`, { form: { text: mobile } })

  // Opens the team's screen afresh, since the friend registered and was employed after it had
  // loaded.
  await reopen(page, '/pages/company/my_team')
  await expect(page.getByText('1个直推人数')).toBeVisible()
  await expect(page.getByText('¥36.50')).toBeVisible()
  // The friend was invited directly, so the list of indirect members stays empty.
  await page.getByRole('tab', { name: '间推' }).click()
  await expect(page.getByText('抱歉，暂无相关信息')).toBeVisible()
  await page.goto('/#/pages/company/my_commission')
  await expect(page.getByText('-首次入职奖励')).toBeVisible()
  await page.getByRole('button', { name: '佣金说明' }).click()
  await expect(page.getByText('佣金由平台每月核对后发放')).toBeVisible()
})
