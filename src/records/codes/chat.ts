/**
 * Codes for chat messages; `messageLabel` has a label for each except `text`.
 */
export const MessageType = { text: 1, picture: 2, job: 3, application: 4, resume: 5, interview: 6 } as const
