/*
 * Checks the company page and the posters made for sharing, by using them as a visitor would:
 * filter, open, save, share, scan and download. The tests hand poster pictures to scan, which
 * decodes the QR code in the test process, so a code that is drawn but unreadable fails. Posters
 * of invitations take their content from a localStorage entry, which the test writes before it
 * opens the screen.
 */
import { readFileSync } from 'node:fs'
import { expect, test, type Page } from '@playwright/test'
import { decodeQR } from 'qr/decode.js'
import { sampleIds } from '../scripts/screens.mjs'
import { amendResponse, toast } from './page'
import { enterLogin, newNumber, signIn } from './sign-in'

/** The content of the QR code on the poster, read at the size in which a phone shows it. */
async function scan(page: Page): Promise<string> {
  const picture = page.getByRole('img', { name: '海报' })
  await expect(picture).toBeVisible()
  // Scales the picture to a width of 375 and keeps its proportions: 750 × 1334 becomes 375 × 667.
  // The pixels travel from the page as a plain array of numbers and are turned back into bytes for
  // the decoder.
  const { width, height, dots } = await picture.evaluate((image: HTMLImageElement) => {
    const [width, height] = [375, Math.round((375 * image.naturalHeight) / image.naturalWidth)]
    const pen = Object.assign(document.createElement('canvas'), { width, height }).getContext('2d')!
    pen.drawImage(image, 0, 0, width, height)
    return { width, height, dots: [...pen.getImageData(0, 0, width, height).data] }
  })
  return decodeQR({ width, height, data: Uint8Array.from(dots) })
}

test('a guest is asked to sign in to save a company, saves it, and shares its poster', async ({ page }) => {
  const name = page.getByRole('heading', { name: '淮安洪泽湖食品有限公司' })
  await page.goto('/#/pages/user/business_list')
  await page.getByRole('button', { name: '行业' }).click()
  await page.getByRole('dialog').getByText('生产制造', { exact: true }).click()
  await page.locator('[data-route="pages/user/business_list"] article', { hasText: '洪泽湖食品' }).click()
  await expect(name).toBeVisible()
  // The tab must also scroll: the job has to be inside the viewport, not merely present in the
  // page.
  await page.getByRole('tab', { name: '在招职位 4' }).click()
  const screen = page.locator('[data-route="pages/user/company_info"]')
  await expect(screen.locator('article', { hasText: '质检员' })).toBeInViewport()

  await page.getByRole('button', { name: '收藏' }).click()
  await page.getByRole('button', { name: '立即登录' }).click()
  await enterLogin(page, newNumber())
  // Pressed a second time because the tap made as a guest only led to the login; it isn't carried
  // out afterwards.
  await page.getByRole('button', { name: '收藏' }).click()
  await expect(page.getByRole('button', { name: '已收藏' })).toBeVisible()

  await page.getByRole('button', { name: '分享' }).click()
  await page.getByRole('button', { name: '分享海报' }).click()
  // Kept until the end of the test, where the scanned address is opened to prove that it leads to
  // this company.
  const opens = await scan(page)
  // The wait starts before the click, or a quick download could be missed.
  const kept = page.waitForEvent('download')
  await page.getByRole('button', { name: '保存到相册' }).click()
  const file = readFileSync(await (await kept).path())
  // A JPEG file begins with the bytes FF D8.
  expect(file.subarray(0, 2).toString('hex')).toBe('ffd8')
  await expect(toast(page)).toHaveText('保存成功')
  const keptAgain = page.waitForEvent('download')
  // Sends a press without a release, which the poster has to take as a long press and answer with
  // another download.
  await page.getByAltText('海报').dispatchEvent('pointerdown')
  await keptAgain
  await page.getByRole('button', { name: '分享到微信' }).click()
  await page.getByText('图片已发送给微信好友').click()

  await page.goto(opens)
  // An address that differs only in its hash doesn't load the page anew. The reload does, so the
  // saved mark can't come from memory.
  await page.reload()
  await expect(name).toBeVisible()
  await expect(page.getByRole('button', { name: '已收藏' })).toBeVisible()
})

test('the QR code of an invitation can be scanned; a poster that can’t be drawn shows an error and closes', async ({
  page,
  baseURL,
}) => {
  await page.goto('/')
  // Writes the poster's data with an expiry ten seconds ahead, counted in seconds, and then opens
  // the screen. Without data it writes nothing and leaves an existing entry in place.
  const show = async (screen: string, data?: object) => {
    const record = data && JSON.stringify({ expire: Date.now() / 1000 + 10, value: data })
    await page.evaluate((record) => record && localStorage.setItem('temp', record), record)
    await page.goto(`/#/pagesA/${screen}`)
  }
  // The inner address is encoded so that its own query stays part of text: ?uid=12 becomes
  // %3Fuid%3D12.
  const img2 = `${baseURL}/storage/code.svg?text=${encodeURIComponent('https://example.com/join?uid=12')}`
  await show('share_post1', { img2, text1: '一位名字很长很长很长很长很长很长的朋友' })
  expect(await scan(page)).toBe('https://example.com/join?uid=12')
  await show('share_post2', { img2 })
  expect(await scan(page)).toBe('https://example.com/join?uid=12')
  // Leaves share_post2, since going to the address that is already open would not open the screen
  // again.
  await page.goBack()

  // First the data lacks the QR picture, then it names one that can't be loaded. The messages
  // differ, but the screen must close in both cases.
  for (const [data, why] of [
    [{ text1: '没有二维码' }, '二维码生成失败，请返回重试'],
    [{ img2: `${baseURL}/storage/none.svg` }, '海报图片加载失败，请重试'],
  ] as const) {
    await show('share_post2', data)
    await expect(toast(page)).toHaveText(why)
    await expect(page.locator('[data-route="pagesA/share_post2"]')).toBeHidden()
  }
  // The loop's last entry is still stored, and show without data would not overwrite it.
  await page.evaluate(() => localStorage.removeItem('temp'))
  await show('share_post2')
  await expect(toast(page)).toHaveText('海报数据已失效')
})

test('a person who has worked at a company is asked to review it', async ({ page }) => {
  await signIn(page)
  // Has to be in place before the screen opens and requests the company's details.
  await amendResponse(page, 'company/detail*', { can_comment: true })
  await page.goto(`/#/pages/user/company_info?id=${(await sampleIds(page.request)).company}`)
  await expect(page.getByText('诚邀您对此公司评价')).toBeVisible()
  await page.getByRole('button', { name: '取消' }).click()
  await page.getByRole('button', { name: '全部图片' }).click()
  // The preview must open at the tapped picture, 2 / 2, rather than at the first.
  await page.getByRole('button', { name: '第2张' }).click()
  await expect(page.getByText('2 / 2')).toBeVisible()
  await page.locator('.van-image-preview__close-icon').click()
  await expect(page.getByText('2 / 2')).toBeHidden()
})
