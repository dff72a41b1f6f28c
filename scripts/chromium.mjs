/** The browser of the journeys, the pictures and the bench. */
import { spawnSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'
import { chromium } from '@playwright/test'
import { isDone } from './install.mjs'

/** The first has no window to draw, and takes a quarter of the time. */
const names = ['chromium-headless-shell', 'chromium', 'google-chrome', 'google-chrome-stable']

/** The one named by the setting CHROMIUM, else the first on the PATH, else Playwright's own where it is installed. */
export function findChromium() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM
  const onPath = (process.env.PATH ?? '').split(delimiter).flatMap((dir) => names.map((name) => join(dir, name)))
  return [...onPath, chromium.executablePath()].find((path) => existsSync(path))
}

const hasApt = process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')
/** An outdated list of packages is no hindrance as long as it names these. */
const aptGet = (packages) =>
  hasApt &&
  isDone(`apt-get update -qq; DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends ${packages}`)

export function installChromium() {
  if (findChromium()) return
  console.log('Installing Chromium …')
  // Some systems have a package of that name without a browser in it.
  if (aptGet('chromium-headless-shell || apt-get install -y -qq --no-install-recommends chromium') && findChromium()) return
  if (hasApt && isDone('playwright install --with-deps chromium')) return
  if (isDone('playwright install chromium')) return
  console.error('No Chromium could be installed. Install one, and name it with the setting CHROMIUM.')
  process.exit(1)
}

/** Without Chinese letters no picture is of use, and nothing stands where it stands on a phone. */
export function installFonts() {
  const { status, stdout } = spawnSync('fc-list', [':lang=zh'], { encoding: 'utf8' })
  if (status !== 0 || !stdout) aptGet('fontconfig fonts-noto-cjk')
}
