import type { Id } from '@/api'
import { isWebAddress } from '@/platform/links'
import { useScreen } from './use-screen'

interface Signer {
  /** None where only a page is to be shown. */
  contract_id?: Id
  /** Whose signature is waited for; without one it is the employee's. */
  role?: 'company' | 'employee'
}

/**
 * Hands over to the page on which the e-signature service has a contract signed. That page answers nothing: `renew` asks anew once the
 * person is back, for screens that don't do so whenever they show. The returned function opens the page, and says no when the service
 * gave no address.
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
