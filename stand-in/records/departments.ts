/*
 * Keeps the departments of all companies in one list and creates the system ones lazily, when a
 * company's departments are first read. Read them through departmentsOf, which does this seeding;
 * defaultDepartment relies on it to find the department for a kind of employment.
 */
import { EmploymentType } from '../../src/records/codes/employments.ts'
import type { Company } from './companies.ts'
import { newIds } from './lists.ts'

interface Department {
  id: number
  company: Company
  name: string
  /** Every company has one of these for each kind of employment from the start. */
  is_system: boolean
}
const departments: Department[] = []
const newId = newIds()

export function addDepartment(company: Company, name: string, is_system = false): Department {
  const department = { id: newId(), company, name, is_system }
  departments.push(department)
  return department
}

const systemNames: Record<number, string> = {
  [EmploymentType.fullTime]: '正式员工',
  [EmploymentType.dispatched]: '派遣员工',
  [EmploymentType.partTime]: '兼职员工',
  [EmploymentType.gig]: '零工',
}
export function departmentsOf(company: Company): Department[] {
  const known = () => departments.filter((department) => department.company === company)
  if (!known().some(({ is_system }) => is_system))
    for (const name of Object.values(systemNames)) addDepartment(company, name, true)
  return known()
}
/**
 * Unknown types fall back to the full-time department. Checking is_system keeps a company's own
 * department of the same name from matching.
 */
export const defaultDepartment = (company: Company, type: number): Department =>
  departmentsOf(company).find(
    ({ name, is_system }) => is_system && name === (systemNames[type] ?? systemNames[EmploymentType.fullTime]),
  )!
