import { shallowRef, type ShallowRef } from 'vue'
import type { PagedList } from './use-paged-list'

interface ListTab {
  title: string
  list: Pick<PagedList, 'fetch' | 'rows'>
}

/**
 * Tabs that each have a paged list of their own, created with `waits`. The first list loads at once, and a tap on a tab loads the next
 * page of its list. With `atOnce` all lists load at once, and a tap only loads a list that is still empty.
 */
export function useListTabs<Tab extends ListTab>(tabs: readonly Tab[], { atOnce = false } = {}) {
  const nav = shallowRef(tabs[0]!) as ShallowRef<Tab>
  for (const { list } of atOnce ? tabs : tabs.slice(0, 1)) void list.fetch()

  function choose(tab: Tab) {
    nav.value = tab
    if (!atOnce || !tab.list.rows.length) void tab.list.fetch()
  }
  return { tabs, nav, choose }
}
