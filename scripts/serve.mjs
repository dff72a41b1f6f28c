/** Serves the built app and the stand-in service for as long as `work` runs. */
import { spawn } from 'node:child_process'

export async function serving(port, work) {
  const origin = `http://127.0.0.1:${port}`
  const args = ['vite', 'preview', '--host', '127.0.0.1', '--strictPort', '--bypass-lock', '--port', String(port)]
  const server = spawn('npx', args, { detached: true, stdio: 'ignore' })
  try {
    while (!(await fetch(origin).catch(() => undefined))) await new Promise((resolve) => setTimeout(resolve, 100))
    return await work(origin)
  } finally {
    process.kill(-server.pid)
  }
}
