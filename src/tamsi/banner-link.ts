/** What a banner leads to. */
import type { Banner } from '@/api'
import { isWebAddress } from '@/platform/links'
import { go, open } from '@/platform/screens'

export const getBannerUrl = (banner?: Banner | null): string => (banner?.minapp_url || banner?.url || '').trim()
export const hasBannerUrl = (banner?: Banner | null): boolean => !!getBannerUrl(banner)

/** Opens a web address in the web view, any other as a screen; what names none does nothing. */
export function openBanner(banner?: Banner | null): void {
  const url = getBannerUrl(banner)
  if (isWebAddress(url)) open('pagesA/web_view', { url })
  else if (url) go(url)
}
