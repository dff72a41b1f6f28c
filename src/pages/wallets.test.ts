/*
 * Checks how two wallet screens add up transactions that arrive page by page. The stub cuts pages
 * out of `logs` and notes each requested number in `pages`, so the tests can compare the sums as
 * well as how far the screens read.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { runShowHooks } from '@/platform/screens'
import CompanyLogs from './company/wallet_logs.vue'
import { openScreen, replyTo } from './testing'
import Wallet from './user/wallet.vue'

/**
 * Counting back from noon in steps of 86400 seconds puts each payment on its own calendar day.
 */
const noon = new Date('2026-05-20T12:00:00')
let logs: { amount: string; createtime: number }[]
let pages: number[]
beforeEach(() => {
  vi.useFakeTimers({ now: noon })
  // One payment a day, the newest first.
  logs = Array.from({ length: 45 }, (_, day) => ({ amount: '1.00', createtime: noon.getTime() / 1000 - day * 86400 }))
  pages = []
  vi.stubGlobal('fetch', async (url: string, { body }: RequestInit) => {
    if (!url.includes('wallet/logs')) return replyTo(url, { 'wallet/balance': {} })
    const { page, pagesize } = JSON.parse(String(body)) as { page: number; pagesize: number }
    pages.push(page)
    // Looks only at the page and its size, so any other condition in the request has no effect on
    // the result.
    return replyTo(url, { 'wallet/logs': { data: logs.slice((page - 1) * pagesize, page * pagesize) } })
  })
})
afterEach(() => void vi.useRealTimers())

test('a wallet sums up the whole month, reads no further, and counts new transactions when the user returns', async () => {
  const { places, close } = await openScreen('pages/user/wallet', Wallet)
  const figures = () => places[0]!.querySelector('.figures')?.textContent
  // The payments from 20 May back to 1 May make ¥20.00. The second page is the last one read,
  // although `logs` goes back into April.
  expect([figures(), pages]).toEqual(['本月收入¥20.00本月支出¥0.00', [1, 2]])
  logs.unshift({ amount: '-300.00', createtime: noon.getTime() / 1000 + 1 })
  runShowHooks()
  await vi.advanceTimersByTimeAsync(100)
  // The income must stay at ¥20.00: reading again replaces the earlier sums and does not add to
  // them.
  expect(figures()).toBe('本月收入¥20.00本月支出¥300.00')
  close()
})

test('the transactions of a month are summed up to the last page', async () => {
  const { places, close } = await openScreen('pages/company/wallet_logs', CompanyLogs)
  // This screen counts all 45 payments, so it has to read until the pages run out.
  expect(places[0]!.querySelector('.figures')?.textContent).toBe('充值/收入+¥45.00支出/发放-¥0.00')
  expect(pages).toEqual([1, 2, 3])
  close()
})
