import { expect, test, vi } from 'vitest'
import { ref } from 'vue'
import type { Switch } from '@/api'
import { core } from '@/services/core'
import { useFavourite } from './use-favourite'

test('a tap after a lost answer keeps the record, as the one before it should have', async () => {
  vi.spyOn(core, 'requireUserLogin').mockReturnValue({ token: 'a', id: 1, group_id: 1, mobile: '', nickname: '' })
  const record = ref<{ is_fav: Switch }>({ is_fav: false })
  let isKept = false
  let isLost = true
  const tap = useFavourite(record, async (fail) => {
    isKept = !isKept
    if (!isLost) return { code: 1, msg: '', data: { is_fav: isKept } }
    isLost = false
    fail()
  })
  await tap()
  expect(record.value.is_fav).toBe(false)
  await tap()
  expect([record.value.is_fav, isKept]).toEqual([true, true])
  await tap()
  expect([record.value.is_fav, isKept]).toEqual([false, false])
})
