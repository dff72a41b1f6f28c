/*
 * Lists the departments of the caller's company, reduced to id, name and is_system.
 */
import { companyOf } from '../records/companies.ts'
import { departmentsOf } from '../records/departments.ts'
import { answer } from '../service.ts'

answer('GET', 'dedozoda.department/list', (_, { me }) => ({
  list: departmentsOf(companyOf(me)).map(({ id, name, is_system }) => ({ id, name, is_system })),
}))
