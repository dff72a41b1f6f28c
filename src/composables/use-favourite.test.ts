/*
 * Plays a service that toggles a mark on each request and loses its first response, to check that
 * `useFavourite` ends where the user wanted.
 */
import { expect, test, vi } from 'vitest'
import { ref } from 'vue'
import type { Reply, Switch } from '@/api'
import { core } from '@/services/core'
import { useFavourite } from './use-favourite'

test('a record that was marked although the response was lost stays marked after the next tap', async () => {
  vi.spyOn(core, 'requireUserLogin').mockReturnValue({} as never)
  let isKept = false
  let isLost = true
  const record = ref<{ is_fav?: Switch }>({ is_fav: '0' as never })
  const tap = useFavourite(record, () => {
    isKept = !isKept
    const reply = isLost ? undefined : ({ code: 1, msg: '', data: { is_fav: isKept } } satisfies Reply)
    isLost = false
    return Promise.resolve(reply)
  })
  await tap()
  expect([record.value.is_fav, isKept]).toEqual(['0', true])
  await tap()
  // The service was already on, so one request switches it off. The user tapped an unmarked
  // record, so a second request must follow to mark it again.
  expect([record.value.is_fav, isKept]).toEqual([true, true])
  await tap()
  expect([record.value.is_fav, isKept]).toEqual([false, false])
})
