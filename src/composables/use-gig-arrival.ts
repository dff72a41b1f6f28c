/*
 * Leads a worker from signing the contract to confirming the insurance, with the service's reply
 * choosing each next step. A signed contract passes straight on to the insurance offer, and an
 * unsigned one opens the signing. Where a request gets no reply, the caller's `reload` runs, so
 * that the screen shows the state the service has. `sign` and `insure` share one busy state.
 */
import type { Id, InsuranceProduct } from '@/api'
import { isOn, recordOf } from '@/api/values'
import { toast } from '@/platform/dialogs'
import { core } from '@/services/core'
import { useScreen } from './use-screen'
import { useSigning } from './use-signing'
import { useSubmit } from './use-submit'

/**
 * The steps of a worker between arrival and the start of work: sign the contract, then accept the insurance. `offer` shows the
 * available insurance to the worker, and calls `buy` if they accept it.
 */
export function useGigArrival(reload: () => unknown, offer: (product: InsuranceProduct, enroll_id: Id) => unknown) {
  const { tell } = useScreen()
  const openSigning = useSigning()

  async function offerInsurance(enroll_id: Id): Promise<void> {
    const reply = await core.ask({ url: 'dedozoda.insurance/gig_insurance_product', data: { enroll_id } })
    if (!reply) return void reload()
    const { has_insurance } = reply.data
    const product = recordOf(reply.data.product)
    // Checked before the product, so a worker who is insured already isn't offered insurance
    // again, even if the reply contains a product.
    if (isOn(has_insurance)) {
      toast('保险已确认，等待雇主开始任务', { type: 'success' })
      void reload()
    } else if (product) await offer(product, enroll_id)
    else await tell('暂无适用的保险产品，请联系平台。')
  }
  // Takes the step as an argument, so that one busy state covers both ways in.
  const { busy, submit } = useSubmit((step: () => unknown) => step())

  const sign = (enroll_id: Id) =>
    submit(async () => {
      const reply = await core.post({ url: 'dedozoda.task/worker_sign_contract', data: { enroll_id } })
      if (!reply) return void reload()
      const { wait_platform_sign, signed, sign_url, contract_id } = reply.data
      // Checked before `signed`: while the platform's signature is pending, no insurance is
      // offered, even if both values are on.
      if (isOn(wait_platform_sign)) {
        toast('等待平台自动落签')
        void reload()
      } else if (isOn(signed)) await offerInsurance(enroll_id)
      else if (!openSigning(sign_url, { contract_id, role: 'employee' })) toast('合同尚未创建，请等待雇主发起签署')
    })
  // Doesn't go through `submit`: if `offer` returns a promise that lasts until the worker has
  // decided, the step that called it is still busy.
  async function buy(enroll_id: Id, { id: product_id }: InsuranceProduct): Promise<void> {
    const reply = await core.post({ url: 'dedozoda.insurance/gig_confirm_insurance', data: { enroll_id, product_id } })
    if (reply) toast('保险已确认', { type: 'success' })
    // Also runs without a reply, since the service may have confirmed the insurance although its
    // response was lost.
    void reload()
  }
  return { busy, sign, insure: (enroll_id: Id) => submit(() => offerInsurance(enroll_id)), buy }
}
