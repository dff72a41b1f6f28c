import { reactive, ref, shallowRef } from 'vue'
import type { Id, Takes } from '@/api'
import { isSameId, text } from '@/api/values'
import { useSubmit } from '@/composables/use-submit'
import { useUpload } from '@/composables/use-upload'
import { loading, toast } from '@/platform/dialogs'
import { core } from '@/services/core'
import { mayGoOn, type Check } from '@/services/core/admission'
import { generatePayrollImage, type PicturedPayslip } from './payslip-picture'

/** Confirms a payslip: `signature-pad` takes a signature, and `send` gets it along with a picture of the signed payslip. */
export function usePayslipSigning(
  /** Returns a check whether the payslip is still as the employee sees it now: nobody signs other amounts than they have seen. */
  sameTerms: (id: Id) => Check,
  send: (signed: Takes<'dedozoda.payroll/confirm'>) => unknown,
) {
  const { upload } = useUpload()
  const isShown = ref(false)
  const existing = ref('')
  /** The path of the last signature. If a later step fails, the user needn't sign again. */
  let lastSignature = ''
  /** The payslip to be signed. */
  const chosen = shallowRef<{ id: Id; payslip: PicturedPayslip; check: Check }>()

  const { busy: isOpening, submit: start } = useSubmit(async (id: Id, payslip: PicturedPayslip) => {
    if (isSigning.value) return
    chosen.value = { id, payslip, check: sameTerms(id) }
    const reply = await core.ask({ url: 'dedozoda.payroll/get_signature', loadingTitle: '加载中...' })
    if (!core.getUserinfo()) return
    existing.value = lastSignature || text(reply?.data.signature_url)
    isShown.value = true
  })
  const { busy: isSigning, submit: sign } = useSubmit((signature: string) => {
    isShown.value = false
    lastSignature = signature
    return loading.during('处理中...', () => confirm(chosen.value!, signature))
  })
  async function confirm({ id: payroll_id, payslip, check }: NonNullable<typeof chosen.value>, signature: string) {
    if (!(await mayGoOn(check))) return
    const tell = () => toast('上传失败')
    const signature_url = await upload(signature, tell)
    if (!signature_url) return
    const picture = await generatePayrollImage(payslip, signature).catch(() => toast('生成工资单图片失败'))
    const sign_image = picture && (await upload(picture, tell))
    if (!sign_image) return
    await send({ payroll_id, signature_url, sign_image })
  }
  const isBusy = (id: Id) => (isOpening.value || isSigning.value) && isSameId(chosen.value?.id, id)
  return reactive({ isShown, existing, isBusy, start, sign })
}
