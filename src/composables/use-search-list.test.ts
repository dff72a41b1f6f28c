/*
 * Checks that a new search text takes effect only when the list starts again from page 1.
 */
import { effectScope, nextTick } from 'vue'
import { expect, test } from 'vitest'
import { useSearchList } from './use-search-list'

test('what is typed changes the next search, not the pages of this one', async () => {
  const asked: string[] = []
  const { q, list } = effectScope().run(() =>
    useSearchList(async (q, page) => {
      asked.push(`${q} ${page}`)
      return { data: Array.from({ length: 10 }, (_, i) => ({ id: page * 10 + i })) }
    }, '电工'),
  )!
  await nextTick()
  // Page 1 was requested by `useSearchList` itself, so this asks for page 2.
  await list.fetch()
  q.value = '焊工'
  await list.fetch()
  await list.reload()
  expect(asked).toEqual(['电工 1', '电工 2', '电工 3', '焊工 1'])
})
