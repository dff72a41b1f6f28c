/*
 * Takes company accounts through buying packages, paying for them in several ways and getting
 * invoices, mixing taps in the app with direct calls to the service and posts to /operator that
 * play the platform's staff. Each test signs up its own company, so balances, order counts and
 * positions in lists are predictable. Steps build on what earlier ones left behind: an order has
 * to be paid before it is invoiced, and wallets get exact sums so that a double charge would show.
 */
import { expect, test, type Page } from '@playwright/test'
import { sampleIds } from '../scripts/screens.mjs'
import { chooseFiles, loseResponse, toast, screen } from './page'
import { call, endSession, enterCompanyLogin, fund, signUpCertified } from './sign-in'

/**
 * `name` matches part of the span's text, and the number is the `b` element inside that span.
 */
const figure = (page: Page, name: string) =>
  screen(page, 'pages/company/taocan').locator('.rights span', { hasText: name }).locator('b')

test('a company buys two packages, pays for them in different ways, and gets one invoice for both', async ({ page }) => {
  const company = await signUpCertified(page, '淮安开票有限公司')
  await fund(page, company, '500')
  await page.goto('/#/pages/company/taocan')
  await expect(figure(page, '发布职位')).toHaveText('10')

  // A double tap makes only one purchase.
  await page.getByRole('button', { name: /基础招聘包/ }).click()
  await page.getByRole('radio', { name: /余额支付.*500\.00/ }).click()
  // The first order request meets an ended session, so the app leads to the login. After signing
  // in with the same number, the user finds the payment still open and confirms it again.
  await endSession(page, 'package/order')
  await page.getByRole('button', { name: '确认支付' }).click()
  await page.getByText('企业登录').click()
  await enterCompanyLogin(page, company.mobile)
  await page.getByRole('button', { name: '确认支付' }).dblclick()
  await expect(toast(page)).toHaveText('余额支付成功')
  // The package adds 5 to the 10 from before; two purchases would give 20.
  await expect(figure(page, '发布职位')).toHaveText('15')
  await page.getByRole('tab', { name: '购买记录' }).click()
  // The count also covers the attempt that the login interrupted: it must not have left an order
  // of its own.
  await expect(screen(page, 'pages/company/taocan').locator('article:visible')).toHaveCount(1)

  await page.getByRole('tab', { name: '套餐列表' }).click()
  await page.getByRole('button', { name: /体验包/ }).click()
  // The first package took 298 of the 500, which leaves 202.00. A second charge by the double tap
  // would show here as a lower balance.
  await page.getByRole('radio', { name: /余额支付.*202\.00/ }).click()
  await page.getByRole('radio', { name: '线下对公转账' }).click()
  await page.getByRole('button', { name: '确认支付' }).click()
  // A new order by bank transfer isn't accepted without a voucher. The sheet stays open, so the
  // upload and the next confirmation happen in the same place.
  await expect(toast(page)).toHaveText('请上传转账凭证')
  await chooseFiles(page.getByRole('button', { name: '点击上传' }))
  await page.getByRole('button', { name: '确认支付' }).click()
  await page.getByRole('alertdialog').getByRole('button').click()
  const detail = screen(page, 'pages/company/order_detail')
  await expect(detail.getByText('审核中')).toBeVisible()
  await detail.getByRole('button', { name: '立即支付' }).click()
  // While a voucher is under review, the method can be changed only after this warning. Cancelling
  // keeps the transfer, which the staff confirm below.
  await expect(page.getByRole('alertdialog')).toContainText('您已上传凭证，等待平台审核，确定更换支付')
  await page.getByRole('alertdialog').getByRole('button', { name: '取消' }).click()

  await page.goto('/#/pages/company/order_manage')
  const orders = screen(page, 'pages/company/order_manage').locator('article')
  // The array demands exactly three entries in this order, newest first; the wallet's funding is
  // listed as an order, too. The `s` flag lets `.` run across line breaks.
  await expect(orders).toHaveText([/审核中.*体验包/s, /已支付.*基础招聘包.*未申请/s, /审核通过.*钱包充值.*500/s])
  await orders.first().click()
  // The staff's route needs the order's id, which the test takes from the address of the detail
  // screen.
  const id = /order_id=(\d+)/.exec(page.url())![1]
  await page.request.post(`/operator/transfers/${id}/confirm`)
  await page.goBack()
  // The approval came while the detail screen was open, so the list has to show a newer status
  // than before.
  await expect(orders.first()).toContainText('审核通过')

  await page.goto('/#/pages/user/invoice_records')
  await page.getByRole('button', { name: '申请开票' }).click()
  await page.getByRole('button', { name: '去新增开票信息' }).click()
  await page.getByLabel('发票抬头').fill('淮安开票有限公司')
  await page.getByRole('button', { name: '保存' }).click()
  // The name alone isn't enough: a company's title needs a tax number as well.
  await expect(toast(page)).toHaveText('企业抬头请填写税号')
  await page.getByLabel('纳税人识别号').fill('91320800MA1YC0887X')
  await page.getByRole('button', { name: '保存' }).dblclick()
  // Two titles saved by the double tap would make this locator ambiguous, and the check would
  // fail.
  await expect(page.getByRole('radio', { name: '淮安开票有限公司' })).toBeChecked()
  await page.getByRole('button', { name: '下一步' }).click()
  for (const name of ['体验包', '基础招聘包']) await page.getByRole('checkbox', { name }).click()
  await expect(page.getByText('已选 2 笔')).toBeVisible()
  // This refusal replaces the first submission only, which never reaches the service. Both orders
  // are therefore still free when the form is sent again.
  await page.route('**/dedozoda.invoice/apply_batch_submit', (route) => route.fulfill({ json: { code: 0, msg: '税号有误' } }), {
    times: 1,
  })
  await page.getByRole('button', { name: '确认申请' }).click()
  await expect(toast(page)).toHaveText('税号有误')
  // 298 and 99 for the two packages. The refusal must leave the form and its selection as they
  // were.
  await expect(page.getByText('￥397.00')).toBeVisible()
  await page.getByRole('button', { name: '确认申请' }).dblclick()
  const invoice = screen(page, 'pages/user/invoice_detail')
  await expect(invoice.getByText('审核中')).toBeVisible()
  await expect(invoice.getByRole('button', { name: '下载发票' })).toBeHidden()

  await page.request.post(`/operator/invoices/${/id=(\d+)/.exec(page.url())![1]}/issue`)
  await page.reload()
  await expect(invoice.getByText('已开票')).toBeVisible()
  // Both waits start before the click, or the response and the popup could come unnoticed.
  const file = page.waitForResponse(/\/storage\/files\/.*\.pdf/)
  const viewer = page.waitForEvent('popup')
  await invoice.getByRole('button', { name: '下载发票' }).click()
  const stored = await page.request.get((await file).url())
  // A PDF begins with these five bytes, unlike, for example, an HTML error page.
  expect((await stored.body()).subarray(0, 5).toString()).toBe('%PDF-')
  await viewer
})

