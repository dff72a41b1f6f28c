/*
 * Checks the order in which sources for the place of work are tried, on a small tree of provinces,
 * cities and districts.
 */
import { expect, test } from 'vitest'
import type { Area } from '@/api'
import { likelyArea } from './work-area'

const area = (id: number, name: string, childlist?: Area[]): Area => ({ id, name, childlist })
const tree = [
  area(1, '江苏省', [
    area(887, '淮安市', [area(8871, '清江浦区'), area(8873, '淮安区')]),
    area(870, '苏州市', [area(8701, '姑苏区')]),
  ]),
]
// In the last case district 8871 isn't in city 870 and the registered district is 0, so the
// default applies.
test.each([
  [undefined, undefined, '淮安区'],
  [undefined, { district_id: '8701' }, '姑苏区'],
  [{ city_id: 887, district_id: 8871 }, { district_id: 8701 }, '清江浦区'],
  [{ city_id: 870, district_id: 8871 }, { district_id: 0 }, '淮安区'],
])('from the position %o and the registered address %o, the guessed area is %s', (here, registered, name) => {
  expect(likelyArea(tree, here, registered)?.[2]?.name).toBe(name)
})
