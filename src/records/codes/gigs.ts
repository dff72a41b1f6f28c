/** A worker's place in a task. */
export const EnrollStatus = {
  cancelled: -1,
  /** By the worker, or by an invitation. */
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
/** What the employer pays in advance. */
export const DepositStatus = { unpaid: 0, paid: 1, underReview: 2, givenBack: 3 } as const
/** Whether the employer has set the whole amount or that of each worker. */
export const PriceMode = { whole: 1, perPerson: 2 } as const
export const DisputeStatus = { waiting: 0, answered: 1 } as const
/** The platform's own seal on a contract, which comes last. */
export const SealStatus = { none: 0, sealed: 2 } as const
export const SettleStatus = { open: 0, settled: 2 } as const
