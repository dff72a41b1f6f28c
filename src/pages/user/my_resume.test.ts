/*
 * Checks how an edited, new or deleted resume entry changes the list it belongs to.
 */
import { expect, test } from 'vitest'
import type { Skill } from '@/api'
import { withItem } from './my_resume'

/**
 * The same id as text and as a number: both must count as one entry, or a change would add a
 * duplicate.
 */
const old: Skill = { id: '1', skill_name: '电工' }
const changed: Skill = { id: 1, skill_name: '焊工' }
const added: Skill = { id: 2, skill_name: '钳工' }

test.each<[string, id: number | undefined, item: Skill | undefined, expected: Skill[]]>([
  ['changed', 1, changed, [changed]],
  ['new', undefined, added, [old, added]],
  ['new, and in the list already', undefined, changed, [changed]],
  ['new, but without the id by which it could be changed', undefined, { skill_name: '钳工' }, [old]],
  ['gone', 1, undefined, []],
])('an item that is %s', (_, id, item, expected) => expect(withItem([old], id, item)).toEqual(expected))
