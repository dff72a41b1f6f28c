/** Code that the home screen doesn't need, but the first tap may: it loads some seconds after the start, or with that tap. */
import type { Component } from 'vue'
import { routes, type Route } from '@/routes'
import { makeRoomForKeyboard, preventFocusZoom } from './keyboard'
import '../static/css/pieces.css'

export { default as Questions } from './Questions.vue'
export { swipeBack } from './swipe-back'

// Not needed earlier: the home screen has no text fields.
makeRoomForKeyboard()
preventFocusZoom()

/** The `import()` of every screen, by file. The home screen is in the first bundle. */
export const screenFiles = import.meta.glob<{ default: Component }>(['../{pages,pagesA}/**/*.vue', '!../pages/public/index.vue'])

/** Loads the code of all tab screens. */
export const fetchTabFiles = () =>
  Promise.all(
    Object.entries(routes).map(([route, { tab }]: [string, (typeof routes)[Route]]) => tab && screenFiles[`../${route}.vue`]?.()),
  )
