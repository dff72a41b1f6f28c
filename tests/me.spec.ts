/*
 * Browser tests of the account screens, driven through the running app and checked by visible
 * text, attributes and stored keys. Most sign in or sign up through a helper and then open a
 * screen by its hash route. Ordinary replies come from the service, while routes set up in the
 * test refuse, hold or replace some requests to reach states that are hard to get otherwise. A
 * wait for a request or response is created before the action that causes it, since a wait started
 * later could miss it.
 */
import { expect, test, type Page } from '@playwright/test'
import { amendResponse, chooseFiles, rendered, holdRequests, picture, toast } from './page'
import { signIn, signUp } from './sign-in'

/**
 * Returns the names of the stored entries, not their values. Sorting makes the result independent
 * of the order in which the app wrote them.
 */
const kept = (page: Page) => page.evaluate(() => Object.keys(localStorage).sort())

test('a person sees their counters, switches to a company and signs out, and no data of either remains', async ({ page }) => {
  await page.goto('/#/pages/public/profile')
  await expect(page.getByText('选择身份')).toBeVisible()
  await signIn(page, '13800000001')
  await page.reload()
  const button = (name: string | RegExp) => page.getByRole('button', { name })
  // The number must begin with 1 to 9, so neither 0 nor the dash of an unloaded counter passes.
  await expect(button(/^[1-9]\d* 岗位推荐/)).toBeVisible()
  await expect(button('求职资料')).toContainText('已完成，可投递和沟通')
  await expect(button('实名认证')).toContainText('已认证')

  await button('切换身份').click()
  await expect(button('人才 我要找工作')).toBeHidden()
  await button('用人单位 我要招人才').click()
  await page.getByText('密码登录').click()
  await page.getByPlaceholder('用户名').fill('13900000001')
  await page.getByPlaceholder('密码').fill('quorvane')
  await page.getByRole('checkbox').click()
  await button('登录').click()
  // Waits until a single screen is left in the document. A click fails when its locator matches
  // two elements, and the text clicked next could occur on a screen that is still leaving.
  await expect(page.locator('.screen')).toHaveCount(1)
  await page.getByText('我的', { exact: true }).click()
  await expect(button('我的企业')).toContainText('100%')
  await expect(page.getByText('选择身份')).toBeHidden()

  await button('设置').click()
  await button('退出登录').click()
  await button('确定').click()
  await page.getByRole('tab', { name: '我的' }).click()
  await expect(button('人才 我要找工作')).toBeVisible()
  // The whole list is compared, so any further entry left behind by the person or the company
  // fails the test. The names must stand here in sorted order.
  expect(await kept(page)).toEqual(['company_login_agreed_v1', 'qvrn_privacy_agreed_v3', 'settinginfo'])
})

test('counters that have not loaded yet show a dash, not 0', async ({ page }) => {
  await signIn(page)
  // The handler neither answers nor continues the request, so it stays pending and the profile
  // remains in its loading state.
  await page.route('**/dedozoda.user/info', () => {})
  await page.goto('/#/pages/public/profile')
  for (const name of ['– 岗位推荐', '– 我的佣金']) await expect(page.getByRole('button', { name })).toBeVisible()
})

test('on a narrow phone the facts below the name wrap, and no line begins with a separator', async ({ page }) => {
  await page.setViewportSize({ width: 320, height: 700 })
  await signIn(page, '13800000001')
  await page.goto('/#/pages/public/profile')
  const about = page.locator('header p')
  // The age is matched as digits because it changes with the date on which the test runs.
  await expect(about).toHaveText(/^1-3年 \| 大专 \| \d+岁$/)
  // A positive difference would mean that the line is wider than its box, so the facts would run
  // out sideways instead of wrapping.
  expect(await about.evaluate((line) => line.scrollWidth - line.clientWidth)).toBeLessThanOrEqual(0)
  // Runs inside the browser, so it can use nothing from the test around it. It asks which element
  // is on top half a pixel inside the left edge of the sign, at mid-height. A sign that is clipped
  // or covered still has a rectangle but is not the element found there.
  const isSeen = (sign: Element) => {
    const { x, y, height } = sign.getBoundingClientRect()
    return document.elementFromPoint(x + 0.5, y + height / 2) === sign
  }
  const signs = about.locator('i')
  // The first separator stands between two facts on the same line and must be seen. The last one
  // falls where the text wraps and must not be. If there were a single separator, both values
  // would be equal and the comparison would fail.
  expect([await signs.first().evaluate(isSeen), await signs.last().evaluate(isSeen)]).toEqual([true, false])
})

