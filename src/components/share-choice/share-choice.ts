/** How something is shared: as a poster, which has a screen of its own, or as a card in a WeChat chat. */
import type { PosterData } from '@/api'
import type { shareAppPage } from '@/services/core/sharing'

export interface ShareChoiceProps {
  /** Asks for what the poster shows; resolves to nothing when there is none, of which the person has been told. */
  poster: () => Promise<PosterData | undefined>
  /** What the card says, and the page that it opens. */
  card: Omit<Parameters<typeof shareAppPage>[0], 'page'>
}
