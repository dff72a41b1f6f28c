/** The ways to pay something, and what a bank transfer needs. The screen says what is to be paid, and has the button. */
import type { Corporate, PayMethod } from '@/api'

export interface PayWay extends PayMethod {
  /** A second line, such as the balance. */
  note?: string
  /** Its letter. */
  mark?: string
}

export interface PaymentPanelProps {
  ways: readonly PayWay[]
  /** The platform's account, shown while a transfer is chosen. */
  account?: Corporate
  accountTitle?: string
  /** Offers to copy the account. */
  canCopy?: boolean
  /** What stands over the place for the voucher; without it none is taken. */
  voucherTitle?: string
  voucherNote?: string
  /** What stands in that place while it is empty. */
  voucherHint?: string
  /** What is said when the voucher can't be stored, where the reason is not. */
  voucherFailed?: string
}

/** What is put on the clipboard. */
export const accountText = ({ corporate_company, open_bank, corporate_account }: Corporate): string =>
  [corporate_company, open_bank, corporate_account].filter(Boolean).join(' ')
