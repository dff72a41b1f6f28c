import { reactive, ref, toRef, toRefs, type ShallowUnwrapRef } from 'vue'
import { useLatest } from '@/composables/use-latest'
import { usePicture } from '@/composables/use-picture'
import { choose, toast } from '@/platform/dialogs'
import { base64Of } from '@/platform/files'
import { compressImage } from '@/platform/pictures'
import { core } from '@/services/core'
import type { CertForm } from './cert-form'

/** Maximum length of the Base64 text that the service accepts: about 3 MB of image data. */
const MAX_LENGTH = 4194304
const TOO_LARGE = '图片超过3MB，请重新拍摄'
const KEYS = ['company_name', 'license_no', 'personal_realname', 'register_address'] as const

interface Owner {
  form: CertForm
  /** Address for displaying the stored picture. */
  shown: () => string
  /** Called with the registered address that the OCR has found. */
  applyOcrCity: (address: string) => void
  /** Called when the user chooses to type the data instead. */
  fillByHand: () => void
}

/** Uploads the picture of a business licence and fills in the form by OCR. */
export function useLicence({ form, shown, applyOcrCity, fillByHand }: Owner) {
  const ocrLoading = ref(false)
  const ocrDone = ref(false)
  const begin = useLatest()
  const picture = usePicture(toRef(form, 'license_img'), { compress: { width: 1600, quality: 85 }, shown })

  async function chooseLicense() {
    if (ocrLoading.value) return toast('正在识别中，可点「跳过识别」或稍候')
    const filePath = await picture.choose()
    if (filePath) await runOcr(filePath)
  }

  async function runOcr(filePath: string) {
    const isLatest = begin()
    ocrLoading.value = true
    ocrDone.value = false
    const failure = await recognise(filePath, isLatest)
    if (!isLatest()) return
    ocrLoading.value = false
    // The user has deleted the picture meanwhile, so there is none to keep or replace.
    if (!form.license_img) return
    if (failure === TOO_LARGE) toast(TOO_LARGE)
    else if (failure) await offerOcrFailureModal(failure)
  }

  /** Fills in the form, or resolves to the reason why that failed. */
  async function recognise(filePath: string, isLatest: () => boolean): Promise<string | undefined> {
    let image_base64 = ''
    for (let attempt = 0; attempt <= 2 && isLatest(); attempt++) {
      const path = attempt ? await compressImage(filePath, { width: 1400, quality: 80 }) : filePath
      const read = await base64Of(path).catch(() => undefined)
      if (read === undefined) return '图片读取失败'
      if (read && read.length <= MAX_LENGTH) {
        image_base64 = read
        break
      }
      filePath = path
    }
    if (!isLatest()) return
    if (!image_base64) return TOO_LARGE

    let failure = ''
    const reply = await core.ask({
      url: 'dedozoda.enterprise/business_license_ocr',
      data: { image_base64 },
      loading: false,
      timeout: 35000,
      fail(refused) {
        failure = refused?.msg || '识别超时或失败'
        return !isLatest()
      },
    })
    if (!reply || !isLatest()) return failure
    if (!KEYS.some((key) => reply.data[key])) return reply.msg || '未识别出有效信息'
    const read = Object.entries(reply.data).filter(([key, value]) => value && key in form)
    Object.assign(form, Object.fromEntries(read))
    applyOcrCity(reply.data.register_address ?? '')
    ocrDone.value = true
  }

  function stopOcr() {
    begin()
    ocrLoading.value = false
  }
  function switchToManualFill() {
    stopOcr()
    toast('照片已保留，请手动核对填写')
    fillByHand()
  }
  const skipOcrAndFill = () => (form.license_img ? switchToManualFill() : toast('请先上传营业执照'))
  function clearLicense() {
    picture.clear()
    ocrLoading.value = ocrDone.value = false
  }
  async function offerOcrFailureModal(reason: string) {
    const content = `${reason}。照片已上传，可保留并手动填写。`
    const question = { title: '无法识别营业执照', content, confirmText: '保留照片去填写', cancelText: '重新上传' }
    const keeps = await choose(question)
    if (keeps) switchToManualFill()
    // If the dialog is dismissed with the back button, the picture stays.
    else if (keeps === false) clearLicense()
  }

  const licence = reactive({ ...toRefs(picture), choose: chooseLicense })
  return { licence, ocrLoading, ocrDone, clearLicense, skipOcrAndFill, stopOcr }
}
/** The result of `useLicence` as templates see it, with refs unwrapped. */
export type LicenceScan = ShallowUnwrapRef<ReturnType<typeof useLicence>>