test('a company’s new picture is shown once the service has checked it', async ({ page }) => {
  await signUp(page)
  await page.goto('/#/pages/company/mine_info')
  const avatar = page.getByRole('button', { name: '上传头像' })
  const save = page.getByRole('button', { name: '保存信息' })
  await save.click()
  await expect(toast(page)).toHaveText('请上传头像')

  const refuse = '**/dedozoda.common/avatar_upload'
  // The refusal is an ordinary HTTP success whose body has code 0, so the app has to look at the
  // code and show the message.
  await page.route(refuse, (route) => route.fulfill({ json: { code: 0, msg: '图片含有违规内容', data: null } }))
  await chooseFiles(avatar, 'public/static/public/avatar.png')
  await expect(page.getByText('图片含有违规内容')).toBeVisible()
  // After the refusal the button still shows the default logo, not the rejected picture.
  await expect(avatar.locator('img')).toHaveAttribute('src', /business_logo/)
  // Removes the handler by the same pattern, so the next upload of the same file reaches the
  // service.
  await page.unroute(refuse)
  await chooseFiles(avatar, 'public/static/public/avatar.png')
  await expect(page.getByText('检测通过')).toBeVisible()
  await page.getByPlaceholder('请输入昵称').fill('新桥招聘')
  await save.click()
  await expect(page.getByText('修改成功')).toBeVisible()
  await page.goto('/#/pages/public/profile')
  await expect(page.getByRole('heading', { name: '新桥招聘' })).toBeVisible()
  await expect(page.getByRole('button', { name: '编辑资料' }).locator('img')).toHaveAttribute('src', /files/)
})

