/*
 * Checks what happens to open screens when a session ends or changes, be it at a request or in
 * another tab. The same person gets their screen and entries back, while another account starts
 * afresh on a single screen. Sessions are ended right before the action that runs into it, so that
 * the login interrupts work in progress.
 */
import { expect, test } from '@playwright/test'
import { chooseFiles } from './page'
import { createPerson, endSession, enterCompanyLogin, enterLogin, newNumber, signIn, signUp } from './sign-in'

test('a form keeps its values when the same person signs in again, and is closed for another one', async ({ page }) => {
  const { mobile } = await signIn(page)
  await page.goto('/')
  await page.getByText('我的', { exact: true }).click()
  await page.getByRole('button', { name: '实名认证' }).click()
  await page.getByRole('button', { name: '立即认证' }).click()
  const [name, idcard] = ['请输入真实姓名', '请输入身份证号码'].map((text) => page.getByPlaceholder(text))
  await name!.fill('王小明')
  await idcard!.fill('320801199001011234')
  const send = page.getByRole('button', { name: '开始刷脸认证' })

  await endSession(page, 'onboard_agreement/check')
  await send.click()
  await enterLogin(page, mobile)
  // The login must be gone without a trace, and the form below it must still hold the values.
  await expect(page.locator('[data-route="pagesA/login"]')).toHaveCount(0)
  await expect(idcard!).toHaveValue('320801199001011234')

  await endSession(page, 'onboard_agreement/check')
  await send.click()
  await enterLogin(page, newNumber())
  // Another person must not see the identity data typed in before, so the form is removed and only
  // the start screen remains.
  await expect(page.locator('.screen')).toHaveCount(1)
  await expect(page.getByText('名企推荐')).toBeVisible()
})

test('a person who signs in again on their menu is not asked to choose an account type', async ({ page }) => {
  const { mobile } = await signIn(page)
  await endSession(page, 'user/info')
  await page.goto('/#/pages/public/profile')
  await enterLogin(page, mobile)
  await expect(page.getByRole('button', { name: '切换身份' })).toBeVisible()
  await expect(page.getByText('选择身份')).toBeHidden()
})

test('a company whose session ends in the middle of the wizard comes back to it', async ({ page }) => {
  const { mobile } = await signUp(page)
  await page.goto('/#/pages/company/improve_corporate_information')
  await page.getByRole('radio', { name: /暂无执照照片/ }).click()
  await page.getByRole('button', { name: '下一步', exact: true }).click()
  await page.getByPlaceholder('请输入企业全称').fill('淮安云仓物流有限公司')

  await page.getByRole('button', { name: '方式' }).click()
  await page.getByRole('radio', { name: /上传营业执照/ }).click()
  // The session ends after the name was typed, and choosing a picture brings this to light.
  await endSession(page, 'common/params')
  await chooseFiles(page.getByRole('button', { name: /点击上传清晰的营业执照/ }))
  await page.getByText('企业登录').click()
  await enterCompanyLogin(page, mobile)
  await page.getByRole('button', { name: '继续入驻' }).click()
  await page.getByRole('radio', { name: /暂无执照照片/ }).click()
  await page.getByRole('button', { name: '下一步', exact: true }).click()
  // The name was typed before the login, so the wizard must have kept it as a draft for this
  // company.
  await expect(page.getByPlaceholder('请输入企业全称')).toHaveValue('淮安云仓物流有限公司')
})

test('a browser tab follows a logout or login in another one, and restarts for another account', async ({ page, context }) => {
  const user = await signIn(page)
  await page.goto('/#/pages/user/account_deletion')
  await expect(page.getByRole('heading', { name: '注销须知' })).toBeVisible()
  const elsewhere = await context.newPage()
  await elsewhere.goto('/')
  // The storage event reaches only other tabs of the same origin, not the one that makes the
  // change. Writing from this second tab is therefore what lets the first one notice. Without a
  // value the entry is removed, which amounts to a logout.
  const store = (value?: object) =>
    elsewhere.evaluate(
      (text) => (text ? localStorage.setItem('userinfo', text) : localStorage.removeItem('userinfo')),
      value && JSON.stringify({ expire: 0, value }),
    )
  await page.getByRole('button', { name: '申请注销' }).click()
  const question = page.getByRole('alertdialog')
  await expect(question).toBeVisible()
  await store()
  await expect(page.getByRole('heading', { name: '个人登录' }).first()).toBeVisible()
  // The open question belongs to the ended session and must not stay above the login.
  await expect(question).toHaveCount(0)
  await store(user)
  await expect(page.getByRole('heading', { name: '注销须知' })).toBeVisible()

  // A different account must not return to the screen of the previous one, unlike the same user
  // above.
  await store(await createPerson(elsewhere))
  await expect(page.getByText('名企推荐')).toBeVisible()
  await expect(page.locator('.screen')).toHaveCount(1)
})
