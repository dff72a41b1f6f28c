/*
 * Checks which record id a link opens and how encoded scenes are parsed, including malformed ones.
 */
import { expect, test } from 'vitest'
import { readEncodedScene, sharedId } from './scene'

// If the first part has no value, `id` is used, even when a later part has one.
test.each([
  [{ id: '7' }, '7'],
  [{ scene: 'id=12&u=5' }, '12'],
  [{ scene: 'job=7', id: '1' }, '7'],
  [{ scene: 'u&id=3', id: '1' }, '1'],
  [{ scene: '100%', id: '1' }, '1'],
  [{}, ''],
])('%o opens the record "%s"', (query, id) => expect(sharedId(query)).toBe(id))

test.each([
  ['h%3D12', { h: '12' }],
  ['h=12&x', { h: '12' }],
  ['tw=7%26h%3D8', { tw: '7', h: '8' }],
  ['100%', {}],
  [undefined, {}],
])('the scene %s is read as %o', (scene, said) => expect(readEncodedScene(scene)).toEqual(said))
