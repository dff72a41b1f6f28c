/** The browser of the journeys, the pictures and the bench. */
import { spawnSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'
import { chromium } from '@playwright/test'

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']

/** The one named by the setting CHROMIUM, else the first on the PATH, else Playwright's own where it is installed. */
export function findChromium() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM
  const onPath = (process.env.PATH ?? '').split(delimiter).flatMap((dir) => names.map((name) => join(dir, name)))
  return [...onPath, chromium.executablePath()].find((path) => existsSync(path))
}

const isDone = (command, args) => spawnSync(command, args, { stdio: 'inherit' }).status === 0
const aptGet = (...packages) =>
  existsSync('/usr/bin/apt-get') &&
  process.getuid?.() === 0 &&
  isDone('apt-get', ['update', '-qq']) &&
  isDone('apt-get', ['install', '-y', '-qq', '--no-install-recommends', ...packages])

export function installChromium() {
  if (findChromium()) return
  console.log('Installing Chromium …')
  if (aptGet('chromium') || isDone('npx', ['playwright', 'install', 'chromium'])) return
  console.error('No Chromium could be installed. Install one, and name it with the setting CHROMIUM.')
  process.exit(1)
}

/** Pictures of the screens are of no use without Chinese letters. */
export function installFonts() {
  const { status, stdout } = spawnSync('fc-list', [':lang=zh'], { encoding: 'utf8' })
  if (status !== 0 || !stdout) aptGet('fontconfig', 'fonts-noto-cjk')
}
