export const EmploymentStatus = { starting: 0, employed: 1, onProbation: 2, gone: 3, leaving: 4, calledOff: 5 } as const
export const EmploymentType = { fullTime: 1, gig: 2, partTime: 3, dispatched: 4, temporary: 6 } as const
/** Pay period of an employment. Jobs have codes of their own: `SalaryType`. */
export const WagePeriod = { month: 1, day: 2, week: 3, hour: 4 } as const

/** The leave agreement is signed between `agreed` and `inForce`. */
export const ResignationStatus = { requested: 0, inForce: 1, refused: 2, gone: 3, agreed: 4, takenBack: 5 } as const

export const PolicyStatus = { ahead: 0, inForce: 1, over: 2, surrendered: 3 } as const
/** Review of the policy document that insures a dispatched employee. */
export const PolicyReview = { underReview: 1, accepted: 2, refused: 3 } as const
