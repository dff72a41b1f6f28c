import { expect, test, vi } from 'vitest'
import { ref } from 'vue'
import type { Reply, Switch } from '@/api'
import { core } from '@/services/core'
import { useFavourite } from './use-favourite'

test('what was kept although its answer was lost is kept by the next tap, not let go', async () => {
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
  expect([record.value.is_fav, isKept]).toEqual([true, true])
  await tap()
  expect([record.value.is_fav, isKept]).toEqual([false, false])
})
