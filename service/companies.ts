/*
 * Builds a fixed set of sample companies on loading, the same names in each town, and serves them
 * as a filtered, paged list. Other values are derived from the positions of town and name, so they
 * come out the same on every start.
 */
import type { Company } from '../src/api/index.ts'
import { benefits, industries, pick, scales, towns, type Town } from './dictionaries.ts'
import { answer, page, type Written } from './service.ts'

interface Firm extends Written<Company> {
  town: Town
  industry_id: number
  scale_id: number
}

const names =
  `苏盐机械 洪泽湖食品 金湖电子 运河物流 清江纺织 云帆餐饮 新越商贸 华东精工 淮阴建材 盱眙水产 天工模具 安澜环保 百川供应链
同庆楼餐饮 晨光包装 远航汽配`.split(/\s/)

/**
 * The fourth name in the second town gets id 203. Ids stay unique as long as there are no more
 * than 100 names. Logos, full names, scales and statistics are left out at some positions, so
 * screens meet companies with gaps.
 */
export const firms: Firm[] = towns.flatMap((town, t) =>
  names.map((name, i) => {
    const industry = pick(industries, i + t)
    const scale = pick(scales, i * 3)
    return {
      id: (t + 1) * 100 + i,
      town,
      industry_id: Number(industry.id),
      scale_id: Number(scale.id),
      enterpriseinfo: {
        logo: i % 7 === 5 ? '' : `logo/${name.slice(0, 1)}.png`,
        full_name: i % 4 ? `${town.name}${name}有限公司` : '',
        company_name: `${town.name}${name}`,
      },
      city_name: town.name,
      company_scale_name: i % 6 === 4 ? undefined : scale.name,
      industry_category_name: industry.name,
      statistics: i % 9 === 8 ? undefined : { job_count: String(2 + (i % 5)) },
      benefits: benefits.filter((_, b) => (i + b) % 3 === 0),
      top: Number(i < 2),
    }
  }),
)

answer('dedozoda.company/lists', ({ q, category_id, scale_id, ...query }, { cityid }) => {
  // An empty filter passes everything. Ids are compared as text because they arrive that way.
  const found = firms.filter(
    (firm) =>
      (!cityid || firm.town.id === cityid) &&
      (!q || firm.enterpriseinfo?.company_name?.includes(q)) &&
      (!category_id || String(firm.industry_id) === category_id) &&
      (!scale_id || String(firm.scale_id) === scale_id),
  )
  return page(found, query)
})
