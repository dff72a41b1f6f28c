/*
 * Adds the calls for announcements and articles to the shared `Endpoints` map, all marked `open`.
 * Articles are listed by category and page, and the id of a row then fetches the full article.
 */
import type { Page } from './common'
import type { Id, Maybe, Numeric } from './values'

/** An article in a list. */
interface NewsRow {
  id: Id
  /** The storage path of the thumbnail. */
  thumb?: string
  title?: string
  updatetime?: number | string
}
/**
 * Has no `id`, so a caller has to keep the one it requested.
 */
export interface News extends Omit<NewsRow, 'id'> {
  view_count?: Numeric
  /** HTML */
  content?: string
}
export interface NewsCategory {
  id: Id
  name: string
  /** The featured articles. */
  news?: NewsRow[]
}

declare module './endpoints' {
  interface Endpoints {
    'dedozoda.news/announcement': { verb: 'GET'; open: true; takes: { pagesize: number }; gives: Page<{ title: string }> }
    'dedozoda.news/lists': { verb: 'GET'; open: true; takes: { category_id: Id; page: number }; gives: Page<NewsRow> }
    'dedozoda.news/detail/id/:id': { verb: 'GET'; open: true; takes: { id: Id }; gives: { news?: Maybe<News> } }
  }
}
