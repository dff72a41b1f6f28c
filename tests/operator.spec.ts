/*
 * Sets the clock through the form at /operator and checks that a notification made afterwards is
 * stamped in 2031; `test` comes from own-service, since the changed clock would otherwise reach
 * tests that share a service.
 */
import { expect } from '@playwright/test'
import { test } from './own-service'
import { signIn } from './sign-in'

test("the platform's staff set its clock, and new notifications have that time", async ({ page }) => {
  const { mobile, token } = await signIn(page)
  await page.goto('/operator')
  const clock = page.locator('form').filter({ hasText: '设为如' })
  await clock.getByRole('textbox').fill('2031-05-17 08:30')
  await clock.getByRole('button', { name: '设定' }).click()
  await expect(clock).toContainText('2031-05-17 08:30')

  await page.request.post(`/operator/people/${mobile}/prepare`)
  const told = await page.request.get('/api/dedozoda.message/summary', { headers: { token } })
  const { createtime } = (await told.json()).data.personal.message
  // `createtime` counts seconds, while `Date` takes milliseconds.
  expect(new Date(createtime * 1000).getFullYear()).toBe(2031)
})
