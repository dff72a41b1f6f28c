/*
 * Replaces `fetch` with a mock that records the address, so that the query built by `send` can be
 * checked without a network.
 */
import { expect, test, vi } from 'vitest'
import { send } from './http'

test('lists and records in a query are written as text, and empty values are left out', async () => {
  const asked = vi.fn<(url: string) => Promise<Response>>(async () => Response.json({}))
  vi.stubGlobal('fetch', asked)
  const data = { page: 1, ids: [4, 5], none: null, range: { from: '1-5' }, parts: [{ id: 1 }] }
  await send({ method: 'GET', url: 'https://files.example/', data })
  // Reading through `searchParams` decodes the values, so their encoding doesn't matter here.
  expect(Object.fromEntries(new URL(asked.mock.lastCall![0]).searchParams)).toEqual({
    page: '1',
    ids: '4,5',
    range: '{"from":"1-5"}',
    parts: '[{"id":1}]',
  })
})
