/** Type of a notice; the service has a few more. */
export const NoticeType = {
  plain: 0,
  application: 1,
  resumeViewed: 2,
  applicationRefused: 3,
  interviewInvitation: 4,
  interviewAnswered: 5,
  interviewResult: 6,
  gigInvitation: 7,
  employment: 8,
  payslipSent: 11,
  wagesPaid: 12,
  payslipDisputed: 13,
  payslipSigned: 14,
  disputeAnswered: 15,
  resignationRequested: 20,
  resignationAnswered: 21,
  /** About gig work, onboarding or a contract, depending on which ids the notice carries. */
  progress: 30,
  startOffered: 31,
  startAnswered: 32,
  tempWork: 44,
} as const
