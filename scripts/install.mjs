/** Installs what the lock file names, unless that has been done. Runs before anything is installed, so it needs Node alone. */
import { spawnSync } from 'node:child_process'
import { statSync } from 'node:fs'

const age = (path) => statSync(path, { throwIfNoEntry: false })?.mtimeMs ?? 0

export function install() {
  if (age('node_modules/.package-lock.json') >= age('package-lock.json')) return
  console.log('Installing packages …')
  run('npm', ['ci', '--no-audit', '--no-fund'])
}

/** Ends this script when the command fails. */
export function run(command, args, options = {}) {
  const { status } = spawnSync(command, args, { stdio: 'inherit', shell: process.platform === 'win32', ...options })
  if (status !== 0) process.exit(status ?? 1)
}
