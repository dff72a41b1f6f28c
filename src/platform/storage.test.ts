/*
 * Checks that `storage` falls back to memory when `localStorage` refuses a value or is missing,
 * and that `set` returns whether the value was really stored.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { storage } from './storage'

afterEach(() => vi.unstubAllGlobals())

test('a value that a full storage refuses lasts as long as the app runs, and replaces the older one', () => {
  const kept = new Map([['city', '"old"']])
  let isFull = true
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => kept.get(key) ?? null,
    removeItem: (key: string) => kept.delete(key),
    setItem(key: string, text: string) {
      if (isFull) throw new DOMException('full', 'QuotaExceededError')
      kept.set(key, text)
    },
  })
  // The size of 0 shows that the outdated entry is gone, so it can't return at the next start.
  expect([storage.set('city', 'new'), storage.get('city'), kept.size]).toEqual([false, 'new', 0])
  isFull = false
  expect([storage.set('city', 'newest'), storage.get('city'), kept.get('city')]).toEqual([true, 'newest', '"newest"'])
})

test('a value that cannot be read counts as missing', () => {
  localStorage.setItem('damaged', '{"expire":')
  expect(storage.get('damaged')).toBeUndefined()
  vi.stubGlobal('localStorage', undefined)
  // The first `get` finds nothing because the successful write in the test above left no copy in
  // memory.
  expect([storage.get('city'), storage.set('city', 1), storage.get('city')]).toEqual([undefined, false, 1])
})
