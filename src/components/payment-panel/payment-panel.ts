/** A choice of payment methods, with the details for a bank transfer. The screen adds the amount and the button to pay. */
import type { Corporate, PayMethod } from '@/api'

export interface PayWay extends PayMethod {
  /** A second line, such as the balance. */
  note?: string
  /** Letter of its badge. */
  mark?: string
}

export interface PaymentPanelProps {
  ways: readonly PayWay[]
  /** The platform's account, shown while a transfer is chosen. */
  account?: Corporate
  accountTitle?: string
  /** Adds a button that copies the account. */
  canCopy?: boolean
  /** Heading of the upload box for the transfer's voucher; without it there is no upload. */
  voucherTitle?: string
  voucherNote?: string
  /** Prompt in the empty upload box. */
  voucherHint?: string
  /** Message when the upload fails, in place of the reason. */
  voucherFailed?: string
}

/** The account as text for the clipboard. */
export const accountText = ({ corporate_company, open_bank, corporate_account }: Corporate): string =>
  [corporate_company, open_bank, corporate_account].filter(Boolean).join(' ')
