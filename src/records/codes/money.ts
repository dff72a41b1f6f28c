export const PayStatus = { calledOff: 0, pending: 1, paid: 2 } as const
/** `online` stands for both WeChat Pay and the wallet; the code of the payment method tells which. */
export const PayType = { online: 1, alipay: 2, transfer: 3 } as const

export const InvoiceStatus = { none: 0, underReview: 1, issued: 2, refused: 3 } as const
export const InvoiceType = { normal: 1, special: 2 } as const
export const TitleType = { person: 1, company: 2 } as const

export const WithdrawalStatus = { waiting: 0, approved: 1, paid: 2, refused: 3 } as const
/** Type of a wallet transaction. */
export const LogType = { income: 1, expense: 2, withdrawal: 3, refund: 4, frozen: 5, unfrozen: 6 } as const
export const AgentStatus = { underReview: 0, active: 1, frozen: 2, expired: 3, archived: 4 } as const
/** Source of an agent's commission. */
export const AgentIncomeType = { packages: 1, heads: 2, services: 3, joining: 4 } as const
export const CardStatus = { inUse: 1 } as const
