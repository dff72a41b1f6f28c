import type { Id } from '@/api'
import { isWebAddress } from '@/platform/links'
import { useScreen } from './use-screen'

interface Signer {
  /** Missing if the page has nothing to sign. */
  contract_id?: Id
  /** Who signs; by default the employee. */
  role?: 'company' | 'employee'
}

/**
 * Returns a function that opens the e-signature service's page, where the user signs a contract; it returns false if there is no valid
 * address. The page reports no result, so `renew` runs when the user comes back; screens that reload on every show don't need it.
 */
export function useSigning(renew?: () => unknown) {
  const { open, onShow } = useScreen()
  let isAway = false
  onShow(() => {
    if (isAway) renew?.()
    isAway = false
  })
  return (url: string | null | undefined, signer: Signer): boolean => {
    if (!url || !isWebAddress(url)) return false
    isAway = true
    open('pagesA/web_view', { url, ...signer })
    return true
  }
}