test('a person hides their resume, and blocks and unblocks a company', async ({ page }) => {
  await signIn(page)
  await page.goto('/#/pagesA/privacy_set')
  const hidden = page.getByRole('switch', { name: '隐藏简历' })
  await expect(hidden).toHaveAttribute('aria-checked', 'false')
  // Otherwise the response that is awaited next could be that of the first request.
  await expect(hidden).toBeEnabled()
  // In this test the name holds a promise and hides the helper at the top. It is created before
  // the click so that a quick response is not missed.
  const kept = page.waitForResponse('**/dedozoda.user/privacy_setting')
  await hidden.click()
  await kept
  // After a reload the state has to come from what was saved, not from the switch that was just
  // tapped.
  await page.reload()
  await expect(hidden).toHaveAttribute('aria-checked', 'true')
  // Two quick taps leave the switch as it was, although the first response is late.
  const sent: string[] = []
  let release = () => {}
  // The promise runs its function at once, so release is already the real resolver when the route
  // below is set up.
  const first = new Promise<void>((resolve) => (release = resolve))
  await page.route('**/dedozoda.user/privacy_setting', async (route) => {
    // push returns the new length, so the first request waits for release and later ones pass
    // straight through.
    if (sent.push(route.request().postData() ?? '') === 1) await first
    await route.continue()
  })
  await hidden.dblclick()
  // Lets the page process both taps while the first request is still held.
  await rendered(page)
  release()
  // The switch was on, so the first tap turns it off and sends 1, and the second turns it on again
  // and sends 0. The order matters: if 1 arrived last, the resume would end up visible.
  await expect.poll(() => sent).toEqual(['{"resume_status":1}', '{"resume_status":0}'])
  await expect(hidden).toHaveAttribute('aria-checked', 'true')
  // A route added later is tried first, so this one takes over from the recording route. Saving is
  // refused, while reading still reaches the service.
  await page.route('**/dedozoda.user/privacy_setting', (route) =>
    route.request().method() === 'POST' ? route.fulfill({ json: { code: 0, msg: '稍后再试', data: null } }) : route.continue(),
  )
  await hidden.click()
  await expect(page.getByText('稍后再试')).toBeVisible()
  // The tap had asked for the opposite state, so the refusal must bring the switch back.
  await expect(hidden).toHaveAttribute('aria-checked', 'true')

  await page.getByRole('button', { name: '屏蔽公司' }).click()
  await page.getByRole('button', { name: '添加屏蔽公司' }).click()
  const search = page.getByPlaceholder('输入搜索的内容...')
  const answer = page.waitForResponse('**/dedozoda.company/search_company?*')
  await search.fill('酒店')
  // Keeps the whole reply, taken before the company is blocked. It gives the expected counts and
  // is replayed below.
  const found = await (await answer).json()
  await page.getByRole('checkbox', { name: '淮安运河酒店' }).click()
  await page.getByRole('button', { name: '屏蔽所选公司（1个）' }).click()
  // One of the companies found is now blocked and drops out: with three found, the page shows 2.
  await expect(page.getByText(`共${found.data.length - 1}个`)).toBeVisible()
  // The blocked company is not listed again, as selecting it would unblock it.
  await page.route('**/dedozoda.company/search_company?*', (route) => route.fulfill({ json: found }))
  await search.fill('淮安运河')
  // The replayed reply still contains the blocked company, so the page itself has to leave it out.
  // Were the reply shown as it is, the count would be one too high.
  await expect(page.getByText(`与“淮安运河”有关的公司，共${found.data.length - 1}个`)).toBeVisible()
  await page.goBack()
  await expect(page.getByText('已屏蔽公司（共1个）')).toBeVisible()
  // The second tap must not block the company again or take the count below 0.
  await page.getByRole('button', { name: '解除屏蔽淮安运河酒店' }).dblclick()
  await expect(page.getByText('已屏蔽公司（共0个）')).toBeVisible()
  await page.reload()
  await expect(page.getByText('已屏蔽公司（共0个）')).toBeVisible()
})

test('a company sees the entries that it may use', async ({ page }) => {
  await signUp(page)
  // Set before the profile opens, so its first load already gets these values. One menu flag is
  // the number 0 and the other is false, and both have to hide their entries.
  await amendResponse(page, 'company/company', { summary: null, mp_menus: { hr: 0, recruit: false } })
  await page.goto('/#/pages/public/profile')
  const entry = (name: string) => page.getByRole('button', { name, exact: true })
  // This entry is awaited first because a check that something is hidden passes at once on a page
  // that has not been drawn yet.
  await expect(entry('工资管理')).toBeVisible()
  for (const name of ['员工列表', '员工合同', '我的套餐']) await expect(entry(name)).toBeHidden()
  await expect(entry('订单管理')).toBeVisible()
})

