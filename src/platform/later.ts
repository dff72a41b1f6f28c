/** What the first look at the app does without, and the first tap may need: it comes between the two. */
import type { Component } from 'vue'
import { routes, type Route } from '@/routes'
import { keepScale, leaveWithEscape, makeRoomForKeyboard } from './keyboard'
import '../static/css/pieces.css'

export { default as Questions } from './Questions.vue'
export { swipeBack } from './swipe-back'

// On the home screen nothing is typed, and nothing lies over it.
makeRoomForKeyboard()
keepScale()
leaveWithEscape()

/** Where the code of every screen lies. The home screen's comes with the start. */
export const screenFiles = import.meta.glob<{ default: Component }>(['../{pages,pagesA}/**/*.vue', '!../pages/public/index.vue'])

export const fetchTabFiles = () =>
  Promise.all(
    Object.entries(routes).map(([route, { tab }]: [string, (typeof routes)[Route]]) => tab && screenFiles[`../${route}.vue`]?.()),
  )
