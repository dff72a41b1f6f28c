/**
 * Codes for the progress of wage batches and payslips, and for additions and deductions.
 */
export const BatchStatus = { draft: 0, running: 1, finished: 2 } as const
export const PayslipStatus = { draft: 0, sent: 1, signed: 2, disputed: 3, paid: 4, received: 5 } as const
export const PayItemType = { added: 1, takenOff: 2 } as const
