import type { SiteCity } from '@/api'
import { byId, isSameId, text } from '@/api/values'
import { groupBy } from '@/records/lists'
import { isMobile } from '@/records/phone'

export interface AgentForm {
  agent_name: string
  contact_name: string
  contact_phone: string
  license_img: string
  cities: SiteCity[]
}

/** The first error in the form. Fields with only blanks count as filled in. */
export function applyRefusal({ agent_name, contact_name, contact_phone, cities }: AgentForm) {
  if (!agent_name) return { name: 'agent_name', text: '请输入代理商名称' } as const
  if (!contact_name) return { name: 'contact_name', text: '请输入联系人姓名' } as const
  if (!isMobile(contact_phone)) return { name: 'contact_phone', text: '请输入正确的联系电话' } as const
  if (!cities.length) return { name: 'cities', text: '请选择意向代理城市' } as const
}

/** Groups cities by initial, or by the first character of the name if the record has no initial. */
export function groupedCities(cities: readonly SiteCity[]): [key: string, cities: SiteCity[]][] {
  const groups = groupBy(cities, ({ first, name }) => (first || text(name).charAt(0)).toUpperCase())
  return [...groups].sort(([a], [b]) => (a < b ? -1 : 1))
}
export const toggleCity = (chosen: readonly SiteCity[], city: SiteCity): SiteCity[] =>
  byId(chosen, city.id) ? chosen.filter(({ id }) => !isSameId(id, city.id)) : [...chosen, city]
