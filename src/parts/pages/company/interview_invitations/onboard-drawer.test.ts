/*
 * Checks the defaults of an onboarding invitation: employment type, monthly salary and the hiring
 * company's name. Rows hold just the fields that matter, on the job or on the row itself, to fix
 * which source wins.
 */
import { expect, test } from 'vitest'
import type { Userinfo } from '@/api'
import { getJobMonthlySalary, getOnboardEmpType, hiringCompany, type Hired } from './onboard-drawer'

const hired = (fields: object) => fields as Hired

test.each([
  [{ job: { type: '3' } }, 4],
  [{ job: { type: 1, job_name: '派遣普工' } }, 4],
  [{ job: { type: 1, job_name: '普工' } }, 1],
  [{ job_type: 4 }, 4],
  [{ job: {}, type: 3 }, 4],
  [{}, 1],
])('%o is employed as %i', (row, type) => expect(getOnboardEmpType(hired(row))).toBe(type))

// A minimum of 0 counts as not given, so the maximum is proposed. Amounts pass through a number,
// which turns '5000.50' into '5000.5'.
test.each([
  [{ job: { salary_type: 3, salary_min: '5000.50', salary_max: 7000 } }, '5000.5'],
  [{ job: { salary_type: '3', salary_min: 0, salary_max: 7000 } }, '7000'],
  [{ job: { salary_type: 3, salary_min: 0, salary_max: 0 } }, ''],
  [{ job: { salary_type: 2, salary_min: 180 } }, ''],
  [{ salary_type: 3, salary_min: 4800 }, '4800'],
])('%o proposes %s a month', (row, salary) => expect(getJobMonthlySalary(hired(row))).toBe(salary))

// An `enterpriseinfo` without names still ends the search with an empty name, whereas an empty
// `group_model` lets it go on.
test.each<[object, string, object?]>([
  [{ enterpriseinfo: { full_name: '淮安云仓物流有限公司' }, job: { company_name: '云仓' } }, '淮安云仓物流有限公司'],
  [{ enterpriseinfo: {}, job: { company_name: '云仓' } }, ''],
  [{ job: { enterprise_name: '云仓' }, company_name: '别家' }, '云仓'],
  [{ full_name: '云仓' }, '云仓'],
  [{}, '自己的企业', { group_model: { company_name: '自己的企业' }, company_name: '别家' }],
  [{}, '自己的企业', { group_model: {}, enterprise_info: { full_name: '自己的企业' } }],
  [{}, '自己的企业', { company_name: '自己的企业' }],
  [{}, ''],
])('%o is hired by %s', (row, name, user) => expect(hiringCompany(hired(row), user as Userinfo | undefined)).toBe(name))
