import { ref } from 'vue'
import type { PageSource, RowIn } from '@/tamsi/util/paging'
import { usePagedList } from './use-paged-list'

/** A list that is searched for a text: what is typed after the first page does not change those that follow. */
export function useSearchList<Data, Row = RowIn<Data>>(
  load: (q: string, page: number) => Promise<{ data: Data } | undefined>,
  first = '',
  paging: Omit<PageSource<Row, Data>, 'load'> = { unique: true },
) {
  const q = ref(first)
  let asked = first
  const list = usePagedList<Data, Row>((page) => {
    if (page === 1) asked = q.value
    return load(asked, page)
  }, paging)
  void list.fetch()
  return { q, list }
}
