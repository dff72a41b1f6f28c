/** A review as lists show it: those that an account wrote name whom they are about, all others who wrote them. */
import type { Review } from '@/api'

export interface ReviewCardProps {
  review: Review
  /** Written by the account that reads it. */
  own?: boolean
  /** It names an employer, who has a square mark as companies have. */
  square?: boolean
  /** Stands for a missing name. */
  nobody?: string
  /** Under the name: the time, or the job in question. */
  note?: string
  /** How many are lit; without them none are shown. */
  stars?: number
  /** The lit stars say it all: no others stand beside them, and no number. */
  litOnly?: boolean
  /** Stands for a missing text. */
  silent?: string
}
