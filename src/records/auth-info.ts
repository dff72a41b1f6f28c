/** How a user's real-name verification is shown. */
import type { AuthInfo } from '@/api'
import { text, whole } from '@/api/values'
import { RealNameStatus } from './codes/accounts'

/** The stage of a pending verification: "MANUAL" for a review by staff, another word during a face check, or empty. */
const authStage = ({ auth_status, info }: AuthInfo): string => text(auth_status || info?.auth_status).toUpperCase()

/** The verification's status. A face check that was started but not finished counts as `unfinished`, not as `underReview`. */
export function realnameAuthStatus(record: AuthInfo): number {
  const status = whole(record.status)
  const stage = authStage(record)
  return status === RealNameStatus.underReview && stage && stage !== 'MANUAL' ? RealNameStatus.unfinished : status
}

export const isManualReview = (record: AuthInfo): boolean =>
  authStage(record) === 'MANUAL' ||
  (!authStage(record) &&
    whole(record.status) === RealNameStatus.underReview &&
    !!(record.info?.id_card_front || record.info?.id_card_back))

/** Keeps the first character and replaces the others with asterisks. */
export const maskName = (name?: string | null): string => text(name).replace(/(?!^)./gu, '*')
