/*
 * Checks which screen a banner leads to, by the route on top afterwards.
 */
import { expect, test } from 'vitest'
import { relaunch, top } from '@/platform/screens'
import { openBanner } from './banner-link'

// A `minapp_url` of one space still wins over `url`, and is then trimmed to nothing.
test.each([
  [{ image: '', minapp_url: ' ', url: 'HTTPS://a.b/c' }, 'pages/public/index'],
  [{ image: '', minapp_url: '', url: 'HTTPS://a.b/c' }, 'pagesA/web_view'],
  [{ image: '', minapp_url: 'pages/user/post_info?id=5' }, 'pages/user/post_info'],
  [{ image: '', url: 'javascript:alert(1)' }, 'pages/public/index'],
])('the banner %o', (banner, route) => {
  // Every case starts here, so this route at the end means that nothing was opened.
  relaunch('pages/public/index')
  openBanner(banner)
  expect(top()?.route).toBe(route)
})
