/** Attendance on a working day. */
export const DayStatus = { asPlanned: 0, late: 1, leftEarly: 2, missing: 3, madeUp: 4 } as const
export const PunchType = { in: 1, out: 2 } as const
/** Status of a request for leave, overtime or a missed punch. */
export const RequestStatus = { waiting: 0, accepted: 1, refused: 2 } as const

export const RuleType = { fixed: 1, shifts: 2, free: 3 } as const
export const WorkdayMode = { chosen: 0, twoDaysOff: 1, oneDayOff: 2, inTurns: 3 } as const
/** An exception to the weekly schedule. */
export const SpecialDateType = { dayOff: 1, workday: 2 } as const
