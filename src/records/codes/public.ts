export const ReviewStatus = { underReview: 0, shown: 1, refused: 2 } as const
export const TrainingStatus = { begun: 0, open: 1, full: 2 } as const
/** Somebody's place in a volunteers' activity. */
export const SignupStatus = { calledOff: -1, underReview: 0, accepted: 1, refused: 2 } as const
export const SignupType = { person: 1, team: 2 } as const

/** Where an entry of the home screen leads; the last kind opens within the chat application only. */
export const EntryType = { screen: 1, webPage: 2, chatApplication: 3 } as const
/** Over the screen in sight, or to one of the tab bar. */
export const JumpType = { over: 1, tab: 2 } as const
