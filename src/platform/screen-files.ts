import type { Component } from 'vue'
import { routes, type Route } from '@/routes'

/** Where the code of every screen lies: a long list, which the start of the app does without. */
export const screenFiles = import.meta.glob<{ default: Component }>('../{pages,pagesA}/**/*.vue')

export const fetchTabFiles = () =>
  Promise.all(
    Object.entries(routes).map(([route, { tab }]: [string, (typeof routes)[Route]]) => tab && screenFiles[`../${route}.vue`]?.()),
  )
