/** All that must hold before a change lands. What does not need the build runs beside it. Parts of names choose among the tests. */
import { spawn } from 'node:child_process'
import { install } from './install.mjs'

install()
const { installChromium, installFonts } = await import('./chromium.mjs')
installChromium()
installFonts()

const names = process.argv.slice(2).join(' ')
// Before the names, the switch would take the first of them for its value.
const some = names && ` ${names} --pass-with-no-tests`
const failed = []
let results = ''

/** Resolves to whether the step has passed. Its output comes whole once it has ended, or at once when it is live. */
function step(name, command, { env = {}, isLive = false } = {}) {
  const began = Date.now()
  return new Promise((resolve) => {
    const child = spawn(command, { shell: true, env: { ...process.env, ...env }, stdio: ['ignore', 'pipe', 'pipe'] })
    let output = ''
    for (const stream of [child.stdout, child.stderr])
      stream.setEncoding('utf8').on('data', (text) => {
        output += text
        if (isLive) process.stdout.write(text)
      })
    child.on('close', (code) => {
      if (code) failed.push(name)
      if (!isLive && (code || name === 'unit tests')) console.log(`\n${output.trim()}`)
      console.log(`${code ? '✘' : '✔'} ${name} (${((Date.now() - began) / 1000).toFixed(1)} s)`)
      results += output
      resolve(!code)
    })
  })
}

async function build() {
  const isBuilt =
    (await step('build', 'vite build --logLevel warn')) &&
    // With Vue's warnings, for the journey that opens every screen.
    (await step('development build', 'vite build --logLevel warn --outDir dist-checked', { env: { NODE_ENV: 'development' } }))
  // The build also writes down the types of the components.
  await Promise.all([step('types', 'vue-tsc'), isBuilt && step('journeys', `playwright test${some}`, { isLive: true })])
  return isBuilt
}

const [isBuilt] = await Promise.all([
  build(),
  step('format', 'prettier --check .'),
  step('lint', 'eslint .'),
  step('unit tests', `vitest run${some}`),
])

/** Adds up what the test runners say at their ends: `Tests  1 failed | 9 passed (10)` and `  9 passed (3.2s)`. */
const summaries = results.replace(/\x1b\[[\d;]*m/g, '').match(/^ +(Tests +\d.*|\d+ (passed|failed)( \(.*\))?)$/gm) ?? []
const count = (word) =>
  [...summaries.join('\n').matchAll(new RegExp(`(\\d+) ${word}`, 'g'))].reduce((sum, [, number]) => sum + Number(number), 0)

if (failed.length) console.log(`\nFailed: ${failed.join(', ')}${isBuilt ? '' : '; the journeys need a build'}`)
console.log(`\n${count('passed')} passed, ${count('failed')} failed`)
process.exitCode = failed.length ? 1 : 0
