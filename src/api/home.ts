import type { Page } from './common'
import type { Id, Numeric } from './values'

/** An entry of the home screen's grid. */
export interface NavigationItem {
  name: string
  /** The picture's full address. */
  icon_image_text: string
  /** 1 a screen, 2 a web page, 3 only within the chat application */
  type: Numeric
  /** 1 opens the screen over this one; any other goes to a tab screen. */
  jump_type?: Numeric
  url?: string
}

export interface ActivityCard {
  id: Id
  card_key?: string
  image?: string
  title?: string
  description?: string
  url?: string
}

export interface HomeEndpoints {
  'dedozoda.common/navigation': { takes: { group: Id }; gives: NavigationItem[] }
  'dedozoda.home_activity_card/lists': { gives: ActivityCard[] }
  'dedozoda.news/announcement': { takes: { pagesize: number }; gives: Page<{ title: string }> }
  'dedozoda.common/map_config': { gives: { tencent_key?: string } }
}
