/** Opens the target of a banner. */
import type { Banner } from '@/api'
import { isWebAddress } from '@/platform/links'
import { go, open } from '@/platform/screens'

/** Opens a web address in the web view, any other as a screen. An address without a screen does nothing. */
export function openBanner(banner?: Banner | null): void {
  const url = (banner?.minapp_url || banner?.url || '').trim()
  if (isWebAddress(url)) open('pagesA/web_view', { url })
  else if (url) go(url)
}
