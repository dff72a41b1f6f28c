/** Finds or installs the Chromium for the end-to-end tests, the screenshots and the benchmark. */
import { spawnSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'
import { chromium } from '@playwright/test'
import { succeeds } from './install.mjs'

/** In order of preference: the headless shell has no window to draw, and takes a quarter of the time. */
const names = ['chromium-headless-shell', 'chromium', 'google-chrome', 'google-chrome-stable']

/** The path in the environment variable CHROMIUM, else the first browser on the PATH, else Playwright's own if installed. */
export function findChromium() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM
  const onPath = (process.env.PATH ?? '').split(delimiter).flatMap((dir) => names.map((name) => join(dir, name)))
  return [...onPath, chromium.executablePath()].find((path) => existsSync(path))
}

const hasApt = process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')
/** A failed `apt-get update` is ignored: an outdated package list will do if it has these packages. */
const aptGet = (packages) =>
  hasApt &&
  succeeds(`apt-get update -qq; DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends ${packages}`)

export function installChromium() {
  if (findChromium()) return
  console.log('Installing Chromium …')
  // On some systems the package of that name contains no browser, so look for one again.
  if (aptGet('chromium-headless-shell || apt-get install -y -qq --no-install-recommends chromium') && findChromium()) return
  if (hasApt && succeeds('playwright install --with-deps chromium')) return
  if (succeeds('playwright install chromium')) return
  console.error('Chromium could not be installed. Install it yourself, and set the environment variable CHROMIUM to its path.')
  process.exit(1)
}

/** Without a Chinese font, screenshots are unreadable, and the layout differs from that on a phone. */
export function installFonts() {
  const { status, stdout } = spawnSync('fc-list', [':lang=zh'], { encoding: 'utf8' })
  if (status !== 0 || !stdout) aptGet('fontconfig fonts-noto-cjk')
}
