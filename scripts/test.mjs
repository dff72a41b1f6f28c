/** Runs all checks that a change must pass, in parallel where they don't need the build. Arguments filter the tests by path. */
import { spawn } from 'node:child_process'
import { install } from './install.mjs'

install()
const { installChromium, installFonts } = await import('./chromium.mjs')
installChromium()
installFonts()

const names = process.argv.slice(2).join(' ')
// The flag comes last: in front of the names, it would take the first one as its value.
const some = names && ` ${names} --pass-with-no-tests`
const failed = []
let results = ''

/** Resolves to whether the command has succeeded. `isLive` prints its output as it arrives, not at the end. */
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
    // `every-screen.spec.ts` needs Vue's warnings.
    (await step('development build', 'vite build --logLevel warn --outDir dist-checked', { env: { NODE_ENV: 'development' } }))
  // The type check needs `src/components.d.ts`, which the build writes.
  await Promise.all([step('types', 'vue-tsc'), isBuilt && step('journeys', `playwright test${some}`, { isLive: true })])
  return isBuilt
}

const [isBuilt] = await Promise.all([
  build(),
  step('format', 'prettier --check .'),
  step('lint', 'eslint .'),
  step('unit tests', `vitest run${some}`),
])

/** The summary lines of the test runners: `Tests  1 failed | 9 passed (10)` and `  9 passed (3.2s)`. */
const summaries = results.replace(/\x1b\[[\d;]*m/g, '').match(/^ +(Tests +\d.*|\d+ (passed|failed)( \(.*\))?)$/gm) ?? []
const count = (word) =>
  [...summaries.join('\n').matchAll(new RegExp(`(\\d+) ${word}`, 'g'))].reduce((sum, [, number]) => sum + Number(number), 0)

if (failed.length) console.log(`\nFailed: ${failed.join(', ')}${isBuilt ? '' : '; the journeys need a build'}`)
console.log(`\n${count('passed')} passed, ${count('failed')} failed`)
process.exitCode = failed.length ? 1 : 0
