/** Runs an installed command, once everything is installed. */
import { install, run } from './install.mjs'

install()
run(process.argv.slice(2).join(' '))
