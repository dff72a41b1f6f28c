/*
 * Lists, adds and deletes the work addresses of the caller's company. The handlers share the
 * addresses array on the company record and change it in place.
 */
import { companyOf, newAddressId } from '../records/companies.ts'
import { areaPath, nearestCity } from '../records/dictionaries.ts'
import { Refusal } from '../refusal.ts'
import { answer, find } from '../service.ts'

answer('GET', 'dedozoda.company_address/index', (_, { me }) => companyOf(me).addresses)

/** Finds out the area: the nearest city, and the district that the address names, else the first one. */
answer('POST', 'dedozoda.company_address/add_address', ({ lat, lng, address_name, address, house_number }, { me }) => {
  // Coordinates that are missing, unreadable or exactly 0 are refused along with an empty address.
  if (!address || !Number(lat) || !Number(lng)) throw new Refusal('工作地址错误')
  const [province, city] = areaPath(nearestCity(Number(lat), Number(lng)).id)
  const districts = city?.childlist ?? []
  const district = districts.find(({ name }) => address.includes(name)) ?? districts[0]
  const place = {
    id: newAddressId(),
    address_name,
    address,
    house_number,
    lat: Number(lat),
    lng: Number(lng),
    province_id: Number(province?.id),
    city_id: Number(city?.id),
    district_id: Number(district?.id),
  }
  companyOf(me).addresses.push(place)
  return place
})
answer('POST', 'dedozoda.company_address/del', ({ id }, { me }) => {
  const { addresses } = companyOf(me)
  // splice would take -1 as the last entry, so this relies on find returning an element of this
  // same array.
  addresses.splice(addresses.indexOf(find(addresses, id)), 1)
})
