/** What a person's real-name verification shows. */
import type { AuthInfo } from '@/api'
import { text, whole } from '@/api/values'
import { RealNameStatus } from './codes/accounts'

/** The stage in which a pending verification is: "MANUAL", another word during a face check, or empty. */
const authStage = ({ auth_status, info }: AuthInfo): string => text(auth_status || info?.auth_status).toUpperCase()

/** A face check that was begun and not ended is no review. */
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

/** The first letter, and a star for each other one. */
export const maskName = (name?: string | null): string => text(name).replace(/(?!^)./gu, '*')