test('a company that buys again after a lost payment response has paid only once', async ({ page }) => {
  const company = await signUpCertified(page)
  await fund(page, company, '500')
  await page.goto('/#/pages/company/emp_wallet')
  const buy = async () => {
    await page.goto('/#/pages/company/taocan')
    await page.getByRole('button', { name: /体验包/ }).click()
    await page.getByRole('radio', { name: /余额支付/ }).click()
    await page.getByRole('button', { name: '确认支付' }).click()
  }
  // The payment itself goes through, but its response and two status queries are lost, so the app
  // can't learn the result and reports a network error.
  await loseResponse(page, 'pay/pay', 'package_order/detail')
  await buy()
  await expect(toast(page)).toHaveText('网络错误')
  await page.goBack()
  await page.goBack()
  // Going back twice has to remove the screen, so that the second purchase can't build on anything
  // the old screen kept.
  await expect(screen(page, 'pages/company/taocan')).toHaveCount(0)
  await buy()
  await expect(toast(page)).toHaveText('余额支付成功')
  // 500 less a single 99; two payments would leave 302.00.
  expect((await call(page, company, 'wallet/balance')).wallet.balance).toBe('401.00')
})

test('unpaid orders are paid later, paid by another method, or cancelled', async ({ page }) => {
  const company = await signUpCertified(page)
  const { trialPackage: package_id } = await sampleIds(page.request)
  const order = (pay_type: number) =>
    call(page, company, 'package/order', { package_id, platform: 'app', pay_type, method_code: 'x', remarks: '' })
  // This is the oldest of three orders. Of the later two, one gets paid and the other cancelled,
  // so the list of unpaid orders then holds this one alone.
  const { id } = await order(1)
  const pay = page.getByRole('button', { name: '确认支付' })

  // An order keeps its payment method if another one is selected while it is being sent.
  await page.goto('/#/pages/company/taocan')
  await page.getByRole('button', { name: /体验包/ }).click()
  const alipay = await page.getByRole('radio', { name: '支付宝' }).elementHandle()
  // Both clicks run in one go inside the page, so the selection changes right after the order is
  // sent. Two Playwright clicks would leave time in between. `evaluate` takes element handles as
  // arguments but no locators, hence the handle.
  await pay.evaluate((button: HTMLElement, other) => (button.click(), (other as HTMLElement).click()), alipay)
  await page.getByText('模拟：支付成功').waitFor()
  await page.getByRole('menu').getByRole('button', { name: '取消' }).click()
  await expect(toast(page)).toHaveText('支付失败')

  await order(2)
  await page.goto('/#/pages/company/order_manage')
  const orders = screen(page, 'pages/company/order_manage').locator('article')

  // For an order with Alipay, neither of the two methods is preselected.
  await orders.first().getByRole('button', { name: '支付', exact: true }).click()
  await pay.click()
  await expect(toast(page)).toHaveText('请选择支付方式')
  await page.getByRole('radio', { name: '线上支付' }).click()
  await pay.click()
  await page.getByRole('menu').getByRole('button', { name: '取消' }).click()
  await expect(toast(page)).toHaveText('支付失败')
  // After a failed payment the app checks the order's status first.
  await expect(pay).toHaveAttribute('aria-busy', 'false')
  await pay.click()
  await page.getByText('模拟：支付成功').click()
  await expect(toast(page)).toHaveText('支付成功')
  await expect(orders.first()).toContainText('已支付')

  await page.getByRole('button', { name: '待支付' }).click()
  // The filter drops the order just paid, and two of the three remain.
  await expect(orders).toHaveCount(2)
  await orders.first().getByRole('button', { name: '取消' }).click()
  await expect(page.getByRole('alertdialog')).toContainText('是否取消支付？')
  await page.getByRole('alertdialog').getByRole('button', { name: '确定' }).click()
  await expect(orders).toHaveCount(1)

  await orders.first().click()
  // The id proves that the newer order was cancelled, and not this one.
  expect(page.url()).toContain(`order_id=${id}`)
  const detail = screen(page, 'pages/company/order_detail')
  await expect(detail.getByText('付款凭证')).toBeHidden()
  await detail.getByRole('button', { name: '立即支付' }).click()
  await page.getByRole('radio', { name: '线下对公转账' }).click()
  await pay.click()
  // Unlike a new purchase, an existing order can change to a bank transfer without a voucher. It
  // then waits for one, which is submitted on this screen.
  await expect(detail.getByText('待上传凭证')).toBeVisible()
  await detail.getByRole('button', { name: '提交凭证' }).click()
  await expect(toast(page)).toHaveText('请先上传凭证')
  await chooseFiles(detail.getByRole('button', { name: '点击上传' }))
  await detail.getByRole('button', { name: '提交凭证' }).click()
  await expect(detail.getByText('审核中')).toBeVisible()
  await expect(detail.getByRole('button', { name: '提交凭证' })).toBeHidden()

  await detail.getByRole('button', { name: '立即支付' }).click()
  // The voucher is under review, so the app asks first; agreeing leads on to the payment methods.
  await page.getByRole('alertdialog').getByRole('button', { name: '确定' }).click()
  await page.getByRole('radio', { name: /余额支付/ }).click()
  await pay.click()
  await expect(toast(page)).toHaveText('余额不足')
  // Exactly the package's price, so a second charge by the double tap would find the wallet empty.
  await fund(page, company, '99')
  // Waits for the failed attempt to end, so that the double tap belongs to a new one.
  await expect(pay).toHaveAttribute('aria-busy', 'false')
  await pay.dblclick()
  await expect(toast(page)).toHaveText('余额支付成功')
  await expect(detail.getByText('已支付')).toBeVisible()
  await expect(detail.getByRole('button', { name: '取消订单' })).toBeHidden()
  await page.goBack()
  // The list still shows unpaid orders only, and the last of them has now been paid.
  await expect(orders).toHaveCount(0)
})

