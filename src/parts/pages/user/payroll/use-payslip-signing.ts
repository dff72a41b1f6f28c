import { computed, reactive, ref } from 'vue'
import type { Id, Takes } from '@/api'
import { text } from '@/api/values'
import { useSubmit } from '@/composables/use-submit'
import { useUpload } from '@/composables/use-upload'
import { loading, toast } from '@/platform/dialogs'
import { core } from '@/services/core'
import { generatePayrollImage, type PicturedPayslip } from './payslip-picture'

/** Somebody confirms a payslip with their signature, on a picture of it, and `send` both. `signature-pad` takes the signature. */
export function usePayslipSigning(send: (signed: Takes<'dedozoda.payroll/confirm'>) => unknown) {
  const { upload } = useUpload()
  const isShown = ref(false)
  const existing = ref('')
  /** The one that the signature is for. */
  let chosen: { id: Id; payslip: PicturedPayslip }

  const { busy: isOpening, submit: start } = useSubmit(async (id: Id, payslip: PicturedPayslip) => {
    if (isSigning.value) return
    const reply = await core.post({ url: 'dedozoda.payroll/get_signature', loadingTitle: '加载中...' })
    if (!core.getUserinfo()) return
    existing.value = text(reply?.data.signature_url)
    chosen = { id, payslip }
    isShown.value = true
  })
  const { busy: isSigning, submit: sign } = useSubmit((signature: string) => {
    isShown.value = false
    return loading.during('处理中...', () => confirm(signature))
  })
  async function confirm(signature: string) {
    const tell = () => toast('上传失败')
    const signature_url = await upload(signature, tell)
    if (!signature_url) return
    const picture = await generatePayrollImage(chosen.payslip, signature).catch(() => toast('生成工资单图片失败'))
    const sign_image = picture && (await upload(picture, tell))
    if (!sign_image) return
    await send({ payroll_id: chosen.id, signature_url, sign_image })
  }
  return reactive({ isShown, existing, busy: computed(() => isOpening.value || isSigning.value), start, sign })
}
