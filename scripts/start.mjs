/** Serves the app and the stand-in service from one port. */
import { install, run } from './install.mjs'

install()
run(['vite --bypass-lock', ...process.argv.slice(2)].join(' '))
