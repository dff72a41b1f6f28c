import { shallowRef, type ShallowRef } from 'vue'
import type { PagedList } from './use-paged-list'

interface ListTab {
  title: string
  list: Pick<PagedList, 'fetch' | 'rows'>
}

/**
 * Tabs that each keep a list of their own, one that `waits`, while the screen lives. The first one loads at once, and a tap on a tab
 * asks for its next page; with `atOnce` all of them load, and a tap only asks for a list that has nothing yet.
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
