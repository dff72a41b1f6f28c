/** Addresses that the phone's other applications open. */
const WEB = /^https?:\/\//i
const STORES = /^(itms-apps|itms-appss|market):\/\//i

export const isWebAddress = (address: string): boolean => WEB.test(address)

/** Opens a web address in the phone's browser, and with `stores` one of an app store; any other does nothing. */
export function openUrl(address: string, { stores = false } = {}): void {
  if (isWebAddress(address) || (stores && STORES.test(address))) open(address, '_blank', 'noopener')
}

/** Hands a number to the phone's dialler. */
export const dial = (number: string): void => void (location.href = `tel:${number.replace(/[^\d+*#-]/g, '')}`)
