import { expect, test, type Page } from '@playwright/test'
import { chooseFiles, loseResponse, toast, answerDialog } from './page'
import { call, endSession, enterLogin, signInReady, signUpCertified } from './sign-in'

const on = (page: Page, route: string) => page.locator(`[data-route="pages/${route}"]`)
const tap = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).click()

/** Checks that the entries add up to the balance. Resolves to the balance and the frozen amount. */
async function audit(page: Page, user: { token: string }) {
  const { balance, frozen } = (await call(page, user, 'wallet/balance')).wallet
  const { data } = await call(page, user, 'wallet/logs', { page: 1, pagesize: 100 })
  const cents = (amount: string) => Math.round(Number(amount) * 100)
  let sum = 0
  for (const { amount, balance_after } of data.reverse()) expect((sum += cents(amount))).toBe(cents(balance_after))
  expect(sum).toBe(cents(balance))
  return [balance, frozen]
}
/** Makes a decision of the platform's staff on a user's newest case. */
async function decide(page: Page, who: string, decision: string) {
  const desks = await (await page.request.get('/operator')).text()
  const form = desks.split('<form').find((form) => form.includes(who))
  await page.request.post(new RegExp(`/operator/[^"]+/${decision}`).exec(form!)![0])
}

test('a company tops up its wallet by every method, pays, and withdraws to a new account', async ({ page }) => {
  test.setTimeout(120_000)
  const name = `淮安晨光${Date.now()}有限公司`
  const company = await signUpCertified(page, name)
  await page.goto('/#/pages/company/emp_wallet')
  const wallet = on(page, 'company/emp_wallet')
  await expect(wallet.getByText('暂无收支记录')).toBeVisible()

  await tap(page, '充值')
  const recharge = on(page, 'company/recharge')
  await tap(page, '确认充值 ¥0.00')
  await expect(toast(page)).toHaveText('请选择或输入充值金额')
  await tap(page, '¥5000')
  await page.getByPlaceholder('请输入金额').fill('0.5')
  await tap(page, '确认充值 ¥0.50')
  await expect(toast(page)).toHaveText('充值金额最低1元')
  await tap(page, '¥1000')
  await expect(page.getByPlaceholder('请输入金额')).toHaveValue('')
  await tap(page, '确认充值 ¥1000.00')
  await page.getByText('取消', { exact: true }).click()
  await expect(toast(page)).toHaveText('支付已取消')
  expect(await audit(page, company)).toEqual(['0.00', '0.00'])

  await page.getByRole('radio', { name: '支付宝' }).click()
  // A method that is selected while the order is being sent applies to the next order.
  await page.route('**/dedozoda.wallet/recharge', async (route) => {
    await page.getByRole('radio', { name: '微信支付' }).click()
    await route.continue()
  })
  await page.getByRole('button', { name: '确认充值 ¥1000.00' }).dblclick()
  await expect(page.getByText('模拟：未安装支付宝')).toBeVisible()
  // The payment succeeds, but its result is lost.
  await page.route('**/operator/paid', async (route) => void (await route.fetch(), await route.abort()), { times: 1 })
  await page.getByText('模拟：支付成功').click()
  await expect(toast(page)).toHaveText('充值成功')
  await expect(recharge).toHaveCount(0)
  await expect(wallet.getByText('¥1,000.00')).toBeVisible()

  await tap(page, '充值')
  await tap(page, '¥3000')
  await page.getByRole('radio', { name: '对公转账' }).click()
  await expect(recharge.getByText('开户账号')).toBeVisible()
  await tap(page, '确认充值 ¥3000.00')
  await expect(toast(page)).toHaveText('请上传转账凭证')
  await chooseFiles(page.getByRole('button', { name: '点击上传凭证' }))
  await page.getByRole('button', { name: '确认充值 ¥3000.00' }).dblclick()
  await expect(page.getByRole('alertdialog')).toContainText('转账凭证已提交，平台审核通过后将为您充值到账。')
  await answerDialog(page)
  await expect(recharge).toHaveCount(0)
  expect(await audit(page, company)).toEqual(['1000.00', '0.00'])
  await decide(page, `${name} 钱包充值 ¥3000.00`, 'confirm')
  expect(await audit(page, company)).toEqual(['4000.00', '0.00'])

  const day = { work_start_time: '08:00', work_end_time: '17:00', gender: 0, is_bargaining: 1, requirement: '装箱' }
  const place = {
    province_id: 1,
    city_id: 887,
    district_id: 8871,
    address: '翔宇大道18号',
    gps_lat: 33.6,
    gps_lng: 119,
    gps_range: 300,
  }
  const plan = {
    name: '礼盒装箱',
    category_ids: [1],
    plan_count: 2,
    price_mode: 2,
    total_budget: '400.00',
    per_person_budget: '200.00',
  }
  const { task_id } = await call(page, company, 'task/add', {
    ...day,
    ...place,
    ...plan,
    gps_address: '',
    gig_agreement_sign_id: 1,
  })
  await call(page, company, 'task_pay/create_order', { task_id, method: 'balance' })

  await tap(page, '提现')
  const withdraw = on(page, 'company/withdraw')
  await expect(withdraw.getByText('￥3600.00')).toBeVisible()
  await page.getByRole('radio', { name: /对公账号/ }).click()
  await tap(page, '确认提现')
  await expect(toast(page)).toHaveText('请输入提现金额')
  await tap(page, '全部')
  await expect(withdraw.getByText('￥3578.40')).toBeVisible()
  await tap(page, '确认提现')
  await expect(toast(page)).toHaveText('请选择对公账号')
  await tap(page, '新增/管理')
  await tap(page, '新增对公账号')
  await page.getByLabel('开户名').fill(name)
  await page.getByPlaceholder('请输入对公账号').fill('1110 123')
  await page.getByLabel('开户行').fill('中国银行淮安分行')
  await tap(page, '保存')
  await expect(toast(page)).toHaveText('请输入正确的对公账号')
  await page.getByPlaceholder('请输入对公账号').fill('1110 1234 5678')
  await page.getByRole('button', { name: '保存' }).dblclick()
  await expect(on(page, 'company/bank_card').locator('article')).toHaveCount(1)
  await page.goBack()
  await expect(withdraw.getByText('**** **** **** 5678', { exact: true })).toBeVisible()
  await page.getByPlaceholder('请输入提现金额').fill('1000')
  await page.getByRole('button', { name: '确认提现' }).dblclick()
  await expect(toast(page)).toHaveText('提现申请已提交')
  await expect(withdraw).toHaveCount(0)
  await expect(wallet.getByText('¥2,600.00')).toBeVisible()
  expect(await audit(page, company)).toEqual(['2600.00', '1000.00'])
  await decide(page, `${name} ¥1000.00`, 'approve')
  await decide(page, `${name} ¥1000.00`, 'pay')
  expect(await audit(page, company)).toEqual(['2600.00', '0.00'])

  await tap(page, '全部记录')
  const logs = on(page, 'company/wallet_logs')
  await expect(logs.locator('.figures')).toHaveText('充值/收入+¥4000.00支出/发放-¥1400.00')
  await logs.getByRole('tab', { name: '提现' }).click()
  await expect(logs.getByText('余额 ¥2600.00')).toHaveCount(1)
  await expect(logs.locator('.figures')).toHaveText('充值/收入+¥0.00支出/发放-¥1000.00')
  await logs.getByRole('button', { name: '上个月' }).click()
  await expect(logs.getByText('暂无交易记录')).toBeVisible()
})

