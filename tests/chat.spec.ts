import { expect, test } from '@playwright/test'
import { accountAt, signIn } from './sign-in'

test('a message that arrives counts on the tab bar at once', async ({ page }) => {
  const { id } = await signIn(page, '13800002001')
  const writer = await accountAt(page, '13800002002')
  await page.goto('/')
  const chats = page.locator('[data-route="pages/public/index"]').getByRole('tab').filter({ hasText: '聊天' })
  await expect(chats).toHaveText('聊天')
  const say = (content: string) =>
    page.request.post('/api/dedozoda.chat/say', {
      headers: { token: writer.token },
      form: { receive_user_id: id, content, chat_type: 1 },
    })
  await expect(async () => {
    await say('您好')
    await expect(chats).toContainText(/[1-9]/, { timeout: 500 })
  }).toPass()
})
