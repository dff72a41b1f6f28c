/*
 * Checks the dictionary getters: caching, the "any" entry, the shape of the area tree and the
 * default city. Each test fills `answers` by endpoint name, and the replaced `fetch` replies from
 * it and notes the name in `asked`. The length of `asked` thus shows which calls went past the
 * cache.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { util } from '.'

let answers: Record<string, unknown>
let asked: string[]
beforeEach(() => {
  localStorage.clear()
  asked = []
  vi.stubGlobal('fetch', async (url: string) => {
    // The name includes the query, hence the key `districts_with?city_id=887` below. A name
    // without an answer gets code 0.
    const [, name = ''] = /common\/(.*)/.exec(url) ?? []
    asked.push(name)
    return Response.json(name in answers ? { code: 1, data: answers[name] } : { code: 0 })
  })
})

test('a list is loaded once, unless the cache is bypassed', async () => {
  answers = { benefits: [{ id: 1, name: '双休' }] }
  await util.getBenefits()
  expect([await util.getBenefits(), asked.length]).toEqual([answers.benefits, 1])
  await util.getBenefits(false)
  expect(asked.length).toBe(2)
})

test('an empty list is not cached', async () => {
  answers = { company_scales: [] }
  // Had this empty list been cached, the second call would return it instead of the new entry.
  await util.getCompanyScales()
  answers = { company_scales: [{ id: 1, name: '1-49人' }] }
  expect(await util.getCompanyScales()).toHaveLength(1)
})

test('"any" is left out of the result, but not of the cache', async () => {
  // The id is text here, since the getter compares it as a number.
  answers = { work_experience: [{ id: 1 }, { id: '-1' }, { id: 2 }] }
  expect(await util.getWorkExperienceOptions(true)).toEqual([{ id: 1 }, { id: 2 }])
  expect(await util.getWorkExperienceOptions()).toHaveLength(3)
  expect(asked).toEqual(['work_experience'])
})

test.each(['children', 'childlist'])('an area tree comes with %s, and has all its levels', async (key) => {
  const named = (name: string, below: object[]) => ({ id: name, name, [key]: below })
  answers = { area_tree: [named('江苏省', [named('淮安市', [{ id: 1, name: '清江浦区' }])])] }
  const [province] = (await util.getAreasTree())!
  expect(province?.childlist?.[0]?.childlist).toMatchObject([{ name: '清江浦区' }])
})

test('the districts are those of the present city', async () => {
  answers = { 'districts_with?city_id=887': [] }
  expect([await util.getAreas(), asked]).toEqual([[], ['districts_with?city_id=887']])
})
