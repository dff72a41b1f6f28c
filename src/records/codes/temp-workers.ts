/**
 * Codes for temporary work; `ended` is 5 for an application, 2 for a worker.
 */
export const TempApplicationStatus = { waiting: 1, refused: 2, accepted: 3, assigned: 4, ended: 5 } as const
export const TempWorkerStatus = { active: 1, ended: 2 } as const
