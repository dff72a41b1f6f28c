/** Builds the app that lies in `root`, then serves it and its stand-in service for as long as `work` runs. */
import { build, preview } from 'vite'

export async function serving(work, { root = process.cwd(), port = Number(process.env.PORT ?? 4390) } = {}) {
  // What is measured is the app as it ships, with the door by which `screens.mjs` opens screens.
  await build({ root, logLevel: 'warn', define: { 'import.meta.env.DEV': 'true' } })
  const server = await preview({ root, preview: { host: '127.0.0.1', port } })
  try {
    return await work(new URL(server.resolvedUrls.local[0]).origin)
  } finally {
    await server.close()
  }
}