test('an invoice title that failed to load is not overwritten; an order can have one invoice only', async ({ page }) => {
  const company = await signUpCertified(page)
  // Without an `order_id` in the address there is nothing to invoice.
  await page.goto('/#/pages/user/invoice_apply')
  await page.getByRole('button', { name: '提交申请' }).click()
  await expect(toast(page)).toHaveText('缺少订单信息')

  // The bank name is the telltale below: saving a form that never loaded would wipe it.
  const title = {
    id: 0,
    title_type: 2,
    name: '淮安开票有限公司',
    tax_no: '91320800MA1YC0887X',
    bank_name: '中国银行',
    is_default: 1,
  }
  await call(page, company, 'invoice/title_save', title)
  await page.goto('/#/pages/user/invoice_titles')
  await expect(page.getByRole('button', { name: '编辑' })).toBeVisible()
  await page.route('**/dedozoda.invoice/title_lists', (route) => route.abort(), { times: 2 })
  await page.getByRole('button', { name: '编辑' }).click()
  await expect(page.getByText('内容加载失败')).toBeVisible()
  // Tapping save on the form that failed to load must not send its empty fields; the stored bank
  // name has to appear instead.
  await page.getByRole('button', { name: '保存' }).click()
  await expect(page.getByLabel('开户行')).toHaveValue('中国银行')
  await page.getByRole('button', { name: '个人抬头' }).click()
  await page.getByRole('button', { name: '保存' }).click()
  const titles = screen(page, 'pages/user/invoice_titles')
  await expect(titles.getByText('个人抬头')).toBeVisible()
  // Only the type was changed, so the bank name has to outlast the change to a personal title.
  await expect(titles.getByText('中国银行')).toBeVisible()

  const { trialPackage: package_id } = await sampleIds(page.request)
  const { id } = await call(page, company, 'package/order', {
    package_id,
    platform: 'app',
    pay_type: 1,
    method_code: 'balance',
    remarks: '',
  })
  await fund(page, company, '99')
  await call(page, company, 'pay/pay', { order_id: id, platform: 'app', pay_type: 1, method_code: 'balance' })
  await page.goto(`/#/pages/user/invoice_apply?order_id=${id}`)
  // The title stored above with `is_default: 1` is selected without a tap.
  await expect(page.getByRole('button', { name: /选择抬头/ })).toContainText('淮安开票有限公司')
  await page.getByRole('button', { name: '提交申请' }).dblclick()
  const invoice = screen(page, 'pages/user/invoice_detail')
  await expect(invoice.getByText('￥99.00')).toBeVisible()
  // A second request for the same order opens the existing invoice.
  await page.goto(`/#/pages/user/invoice_apply?order_id=${id}`)
  await page.getByRole('button', { name: '提交申请' }).click()
  await expect(toast(page)).toContainText('所选订单不能开票')
  // The amount may be in the page more than once by now, which a strict locator would refuse;
  // `last` settles on one.
  await expect(invoice.getByText('￥99.00').last()).toBeVisible()
})

test('an order that was cancelled on another device can’t be paid, and shows its new status', async ({ page }) => {
  const company = await signUpCertified(page)
  // Enough for the package, so the refusal below can't come from a lack of money.
  await fund(page, company, '99')
  const { trialPackage: package_id } = await sampleIds(page.request)
  const { id } = await call(page, company, 'package/order', { package_id, pay_type: 1, method_code: 'wechat_app' })
  await page.goto(`/#/pages/company/order_detail?order_id=${id}`)
  await page.getByRole('button', { name: '立即支付' }).click()
  await page.getByRole('radio', { name: /余额支付/ }).click()
  // The cancellation bypasses the app, whose open payment sheet still takes the order for unpaid.
  // It learns the new status only by trying to pay.
  await call(page, company, 'package_order/cancel', { package_order_id: id })
  await page.getByRole('button', { name: '确认支付' }).click()
  await expect(toast(page)).toHaveText('订单已取消')
  await expect(page.getByText('已取消', { exact: true })).toBeVisible()
  // The pattern covers every button with 支付 in its name, so neither 立即支付 nor 确认支付 may be left.
  await expect(page.getByRole('button', { name: /支付/ })).toHaveCount(0)
})
