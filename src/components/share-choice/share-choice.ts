/** Shares something as a poster, which has a screen of its own, or as a card in a WeChat chat. */
import type { PosterData } from '@/api'
import type { shareAppPage } from '@/services/core/sharing'

export interface ShareChoiceProps {
  /** Loads the data of the poster. Resolves to undefined if there is none, after showing a message. */
  poster: () => Promise<PosterData | undefined>
  /** The text of the card, and the page that it opens. */
  card: Omit<Parameters<typeof shareAppPage>[0], 'page'>
}
