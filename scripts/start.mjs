/** Serves the app and the stand-in service from one port. */
import { install, run } from './install.mjs'

install()
run('npx', ['vite', ...process.argv.slice(2)])
