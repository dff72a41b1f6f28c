import { expect, test, vi } from 'vitest'
import { ref } from 'vue'
import type { Switch } from '@/api'
import { core } from '@/services/core'
import { useFavourite } from './use-favourite'

test('a tap after a lost answer keeps the record, as the one before it should have', async () => {
  vi.spyOn(core, 'requireUserLogin').mockReturnValue(true)
  const record = ref<{ is_fav: Switch }>({ is_fav: 0 })
  let isKept = false
  let isLost = true
  const tap = useFavourite(record, async (fail) => {
    isKept = !isKept
    if (!isLost) return { code: 1, msg: '', data: { is_fav: isKept ? 1 : 0 } }
    isLost = false
    fail()
  })
  await tap()
  expect(record.value.is_fav).toBe(0)
  await tap()
  expect([record.value.is_fav, isKept]).toEqual([1, true])
  await tap()
  expect([record.value.is_fav, isKept]).toEqual([0, false])
})
