/*
 * Returns id, name and `first` of each known city.
 */
import { cities } from '../records/dictionaries.ts'
import { answer } from '../service.ts'

answer('GET open', 'dedozoda.site_city/get_cities', () => cities.map(({ id, name, first }) => ({ id, name, first })))
