/*
 * Walks a browser through the account screens: registration from an invitation, password and SMS
 * login, password reset, phone binding, and a login answer without data. The SMS step goes through
 * getCode, which leaves the form filled in but unsent, so each test presses the button of its own
 * screen. Accounts are made with fresh phone numbers, and a number is carried along in a test when
 * a later login must find the same account.
 */
import { expect, test, type Page } from '@playwright/test'
import { loseResponse, reopen, toast, screen } from './page'
import { createCompany, newNumber } from './sign-in'

const WIZARD = 'pages/company/improve_corporate_information'

/**
 * Waits for the countdown before typing the code, so the request has been started by then. The
 * pattern is anchored at its end: it finds fields whose hint ends in 手机号, but not the password
 * login's field, whose hint ends in 邮箱.
 */
async function getCode(page: Page, mobile: string) {
  await page.getByPlaceholder(/手机号$/).fill(mobile)
  await page.getByRole('button', { name: '获取验证码' }).click()
  await expect(page.getByText('重新发送(60)')).toBeVisible()
  await page.getByPlaceholder('输入验证码').fill('1234')
}

test('an invited company registers, leaves the certification, and is led back to it by both kinds of login', async ({ page }) => {
  const mobile = newNumber()
  // The scene value decodes to ic=AG88, and the request checked below must carry that part as
  // invite_code.
  await page.goto('/#/pagesA/register?scene=ic%3DAG88')
  await getCode(page, mobile)
  // Five characters, one short of the minimum of six, so the form refuses them; the sixth added
  // below is enough.
  await page.getByPlaceholder('输入密码').fill('abcde')
  await page.getByText('我已阅读并同意').click()
  await page.getByRole('button', { name: '注册' }).click()
  await expect(toast(page)).toHaveText('密码长度至少6位数')
  await page.getByPlaceholder('输入密码').fill('abcdef')

  // Filled from here on by the listener, so it holds the bodies sent by the double click. A second
  // request would add a second entry and fail the comparison below.
  const sent: unknown[] = []
  page.on('request', (request) => request.url().endsWith('user/register') && sent.push(request.postDataJSON()))
  await loseResponse(page, 'user/register')
  await page.getByRole('button', { name: '注册' }).dblclick()
  await expect(screen(page, WIZARD)).toBeVisible()
  // The registration screen must have been replaced, not left underneath the wizard.
  await expect(page.locator('.screen')).toHaveCount(1)
  expect(sent).toEqual([{ mobile, captcha: '1234', password: 'abcdef', group_id: 2, invite_code: 'AG88' }])

  const closeApp = async () => {
    // Removed before reopening, so that the app starts at the login without the stored entry.
    await page.evaluate(() => localStorage.removeItem('userinfo'))
    await reopen(page, '/pagesA/login2')
  }
  await closeApp()
  await page.getByText('密码登录').click()
  await page.getByPlaceholder('输入手机号或用户名或邮箱').fill(mobile)
  await page.getByPlaceholder('输入密码').fill('abcdef')
  await page.getByText('我已阅读并同意').click()
  await page.getByRole('button', { name: '立即登录' }).click()
  await page.getByRole('button', { name: '继续入驻' }).click()
  await expect(screen(page, WIZARD)).toBeVisible()

  await closeApp()
  // Logs in by code this time. The agreement isn't ticked here, unlike in the password login
  // above, and the login must still go through.
  await getCode(page, mobile)
  await page.getByRole('button', { name: '立即登录' }).click()
  await page.getByRole('button', { name: '继续入驻' }).click()
  await expect(page.getByRole('button', { name: '继续企业入驻' })).toBeVisible()
  await expect(page.getByRole('textbox', { name: '输入手机号' })).toHaveValue(mobile)
})

test('a certified company resets its password, signs in and returns to the screen where it started', async ({ page }) => {
  const { mobile } = await createCompany(page, '淮安测试有限公司')

  // Starts on the profile screen because the last check expects the login to return there, even
  // after the detour through the password reset.
  await page.goto('/#/pages/public/profile')
  await page.getByRole('button', { name: '用人单位' }).click()
  await page.getByText('密码登录').click()
  await page.getByText('忘记密码？').click()
  await getCode(page, mobile)
  await page.getByPlaceholder('输入新密码').fill('remembered')
  // Differs only in the capital R, so the comparison of the two entries has to be case-sensitive.
  await page.getByPlaceholder('确认新密码').fill('Remembered')
  await page.getByRole('button', { name: '提交' }).click()
  await expect(toast(page)).toHaveText('两次密码不一致')
  await page.getByPlaceholder('确认新密码').fill('remembered')
  await page.getByRole('button', { name: '提交' }).click()
  await expect(page.getByText('重置密码成功，请登录')).toBeVisible()

  await page.getByPlaceholder('输入手机号或用户名或邮箱').fill(mobile)
  await page.getByPlaceholder('输入密码').fill('remembered')
  await page.getByRole('button', { name: '立即登录' }).click()
  await expect(page.getByText('请先阅读并勾选协议')).toBeVisible()
  await page.getByText('我已阅读并同意').click()
  // Enter in the password field must submit just as the button does, now that the agreement is
  // ticked.
  await page.getByPlaceholder('输入密码').press('Enter')
  await expect(screen(page, 'pages/public/profile')).toBeVisible()
})

test('a sign-in with a third-party account requires a phone number', async ({ page }) => {
  await reopen(page, '/pagesA/bind_mobile?third_id=w1')
  await expect(page.getByText('授权登录完成后')).toBeVisible()
  // Going back must not leave the screen: the steps after it fill in the same form.
  await page.goBack()
  await expect(page.getByText('请先完成手机号绑定')).toBeVisible()
  await getCode(page, newNumber())
  await page.getByRole('button', { name: '完成绑定' }).click()
  await expect(page.getByText('登录成功')).toBeVisible()
  await expect(screen(page, 'pages/public/index')).toBeVisible()

  // Without third_id there is nothing to bind the number to, so the app goes to the login.
  await reopen(page, '/pagesA/bind_mobile')
  await expect(page.getByText('授权信息缺失，请重新登录')).toBeVisible()
  await expect(screen(page, 'pagesA/login')).toBeVisible()
})

test('the registration screen of an invitation leads companies with an account to the login', async ({ page }) => {
  await page.goto('/#/pagesA/register?invite_code=AG88')
  await page.getByText('立即登录').click()
  await expect(screen(page, 'pagesA/login2')).toBeVisible()
})

test('a login response without a user signs nobody in', async ({ page }) => {
  // The reply carries code 1 but null as data, so the app can't rely on the code alone. The route
  // has to be set before the login is sent.
  await page.route('**/dedozoda.user/mobilelogin', (route) => route.fulfill({ json: { code: 1, msg: '', data: null } }))
  await page.goto('/#/pagesA/login2')
  await getCode(page, newNumber())
  await page.getByText('我已阅读并同意').click()
  await page.getByRole('button', { name: '立即登录' }).click()
  await expect(page.getByText('登录数据异常，请重试')).toBeVisible()
  await expect(screen(page, 'pagesA/login2')).toBeVisible()
})
