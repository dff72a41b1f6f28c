/** Where people work in a company. */
import type { Company } from './companies.ts'
import { idsFrom } from './lists.ts'

interface Department {
  id: number
  company: Company
  name: string
  /** Each company has one for every kind of employment from the start. */
  is_system: boolean
}
const departments: Department[] = []
const newId = idsFrom(801)

export function addDepartment(company: Company, name: string, is_system = false): Department {
  const department = { id: newId(), company, name, is_system }
  departments.push(department)
  return department
}

/** By the kind of employment: 1 full-time, 2 gig work, 3 part-time, 4 dispatched. */
const systemNames: Record<number, string> = { 1: '正式员工', 4: '派遣员工', 3: '兼职员工', 2: '零工' }
export function departmentsOf(company: Company): Department[] {
  const known = () => departments.filter((department) => department.company === company)
  if (!known().some(({ is_system }) => is_system))
    for (const name of Object.values(systemNames)) addDepartment(company, name, true)
  return known()
}
export const defaultDepartment = (company: Company, type: number): Department =>
  departmentsOf(company).find(({ name, is_system }) => is_system && name === (systemNames[type] ?? systemNames[1]))!
