export const ReviewStatus = { underReview: 0, shown: 1, refused: 2 } as const
export const TrainingStatus = { begun: 0, open: 1, full: 2 } as const
/** Registration for a volunteer activity. */
export const SignupStatus = { calledOff: -1, underReview: 0, accepted: 1, refused: 2 } as const
export const SignupType = { person: 1, team: 2 } as const

/** Target of an entry on the home screen; `chatApplication` only opens inside the chat application. */
export const EntryType = { screen: 1, webPage: 2, chatApplication: 3 } as const
/** Opens a screen on top of the current one, or switches to a tab. */
export const JumpType = { over: 1, tab: 2 } as const