test('an account is deleted at the second request, after the first was withdrawn; only a receipt stays', async ({ page }) => {
  const { mobile } = await signIn(page)
  // The script runs before the page's own scripts at each document load. A reload after the
  // deletion would therefore put the signature back and break the check of the stored names.
  await page.addInitScript(() => {
    localStorage.setItem('user_signature_url', '"https://example.com/signature.png"')
    localStorage.setItem('account_deletion_receipt', '{"expire":0,"value":{"user_id":"-1","receipt_token":"of another account"}}')
  })
  // Resolves with the token of the next status request after the call, so it has to be called
  // before the action that sends that request.
  const receiptSent = async () => {
    const request = await page.waitForRequest('**/dedozoda.user/account_deletion_status')
    return request.postDataJSON().receipt_token
  }
  const first = receiptSent()
  await page.goto('/#/pages/user/account_deletion')
  // The stored receipt names user -1, so its token must not be sent for the account that is signed
  // in.
  expect(await first).toBe('')
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  await button('申请注销').click()
  await button('提交申请').click()
  await expect(page.getByText('审核中', { exact: true })).toBeVisible()
  await button('撤销注销申请').click()
  await button('确定').click()
  await expect(page.getByText('已撤销', { exact: true })).toBeVisible()
  await button('申请注销').click()
  await button('提交申请').click()
  await expect(page.getByText('审核中', { exact: true })).toBeVisible()

  const operator = await (await page.request.get('/operator')).text()
  // Takes the page text after the last mention of this mobile number and finds the first
  // completion address in it that has a closing form tag somewhere behind it. From
  // "deletions/12/complete" it keeps "12". Without a match the destructuring throws and the test
  // stops here.
  const [, request] = /deletions\/(\d+)\/complete(?=[\s\S]*?<\/form>)/.exec(operator.split(mobile).pop()!)!
  await page.request.post(`/operator/deletions/${request}/complete`)
  // The deletion was completed outside the app, so the page asks for the status again.
  await button('刷新状态').click()
  await expect(page.getByText('原账号已注销，无法继续登录。')).toBeVisible()
  // The signature is gone, while the receipt remains under its name.
  expect(await kept(page)).toEqual(['account_deletion_receipt', 'qvrn_privacy_agreed_v3', 'settinginfo'])
  // With the account gone, the status is now asked for with a receipt token.
  const last = receiptSent()
  await button('刷新状态').click()
  expect(await last).toBeTruthy()
  await button('返回首页').click()
  await expect(page.getByText('名企推荐')).toBeVisible()
})

test('feedback is sent with its pictures, at most five', async ({ page }) => {
  const { mobile } = await signIn(page)
  await page.goto('/#/pagesA/feedback')
  await page.getByRole('button', { name: '提交' }).click()
  await expect(toast(page)).toHaveText('请填写反馈内容')
  await page.getByPlaceholder('你的每一个反馈').fill('希望增加夜间模式')
  // A placeholder is otherwise matched by part of its text, so other fields that contain these
  // words would match too.
  await page.getByPlaceholder('请输入', { exact: true }).fill(mobile)
  await page.getByRole('button', { name: '功能建议' }).click()
  // The form waits for pictures that are still uploading.
  const release = await holdRequests(page, '**/{storage,api/dedozoda.common/upload}')
  const add = page.getByRole('button', { name: '添加图片' })
  // The string is spread into six characters, which makes six pictures, one more than the form
  // takes.
  await chooseFiles(add, [...'123456'].map(picture))
  await expect(page.getByText('上传中')).toHaveCount(5)
  await add.click()
  await expect(page.getByText('最多5张图片')).toBeVisible()
  const sent = page.waitForRequest('**/dedozoda.feedback/feedback')
  await page.getByRole('button', { name: '提交' }).click()
  // Submitting comes before the release, so the uploads are still held when the button is pressed.
  // The request must wait for them.
  release()
  // The pictures travel as one comma-separated string, which splits into five parts.
  expect((await sent).postDataJSON().images.split(',')).toHaveLength(5)
  await expect(page.getByText('感谢您的反馈')).toBeVisible()
})

test('the help search shows the results of the latest text', async ({ page }) => {
  await page.goto('/#/pagesA/help_center')
  await page.getByPlaceholder('搜索标题或内容').fill('零工')
  // Waits until a question that does not match has left the list, so the click below falls on the
  // filtered results.
  await expect(page.getByText('如何投递简历？')).toBeHidden()
  await page.getByText('什么是零工？').click()
  await expect(page.getByRole('article').getByText('由雇主确认')).toBeVisible()
})
