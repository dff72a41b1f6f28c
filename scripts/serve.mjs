/** Builds the app in `root`, and serves it with its stand-in service while `work` runs. */
import { build, preview } from 'vite'

export async function serving(work, { root = process.cwd(), port = Number(process.env.PORT ?? 4390) } = {}) {
  // A production build, except that DEV adds `window.openScreen`, which `screens.mjs` needs.
  await build({ root, logLevel: 'warn', define: { 'import.meta.env.DEV': 'true' } })
  const server = await preview({ root, preview: { host: '127.0.0.1', port } })
  try {
    return await work(new URL(server.resolvedUrls.local[0]).origin)
  } finally {
    await server.close()
  }
}
