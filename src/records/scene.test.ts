import { expect, test } from 'vitest'
import { sharedId } from './scene'

test.each([
  [{ id: '7' }, '7'],
  [{ scene: 'id=12&u=5' }, '12'],
  [{ scene: 'job=7', id: '1' }, '7'],
  [{ scene: 'u&id=3', id: '1' }, '1'],
  [{ scene: '100%', id: '1' }, '1'],
  [{}, ''],
])('%o opens the record "%s"', (query, id) => expect(sharedId(query)).toBe(id))
