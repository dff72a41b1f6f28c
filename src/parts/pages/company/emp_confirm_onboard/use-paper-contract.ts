import { reactive, ref, type Ref } from 'vue'
import type { Contract, Employment } from '@/api'
import { isSameId, listOf, recordOf, text, whole } from '@/api/values'
import { loading, toast } from '@/platform/dialogs'
import { chooseImage } from '@/platform/pictures'
import { ContractStatus, SignType } from '@/records/codes/contracts'
import { uploadCompanyDocument } from '@/services/company-documents'
import { core } from '@/services/core'
import { withDefaults, type PaperInfo } from './paper-info'

/** A paper contract: its details, and the picture of it that the company uploads. */
export function usePaperContract(employment: Ref<Employment | undefined>) {
  const info = reactive<PaperInfo>({ title: '', contract_no: '', start_date: '', end_date: '' })
  /** Local path of a picture that isn't uploaded yet. */
  const picture = ref('')
  const complete = () => Object.assign(info, withDefaults(info, employment.value!))

  /** Id of the contract that the form was filled from. Reloading the same one must not overwrite what the user has typed. */
  let known = ''
  function take(paper?: Contract) {
    if (paper && !isSameId(paper.id, known)) {
      known = text(paper.id)
      for (const key of ['title', 'contract_no', 'start_date', 'end_date'] as const) info[key] = paper[key] ?? ''
    }
    complete()
  }

  async function choose() {
    const [path] = await chooseImage({ sourceType: ['album'] })
    if (path) picture.value = path
  }

  /** The paper contract that the picture belongs to; it is created for the first picture. */
  async function findOfflineContract() {
    const { id, contracts } = employment.value!
    const paper = listOf(contracts).find(
      ({ sign_type, status }) => whole(sign_type) === SignType.paper && whole(status) !== ContractStatus.void,
    )
    if (paper) return paper
    const reply = await core.post({
      url: 'dedozoda.contract/create_offline',
      data: { employment_id: id, ...info },
      loading: false,
      fail: core.orSay('创建线下合同失败'),
    })
    const made = recordOf(reply?.data.contract)
    if (made) employment.value!.contracts = [...listOf(contracts), made]
    else if (reply) toast(reply.msg || '创建线下合同失败')
    return made
  }
  /** Resolves to whether the picture is stored. */
  function store(): Promise<boolean> {
    complete()
    return loading.during('上传中...', async () => {
      const paper = await findOfflineContract()
      known = text(paper?.id)
      return !!paper && uploadCompanyDocument(picture.value, 'contract', paper.id, { fields: { ...info } })
    })
  }
  return reactive({ info, picture, take, choose, store })
}
export type PaperContract = ReturnType<typeof usePaperContract>
