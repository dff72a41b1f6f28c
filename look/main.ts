/** Every class and every component of the kit, drawn by the app's own styles and code. It is for development, and no part of the build. */
import '@/static/css/global.css'
import '@/static/css/pieces.css'
import { createApp } from 'vue'
import Board from './board.vue'

createApp(Board).mount('#look')
// The browser has looked for it before it was there.
document.getElementById(location.hash.slice(1))?.scrollIntoView()
