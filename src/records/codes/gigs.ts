/** A worker's enrolment in a gig task. */
export const EnrollStatus = {
  cancelled: -1,
  /** The worker has applied, or the employer has invited them. */
  requested: 0,
  invitationAccepted: 1,
  offerAccepted: 2,
  refused: 3,
  working: 4,
  finishing: 5,
  done: 6,
  paid: 7,
  disputed: 8,
  offered: 9,
  arrived: 10,
} as const

export const TaskStatus = { ahead: 0, running: 1, finished: 2, cancelled: 3 } as const
/** The employer's prepayment. */
export const DepositStatus = { unpaid: 0, paid: 1, underReview: 2, givenBack: 3 } as const
/** Whether the employer has set the total amount or the amount per worker. */
export const PriceMode = { whole: 1, perPerson: 2 } as const
export const DisputeStatus = { waiting: 0, answered: 1 } as const
/** The platform's seal on a contract, added after both parties have signed. */
export const SealStatus = { none: 0, sealed: 2 } as const
export const SettleStatus = { open: 0, settled: 2 } as const
