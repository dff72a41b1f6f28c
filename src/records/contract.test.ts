/*
 * Checks that `templatesIn` finds the same list under `templates`, under `data` or as a bare
 * array.
 */
import { expect, test } from 'vitest'
import type { ContractTemplate } from '@/api'
import { templatesIn } from './contract'

const list: ContractTemplate[] = [{ id: 8, name: '劳动合同' }]
test.each([[{ templates: list }], [{ data: list }], [list]])('templates are found in %j', (answer) =>
  expect(templatesIn(answer)).toEqual(list),
)
