import { seconds } from './clock.ts'
import { newIds } from './lists.ts'

interface NewsForm {
  title: string
  category_id: number
  thumb: string
  /** HTML */
  content: string
  /** Shown above the list of its category. */
  featured: boolean
}
export interface News extends NewsForm {
  id: number
  updatetime: number
  view_count: number
}
/** The newest first. */
export const news: News[] = []
const newId = newIds()

export function publishNews(form: NewsForm, view_count = 0): void {
  news.unshift({ ...form, id: newId(), updatetime: seconds(), view_count })
}
