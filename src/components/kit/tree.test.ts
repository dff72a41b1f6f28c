/*
 * Checks the depth of a tree and the search for an entry's path, with ids compared as text.
 */
import { expect, test } from 'vitest'
import { depthOf, pathOf } from './tree'

const keys = { id: 'id', name: 'category_name', children: 'childlist' }
const tree = [
  { id: 1, childlist: [{ id: 11, childlist: [{ id: 111 }, { id: 5 }] }, { id: 12 }] },
  { id: 5, childlist: null },
]

test('a tree is as deep as its deepest entry', () => {
  expect([depthOf([], keys), depthOf([{ id: 1 }], keys), depthOf(tree, keys)]).toEqual([1, 1, 3])
})

// The id 5 occurs twice. With three levels the search goes down into the first branch and finds
// `[0, 0, 1]`; with two it can't get there and finds `[1]`.
test.each([
  ['5', 3, [0, 0, 1]],
  [5, 2, [1]],
  [12, 3, [0, 1]],
  [111, 2, undefined],
  [99, 3, undefined],
])('the first entry with id %s within %i levels', (id, levels, path) => expect(pathOf(tree, id, keys, levels)).toEqual(path))
