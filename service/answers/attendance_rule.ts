/*
 * Lists the attendance rules of the caller's company, replacing the company object in each by its
 * id.
 */
import { companyOf } from '../records/companies.ts'
import { attendanceRulesOf } from '../records/departments.ts'
import { answer } from '../service.ts'

answer('GET, POST', 'dedozoda.attendance_rule/rules', (_, { me }) => ({
  rules: attendanceRulesOf(companyOf(me)).map(({ company, ...rule }) => ({ ...rule, company_id: company.id })),
}))
