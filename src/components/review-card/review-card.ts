/** A review in a list. One that the current account has written shows whom it is about, all others show who wrote them. */
import type { Review } from '@/api'

export interface ReviewCardProps {
  review: Review
  /** Written by the current account. */
  own?: boolean
  /** Shows a square picture, for a review of an employer. */
  square?: boolean
  /** Shown if the name is missing. */
  nobody?: string
  /** Line below the name: the time, or the job in question. */
  note?: string
  /** Number of lit stars; without it the card has none. */
  stars?: number
  /** Shows the lit stars only, without the unlit ones and the score. */
  litOnly?: boolean
  /** Shown if the text is missing. */
  silent?: string
}
