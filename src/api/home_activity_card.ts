import type { Id } from './values'

/** A card on a person's home screen that leads to `url`. */
export interface ActivityCard {
  id: Id
  card_key?: string
  image?: string
  title?: string
  description?: string
  url?: string
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.home_activity_card/lists': { verb: 'GET'; open: true; gives: ActivityCard[] }
  }
}
