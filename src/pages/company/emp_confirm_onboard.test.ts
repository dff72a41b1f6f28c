/*
 * Checks how an employee's contracts and signing choices become one contract step, and which texts
 * that step gets. Each row names the fields of the employee, a part of the online description and
 * the full summary.
 */
import { expect, test } from 'vitest'
import type { Employment } from '@/api'
import { contractConfirmText, contractStepOf, onlineContractDesc } from './emp_confirm_onboard'

/**
 * The cast allows codes as strings and incomplete contracts, which the typed records wouldn't
 * accept.
 */
const employee = (fields: object) => ({ id: 1, status: 0, ...fields }) as unknown as Employment
const online = (status: number | string, id = 1) => ({ id, status, sign_type: 1 })
const paper = (status: number, offline_file = '') => ({ id: 5, status, sign_type: '2', offline_file })

// An empty third column marks a row as signed on paper. Contracts of both kinds are mixed in some
// rows to show that the chosen way of signing outranks the contracts that exist.
test.each<[string, object, string, string]>([
  ['no contract', {}, '请先创建', '线上签署，未完成'],
  ['only a void contract', { contracts: [online(4)] }, '请先创建', '线上签署，未完成'],
  ['an unsigned contract', { contracts: [online('0')] }, '点击下方按钮', '线上签署，未完成'],
  ['a contract signed by the employee', { contracts: [online(1)] }, '点击下方按钮', '线上签署，未完成'],
  ['one of two company-signed', { contracts: [online(0, 2), online(2)] }, '等待员工签署', '线上签署，企业已签（等待员工签署）'],
  ['a dispatched employee to sign', { type: 4, contracts: [online(2)] }, '等待员工签署', '线上签署，未完成（不可跳过）'],
  ['a contract in force', { contracts: [online(3)] }, '双方签署完成', '线上签署，已完成'],
  ['a paper contract without its photo', { sign_type: 2 }, '', '线下签署，未上传'],
  ['the same for a dispatched employee', { type: '4', sign_type: 2 }, '', '线下签署，未上传（不可跳过）'],
  ['a paper contract with its photo', { contracts: [paper(0, '/a.jpg')] }, '', '线下签署，合同已上传'],
  ['paper chosen, online contract begun', { contract_sign_type: '2', contracts: [online(0)] }, '', '线下签署，未上传'],
  ['a paper contract, but online signing chosen', { sign_type: 1, contracts: [paper(0)] }, '请先创建', '线上签署，未完成'],
])('contract step with %s', (_, fields, line, summary) => {
  const employment = employee(fields)
  const step = contractStepOf(employment)
  // Every string contains the empty one, so this passes for paper rows; `!line` below then
  // requires `isOffline` to be true.
  expect(step.isOffline ? '' : onlineContractDesc(step)).toContain(line)
  expect([step.isOffline, contractConfirmText(step, employment)]).toEqual([!line, summary])
})
