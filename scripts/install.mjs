/** Installs what the lock file names, unless that has been done. Runs before anything is installed, so it needs Node alone. */
import { spawnSync } from 'node:child_process'
import { statSync } from 'node:fs'
import { delimiter, resolve } from 'node:path'

const age = (path) => statSync(path, { throwIfNoEntry: false })?.mtimeMs ?? 0

/** Answers whether the command has done its work. */
export const isDone = (command) => spawnSync(command, { shell: true, stdio: 'inherit' }).status === 0

/** Ends this script when the command fails. */
export const run = (command) => isDone(command) || process.exit(1)

export function install() {
  process.chdir(resolve(import.meta.dirname, '..'))
  // The installed commands are called by name.
  process.env.PATH = [resolve('node_modules/.bin'), process.env.PATH].join(delimiter)
  if (age('node_modules/.package-lock.json') >= age('package-lock.json')) return
  console.log('Installing packages …')
  run('npm ci --include=dev --no-audit --no-fund')
}
