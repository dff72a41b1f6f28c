export const ReviewStatus = { underReview: 0, shown: 1, refused: 2 } as const
export const TrainingStatus = { begun: 0, open: 1, full: 2 } as const
/** Somebody's place in a volunteers' activity. */
export const SignupStatus = { calledOff: -1, underReview: 0, accepted: 1, refused: 2 } as const
export const SignupType = { person: 1, team: 2 } as const
