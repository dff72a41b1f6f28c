import type { Component } from 'vue'

/** Where the code of every screen lies: a long list, which the start of the app does without. */
export const screenFiles = import.meta.glob<{ default: Component }>('../{pages,pagesA}/**/*.vue')
