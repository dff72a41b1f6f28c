/** For tests that change state of all accounts, such as the platform's clock: each of them gets a stand-in service of its own. */
import { test as base } from '@playwright/test'
import { preview } from 'vite'
import { storageOf } from '../scripts/screens.mjs'

export const test = base.extend({
  baseURL: async ({}, use) => {
    const server = await preview({ preview: { host: '127.0.0.1', port: 0 } })
    await use(new URL(server.resolvedUrls!.local[0]!).origin)
    await server.close()
  },
  storageState: async ({ baseURL }, use) => use(storageOf(baseURL!) as never),
})
