/*
 * Checks which province, city and district a new job preference starts with, for a given city and
 * region tree.
 */
import { expect, test } from 'vitest'
import type { Area } from '@/api'
import { placesOf } from './job_interest'

/**
 * An empty string in place of a child list must be read as no children. Ids are text in one place
 * and numbers in another, and must match all the same.
 */
const tree: Area[] = [
  { id: 2, name: '台湾省', childlist: '' as never },
  {
    id: 1,
    name: '江苏省',
    childlist: [
      { id: '887', name: '淮安市', childlist: [{ id: 8871, name: '清江浦区' }] },
      { id: 870, name: '苏州市', childlist: '' as never },
    ],
  },
]

test.each([
  [887, ['江苏省', '淮安市', '清江浦区']],
  ['870', ['江苏省', '苏州市']],
  [1, []],
  [999, []],
])('a new job preference in the city %s defaults to %j', (id, names) =>
  expect(placesOf({ id, name: '' }, tree).map(({ name }) => name)).toEqual(names),
)
