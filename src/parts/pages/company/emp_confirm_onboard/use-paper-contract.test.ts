/*
 * Checks that storing a picture for an employee without contracts first creates the paper contract
 * and then uploads to it. The request and the upload are both mocked, so no service is needed.
 */
import { expect, test, vi } from 'vitest'
import { ref } from 'vue'
import type { Employment } from '@/api'
import { uploadCompanyDocument } from '@/services/company-documents'
import { core } from '@/services/core'
import { usePaperContract } from './use-paper-contract'

vi.mock('@/services/company-documents', () => ({ uploadCompanyDocument: vi.fn().mockResolvedValue(true) }))

test('the first picture creates the paper contract, also when the service sends an empty text for “no contracts”', async () => {
  const employment = ref({ id: 1, contracts: '' } as unknown as Employment)
  const post = vi
    .spyOn(core, 'post')
    .mockResolvedValue({ code: 1, msg: '', data: { contract: { id: 5, sign_type: 2 } } } as never)
  const paper = usePaperContract(employment)
  expect(await paper.store()).toBe(true)
  expect(post).toHaveBeenCalledOnce()
  // The third argument is the contract id, which must come from the mocked reply.
  expect(vi.mocked(uploadCompanyDocument).mock.calls[0]?.[2]).toBe(5)
  // The new contract joins the employee's list, where a later `store` looks first.
  expect(employment.value.contracts).toMatchObject([{ id: 5 }])
})
