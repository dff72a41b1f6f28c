/*
 * Generates 34 talent cards per town once, when the module loads, and answers the resume list
 * request from that shared array. The card's index decides which fields are blank, null or
 * missing. Each request filters the cards by town, orders them and passes them to `page`.
 */
import type { TalentCard } from '../src/api/index.ts'
import { categories, educationLevels, pick, towns, workExperiences } from './dictionaries.ts'
import { answer, page, type Written } from './service.ts'

const family = [...'王李张刘陈杨赵黄周吴徐孙']
const given = ['晓雨', '建国', '婷', '志强', '海燕', '磊', '雪梅', '浩然', '丽', '俊杰', '文静']
const pays = ['4000-6000元', '6000-8000元', '5000-7000元', '']

const talents: (Written<TalentCard> & { town: (typeof towns)[number] })[] = towns.flatMap((town, t) =>
  Array.from({ length: 34 }, (_, i) => {
    const work = pick(pick(categories, i).childlist!, i)
    return {
      id: (t + 1) * 1000 + i,
      town,
      personal: {
        gender: String(1 + (i % 2)),
        realname: i % 11 === 7 ? '' : pick(family, i + t) + pick(given, i * 3),
        willing_dispatch: Number(i % 4 === 1),
        work_experience: i % 6 === 5 ? undefined : pick(workExperiences, i),
        education_level: pick(educationLevels, i + 1),
        age: 20 + ((i * 7) % 35),
      },
      job_intention:
        i % 13 === 12
          ? null
          : {
              fav_city: { name: `${town.name}市`, shortname: town.name },
              fav_area: pick(town.districts, i),
              fav_category: { category_name: work.category_name },
              expect_salary: { name: pick(pays, i) },
            },
      updatetime: Math.floor(Date.now() / 1000) - i * 40000,
    }
  }),
)

answer('dedozoda.resume/lists', ({ sort, ...query }, { cityid }) => {
  const found = talents.filter(({ town }) => !cityid || town.id === cityid)
  // Any sort but `new` drops every fifth match and reverses the rest: 34 matches lose indexes 4,
  // 9, 14, 19, 24 and 29, leaving 28. `filter` returns a new array, so `reverse` doesn't reorder
  // `talents`.
  return page(sort === 'new' ? found : found.filter((_, i) => i % 5 !== 4).reverse(), query)
})
