/*
 * Checks that search terms pass unchanged, numeric ids become numbers, and anything else yields an
 * empty query.
 */
import { expect, test } from 'vitest'
import { readParam } from './employ_skills_train'

test.each([
  ['{"q":""}', { q: '' }],
  ['{"q":"急救&照护 100%=1"}', { q: '急救&照护 100%=1' }],
  ['{"category_id":"3","major_id":-1}', { category_id: 3, major_id: -1 }],
  ['{"category_id":"3 or 1","token":"x","page":9,"pagesize":1000,"level_id":null,"status":""}', {}],
  ['{', {}],
  ['null', {}],
  ['[1]', {}],
  [undefined, {}],
])('%s asks for %o', (param, query) => {
  // `toEqual` ignores keys that are undefined, so `q` may be present in the result for {}.
  expect(readParam(param)).toEqual(query)
})
