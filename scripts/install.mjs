/** Installs missing and outdated packages. Imports only Node's own modules, because no others may be installed yet. */
import { spawnSync } from 'node:child_process'
import { statSync } from 'node:fs'
import { delimiter, resolve } from 'node:path'

const modifiedAt = (path) => statSync(path, { throwIfNoEntry: false })?.mtimeMs ?? 0

/** Runs a shell command, and returns whether it has succeeded. */
export const succeeds = (command) => spawnSync(command, { shell: true, stdio: 'inherit' }).status === 0

/** Runs a shell command, and exits the process if it fails. */
export const run = (command) => succeeds(command) || process.exit(1)

export function install() {
  process.chdir(resolve(import.meta.dirname, '..'))
  // So that installed commands can be called by their names.
  process.env.PATH = [resolve('node_modules/.bin'), process.env.PATH].join(delimiter)
  if (modifiedAt('node_modules/.package-lock.json') >= modifiedAt('package-lock.json')) return
  console.log('Installing packages …')
  run('npm ci --include=dev --no-audit --no-fund')
}
