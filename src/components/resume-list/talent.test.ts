/*
 * Checks the four texts of a talent card, in the order name, salary, facts and region, for an
 * empty, a full and a partly filled record.
 */
import { expect, test } from 'vitest'
import type { TalentCard } from '@/api'
import { facts, region, salary, talentName } from './talent'

const named = (name: string) => ({ id: 1, name })
// In the last case education is missing, so no separator is left between experience and age, and a
// city equal to its area appears once.
test.each<[object, string[]]>([
  [{}, ['人才', '面议/月', '', '不限']],
  [
    {
      personal: { realname: ' 李雷 ', work_experience: named('1-3年'), education_level: named('大专'), age: '28' },
      job_intention: {
        expect_salary: { name: '5-8K' },
        fav_city: { name: '淮安市', shortname: '淮安' },
        fav_area: { name: '淮阴区' },
      },
    },
    ['李雷', '5-8K/月', '1-3年丨大专丨28岁', '淮安·淮阴区'],
  ],
  [
    {
      personal: { work_experience: named('1-3年'), age: 28 },
      job_intention: { fav_city: { name: '苏州' }, fav_area: { name: '苏州' } },
    },
    ['人才', '面议/月', '1-3年28岁', '苏州'],
  ],
])('the texts on the card of %o', (card, texts) => {
  const talent = { id: 1, ...card } as unknown as TalentCard
  expect([talentName(talent), salary(talent), facts(talent), region(talent)]).toEqual(texts)
})
