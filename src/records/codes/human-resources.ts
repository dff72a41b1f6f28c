/** Review of the licences of a company that lets agents recruit for it. */
export const QualificationStatus = { none: 0, underReview: 1, approved: 2, refused: 3 } as const
/** Review of new licences that are to replace the approved ones. */
export const ChangeStatus = { underReview: 1, refused: 2 } as const
export const HrAgentStatus = { waiting: 1, accepted: 2, refused: 3, disabled: 4 } as const
export const HrCandidateStatus = { toInterview: 0, notPassed: 1, passed: 2, employed: 3, gone: 4, lapsed: 5 } as const
export const HrProjectStatus = { off: 0, on: 1 } as const
