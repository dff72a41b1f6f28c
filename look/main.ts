/** Catalogue of all CSS classes and kit components, rendered by the app's own code. For development only: the build leaves it out. */
import '@/static/css/global.css'
import '@/static/css/pieces.css'
import { createApp } from 'vue'
import Board from './board.vue'

createApp(Board).mount('#look')
// The browser looked for the anchor before the page was rendered.
document.getElementById(location.hash.slice(1))?.scrollIntoView()
