/**
 * Numeric codes for jobs, their applications and interviews.
 */
export const JobStatus = { off: 0, recruiting: 1, underReview: 2, refused: 3 } as const
/**
 * Not interchangeable with `EmploymentType`, where 2 is a gig and part-time is 3.
 */
export const JobType = { fullTime: 1, partTime: 2, dispatch: 3 } as const
export const SalaryType = { toBeAgreed: 0, hourly: 1, daily: 2, monthly: 3 } as const

/** From `invited` on, it follows the status of the interview. */
export const ApplicationStatus = {
  waiting: 0,
  refused: 1,
  invited: 2,
  invitationDeclined: 3,
  invitationAccepted: 4,
  notPassed: 5,
  hired: 6,
  postDeclined: 7,
} as const
/**
 * Each code is two below its counterpart in `ApplicationStatus`: `hired` is 4 here, 6 there.
 */
export const InterviewStatus = { invited: 0, declined: 1, accepted: 2, notPassed: 3, hired: 4 } as const
export type InterviewAnswer = typeof InterviewStatus.declined | typeof InterviewStatus.accepted
