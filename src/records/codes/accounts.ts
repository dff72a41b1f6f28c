/** Account type. */
export const Group = { person: 1, company: 2 } as const

/** A person's real-name verification. */
export const RealNameStatus = { none: 0, verified: 1, underReview: 2, refused: 3, unfinished: 4 } as const

/** A company's certification. */
export const AuditStatus = { none: 0, certified: 1, underReview: 2, refused: 3 } as const
/** Review of the authorisation letter, which is required if the operator isn't the company's legal representative. */
export const LetterStatus = { none: 0, underReview: 1, accepted: 2, refused: 3 } as const
