/*
 * Browser tests of a person's contracts: filling in the fields, signing, and the cases in which
 * that is not possible. The company's side is done through the API, so the one page belongs to the
 * person throughout. A contract needs an accepted employment first, and the company signs it
 * before the person's turn comes. Some replies are refused, aborted or reshaped in the test to
 * show what the screens keep or offer then.
 */
import { expect, test } from '@playwright/test'
import { reopen, screen } from './page'
import { call, createCompany, employ, signInReady } from './sign-in'

test('a person fills in the fields of their contract, signs it, and sees that it is in force', async ({ page }) => {
  const person = await signInReady(page, '陈晓雨')
  const company = await createCompany(page, '淮安云桥仓储有限公司')
  const employment_id = await employ(page, company, person, 'accept')
  const terms = { start_date: '2026-12-23', end_date: '2099-12-22', title: '全日制劳动合同' }
  const made = await call(page, company, 'contract/create', { employment_id, template_id: 1, company_vars: '{}', ...terms })
  const contract_id = made.contract.id
  // The company's signature is given by posting to the address that the service returns. It has to
  // come before the list is opened, where the card then waits for the person.
  await page.request.post((await call(page, company, 'contract/company_sign', { contract_id })).sign_url)

  await page.goto('/#/pages/user/contract')
  const card = page.locator('[data-route="pages/user/contract"] article')
  await expect(card).toContainText('待我签')
  await card.click()
  await page.getByRole('button', { name: '填写信息' }).click()
  await page.getByRole('button', { name: '保存信息并签署合同' }).click()
  await expect(page.getByRole('status')).toHaveText('请填写紧急联系人')
  // Without the exact match, this name would also find the field for the contact's telephone,
  // which begins with the same words.
  await page.getByRole('textbox', { name: '紧急联系人', exact: true }).fill('陈建国')
  await page.getByRole('textbox', { name: '紧急联系人电话' }).fill('13812345678')
  // After a refusal the contract is reloaded. The typed values stay, and so does the contract if it fails to load.
  const json = { code: 0, msg: '系统繁忙，请稍后重试', data: null }
  // Refuses the first attempt and then expires, so the second attempt reaches the service.
  await page.route('**/dedozoda.contract/submit_employee_vars', (route) => route.fulfill({ json }), { times: 1 })
  // Two requests for the contract are cut off, which makes the reload after the refusal fail.
  await page.route('**/dedozoda.contract/detail', (route) => route.abort(), { times: 2 })
  // Created before sending, so it resolves with the fields that are fetched again after the
  // refusal, not with their first load.
  const again = page.waitForResponse('**/dedozoda.contract/get_employee_vars')
  const send = page.getByRole('button', { name: '保存信息并签署合同' })
  await send.click()
  await again
  // The button must have stopped being busy, otherwise the next taps could come while the first
  // attempt is still being handled.
  await expect(send).toHaveAttribute('aria-busy', 'false')
  await expect(screen(page, 'pagesA/contract_fill').getByText('2026-12-23 至 2099-12-22')).toBeVisible()
  // The values were not typed again, so this passes only if the form kept them. The second tap
  // must not disturb the signing that follows.
  await send.dblclick()

  const signing = page.frameLocator('iframe')
  await expect(signing.getByText('陈晓雨').first()).toBeVisible()
  await signing.getByRole('button', { name: '员工签字' }).click()
  await expect(page.getByRole('heading', { name: '合同生效' })).toBeVisible()
  await expect(page.getByRole('button', { name: '下载合同PDF' })).toBeVisible()
  // The list was opened before the signing, so its card has to show the new state on return.
  await page.goBack()
  await expect(card).toContainText('生效中')
})

test('a contract that can’t be signed yet leads to the missing step', async ({ page }) => {
  await signInReady(page)
  // The contract is made up in the test, so no company or employment has to be created for it.
  await page.route('**/dedozoda.contract/detail', (route) =>
    route.fulfill({ json: { code: 1, msg: '', data: { contract: { id: 7, status: 2, vars_status: 2 } } } }),
  )
  // The reply has the code of a success but no signing address, just a message. The app has to
  // lead to the missing step instead of opening a signature.
  await page.route('**/dedozoda.contract/sign', (route) =>
    route.fulfill({ json: { code: 1, msg: '请先完善个人信息', data: {} } }),
  )
  await page.goto('/#/pages/user/contract_detail?id=7')
  await page.getByRole('button', { name: '签署合同' }).click()
  await page.getByRole('button', { name: '确认签署' }).click()
  await page.getByRole('button', { name: '去完善' }).click()
  await expect(page).toHaveURL(/onboard_steps/)
})

test('a void contract has no fields to fill in', async ({ page }) => {
  const person = await signInReady(page)
  const company = await createCompany(page, '淮安云桥仓储有限公司')
  const employment_id = await employ(page, company, person, 'accept')
  const terms = { start_date: '2026-12-23', end_date: '2099-12-22', company_vars: '{}' }
  const { contract } = await call(page, company, 'contract/create', { employment_id, template_id: 1, ...terms })
  // The service may return the record itself, without the object around it.
  await page.route('**/dedozoda.contract/detail', async (route) => {
    // Takes the real reply and removes one level: data with a contract inside becomes the contract
    // itself. The screen must read both shapes.
    const reply = await (await route.fetch()).json()
    await route.fulfill({ json: { ...reply, data: reply.data.contract } })
  })
  await page.goto(`/#/pagesA/contract_fill?contract_id=${contract.id}`)
  await expect(screen(page, 'pagesA/contract_fill').getByText('2026-12-23 至 2099-12-22')).toBeVisible()
  // Shows that the fields do appear while the contract is valid, which gives the check that they
  // are hidden its meaning.
  await expect(page.getByText('请填写以下信息')).toBeVisible()
  await call(page, company, 'contract/void_contract', { contract_id: contract.id })
  await page.reload()
  // Awaited first, since the fields would also count as hidden while the page is still loading.
  await expect(page.getByRole('heading', { name: '合同已作废' })).toBeVisible()
  await expect(page.getByText('请填写以下信息')).toBeHidden()
})

test('a contract that can’t be loaded shows the reason, and a guest the way to the login', async ({ page }) => {
  await page.goto('/#/pages/user/contract')
  await page.getByRole('button', { name: '去登录' }).click()
  await expect(page.locator('[data-route="pagesA/login"]')).toBeVisible()
  // Going back without signing in must give the reason, not an empty list.
  await page.goBack()
  await expect(page.getByText('请先登录。')).toBeVisible()
  await signInReady(page)
  // No route is set up here, so the service itself answers that this person has no such contract.
  await reopen(page, '/pages/user/contract_detail?id=7')
  await expect(page.locator('[data-route="pages/user/contract_detail"]').getByText('记录不存在')).toBeVisible()
})
