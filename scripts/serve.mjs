/** Builds the app, then serves it and the stand-in service for as long as `work` runs. */
import { build, preview } from 'vite'

export async function serving(work) {
  // What is measured is the app as it ships, with the door by which `screens.mjs` opens screens.
  await build({ logLevel: 'warn', define: { 'import.meta.env.DEV': 'true' } })
  const server = await preview({ preview: { host: '127.0.0.1', port: Number(process.env.PORT ?? 4390) } })
  try {
    return await work(new URL(server.resolvedUrls.local[0]).origin)
  } finally {
    await server.close()
  }
}
