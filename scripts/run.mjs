/** Runs the given command after installing missing packages. */
import { install, run } from './install.mjs'

install()
run(process.argv.slice(2).join(' '))
