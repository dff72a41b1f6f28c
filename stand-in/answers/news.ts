/*
 * Serves news without a login, as three announcement titles per page, as lists of one category and
 * as whole articles.
 */
import { news } from '../records/news.ts'
import { answer, find, page } from '../service.ts'

answer('GET open', 'dedozoda.news/announcement', (query) =>
  page(
    news.map(({ title }) => ({ title })),
    { ...query, pagesize: '3' },
  ),
)
answer('GET open', 'dedozoda.news/lists', ({ category_id, ...query }) =>
  page(
    news
      .filter((article) => String(article.category_id) === category_id)
      .map(({ id, thumb, title, updatetime }) => ({ id, thumb, title, updatetime })),
    query,
  ),
)
answer('GET open', 'dedozoda.news/detail/id/:id', ({ id }, { origin }) => {
  const article = find(news, id)
  // The count goes up before the fields are read, so the reply includes this view.
  article.view_count++
  const { title, thumb, updatetime, view_count, content } = article
  // Image paths such as `src="/a.png"` get the origin in front.
  return { news: { title, thumb, updatetime, view_count, content: content.replaceAll('src="/', `src="${origin}/`) } }
})
