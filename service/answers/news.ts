/*
 * Serves fixed headlines three to a page; `pagesize` follows the spread, so it overrides the
 * caller's.
 */
import { answer, page } from '../service.ts'

const news = ['春季招聘会报名开始，百家企业现场招人', '关于调整最低工资标准的通知', '谨防以招聘为名收取费用']
answer('GET open', 'dedozoda.news/announcement', (query) =>
  page(
    news.map((title) => ({ title })),
    { ...query, pagesize: '3' },
  ),
)
