/*
 * Mounts the list of company cards with sparse records and compares the text of each card, so that
 * a missing field neither breaks a card nor drops it.
 */
import { createApp } from 'vue'
import { expect, test } from 'vitest'
import type { Company } from '@/api'
import { relaunch, SCREEN, top } from '@/platform/screens'
import Business from './company-cards.vue'

test('a company with missing data has a card, too', () => {
  relaunch('pages/public/index')
  const place = document.createElement('div')
  // The second company's `full_name` is empty, so its `company_name` has to be shown.
  const business: Company[] = [
    { id: 1 },
    { id: 2, enterpriseinfo: { full_name: '', company_name: '云帆餐饮' }, city_name: '淮安' },
  ]
  createApp(Business, { business }).provide(SCREEN, top()!).mount(place)
  const cards = [...place.querySelectorAll('article')].map(({ textContent }) => textContent.replace(/\s/g, ''))
  expect(cards).toEqual(['在招职位：0｜｜', '云帆餐饮在招职位：0淮安｜｜'])
})