test('a person manages their bank cards, and can’t withdraw to one that was removed meanwhile', async ({ page }) => {
  const person = await signInReady(page)
  const { pay_info } = await call(page, person, 'wallet/recharge', { amount: 500, third_id: 0, method_code: 'wechat_app' })
  await page.request.post('/operator/paid', { data: pay_info })

  await page.goto('/#/pages/user/bank_card')
  const cards = on(page, 'user/bank_card')
  await expect(cards.getByText('暂无绑定银行卡')).toBeVisible()
  for (const [card_no, bank] of [
    ['6217 0012 1002 4456 217', '中国建设银行'],
    ['6222021116001238804', '中国工商银行'],
  ] as const) {
    await tap(page, '添加银行卡')
    await page.getByLabel('持卡人姓名').fill('王小明')
    await page.getByLabel('银行卡号').fill(card_no)
    await page.getByLabel('开户行').fill(bank)
    await page.getByRole('button', { name: '确认添加' }).dblclick()
    await expect(cards.getByRole('heading', { name: bank })).toHaveCount(1)
  }
  const [first, second] = [cards.locator('article').first(), cards.locator('article').last()]
  let details = 0
  page.on('request', (request) => void (details += Number(request.url().endsWith('card_detail'))))
  await first.getByRole('button', { name: '查看' }).dblclick()
  await expect(first.getByText('6217 0012 1002 4456 217')).toBeVisible()
  expect(details).toBe(1)
  await first.getByRole('button', { name: '解绑' }).click()
  await expect(toast(page)).toHaveText('默认卡不能解绑，请先更换默认卡')
  await second.getByRole('button', { name: '设为默认' }).click()
  await expect(page.getByRole('alertdialog')).toContainText('确定将 中国工商银行(尾号8804) 设为默认薪资卡吗？')
  await answerDialog(page)
  await expect(second.getByText('默认', { exact: true })).toBeVisible()
  // The card is removed, but the response is lost.
  await page.route('**/dedozoda.bank_card/card_delete', async (route) => void (await route.fetch(), await route.abort()))
  await first.getByRole('button', { name: '解绑' }).click()
  await answerDialog(page)
  await expect(cards.locator('article')).toHaveCount(1)

  await page.route('**/dedozoda.wallet/withdraw_preview', (route) => route.abort(), { times: 2 })
  await page.goto('/#/pages/user/withdraw')
  await tap(page, '重新加载')
  await tap(page, /立即提现/)
  await page.getByRole('radio', { name: /银行卡/ }).click()
  await page.getByPlaceholder('请输入提现金额').fill('1,000')
  await tap(page, '确认提现')
  await expect(toast(page)).toHaveText('请输入提现金额')
  await page.getByPlaceholder('请输入提现金额').fill('200')
  await tap(page, '确认提现')
  await expect(toast(page)).toHaveText('请先阅读并确认提现须知')
  await page.getByRole('checkbox').click()

  await endSession(page, 'wallet/withdraw_apply')
  await tap(page, '确认提现')
  const cardsAgain = page.waitForResponse(async (reply) => /card_list/.test(reply.url()) && (await reply.json()).code === 1)
  await enterLogin(page, person.mobile)
  await cardsAgain
  await expect(page.getByPlaceholder('请输入提现金额')).toHaveValue('200')

  const [{ id: card_id }] = await call(page, person, 'bank_card/card_list')
  await call(page, person, 'bank_card/card_delete', { card_id })
  await tap(page, '确认提现')
  await expect(toast(page)).toHaveText('所选银行卡已解绑，请重新选择')
  await tap(page, '确认提现')
  await expect(toast(page)).toHaveText('请选择银行卡')
  expect(await audit(page, person)).toEqual(['500.00', '0.00'])

  await page.getByRole('radio', { name: /支付宝/ }).click()
  await page.getByPlaceholder('请输入支付宝账号').fill('ming@example.com')
  await tap(page, '确认提现')
  await expect(toast(page)).toHaveText('请输入支付宝实名姓名')
  await page.getByPlaceholder('请输入支付宝实名认证姓名').fill('王小明')
  // The withdrawal is filed, but the app can't find that out before the second tap.
  await loseResponse(page, 'wallet/withdraw_apply', 'wallet/logs')
  await tap(page, '确认提现')
  await expect(toast(page)).toHaveText('网络错误')
  await page.getByRole('button', { name: '确认提现' }).dblclick()
  await expect(toast(page)).toHaveText('提现申请已提交')
  await expect(on(page, 'user/withdraw')).toHaveCount(0)
  expect(await audit(page, person)).toEqual(['300.00', '200.00'])
})
