/** All that must hold before a change lands. What does not need the build runs beside it. */
import { spawn } from 'node:child_process'
import { install } from './install.mjs'

install()
const { installChromium } = await import('./chromium.mjs')
installChromium()

const failed = []
/** Resolves to whether the step has passed; its output comes whole, once it has ended. */
function step(name, command, env = {}) {
  const began = Date.now()
  return new Promise((resolve) => {
    const child = spawn('npx', command.split(' '), { env: { ...process.env, ...env }, stdio: ['ignore', 'pipe', 'pipe'] })
    let output = ''
    for (const stream of [child.stdout, child.stderr]) stream.on('data', (text) => (output += text))
    child.on('close', (code) => {
      console.log(`\n${code ? '✘' : '✔'} ${name} (${((Date.now() - began) / 1000).toFixed(1)} s)`)
      if (code) failed.push(name)
      if (code || /tests|journeys/.test(name)) console.log(output.trim())
      resolve(!code)
    })
  })
}

const build = async () =>
  (await step('build', 'vite build --logLevel warn')) &&
  // With Vue's warnings, for the journey that opens every screen.
  (await step('build with warnings', 'vite build --logLevel warn --outDir dist-checked', { NODE_ENV: 'development' })) &&
  (await step('types', 'vue-tsc'))

await Promise.all([step('format', 'prettier --check .'), step('lint', 'eslint .'), step('unit tests', 'vitest run'), build()])
if (!failed.length) await step('journeys', 'playwright test')

if (failed.length) {
  console.error(`\nFailed: ${failed.join(', ')}`)
  process.exit(1)
}
