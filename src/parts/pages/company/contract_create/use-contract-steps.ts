import type { Id, Takes } from '@/api'
import { isOn, recordIn, text, whole } from '@/api/values'
import { useScreen } from '@/composables/use-screen'
import { loading, toast } from '@/platform/dialogs'
import { isWebAddress } from '@/platform/links'
import { stack } from '@/platform/screens'
import { setContractDates } from '@/records/contract-draft/defaults'
import { core } from '@/services/core'
import type { useContractDraft } from './use-contract-draft'

/** `left` if another screen has been opened instead; undefined after a failure. */
export type Loaded = 'ready' | 'left' | undefined

/** The steps that several purposes share. */
export function useContractSteps(employment_id: string, contract: ReturnType<typeof useContractDraft>) {
  const { draft, person, form, selectedTemplate, isPaper, existing, isUpdate, made, companyVars } = contract
  const { back, confirm, redirect } = useScreen()
  const toDetail = (id: Id) => redirect('pages/company/contract_detail', { id })
  /** Opens the contract's own screen, after a dialog that says why. Resolves to false: this form isn't needed any more. */
  async function leaveFor(id: Id, content = '同事刚刚处理了该员工的合同，将为你跳转到合同详情。'): Promise<false> {
    await confirm({ title: '提示', content, confirmText: '去详情', showCancel: false })
    toDetail(id)
    return false
  }

  async function loadEmployee(): Promise<Loaded> {
    const reply = await core.ask({ url: 'dedozoda.employment/company_detail', data: { id: employment_id } })
    const employment = recordIn(reply, 'employment')
    if (!employment) return
    draft.employment = employment
    setContractDates(draft)
    const { user, employee_name, position, department_name } = employment
    const work = `${position || '未设置岗位'} · ${department_name || '未设置部门'}`
    person.value = { avatar: user?.avatar, name: employee_name || user?.nickname || '员工', work }
    return 'ready'
  }
  /** Prevents a duplicate: an existing contract is updated here if that is still possible; otherwise its own screen opens. */
  async function findExisting(about: Takes<'dedozoda.contract/check_existing'>): Promise<Loaded> {
    const found = await contract.askExisting(about)
    if (found === undefined) return
    if (found && !isOn(found.can_update)) {
      await leaveFor(found.id, '该合同已有签署记录，变量不可再修改，将为你跳转到合同详情完成后续签署。')
      return 'left'
    }
    existing.value = found ?? undefined
    contract.fillTerms()
    return 'ready'
  }

  /** Resolves to the contract's id: 0 if the service sends none, undefined after a failure. */
  async function create(leaving?: Pick<Takes<'dedozoda.contract/create'>, 'resign_id' | 'scene' | 'title'>) {
    const { start_date, end_date, probation_months } = draft.form
    const reply = await core.post({
      url: 'dedozoda.contract/create',
      data: {
        employment_id,
        user_id: draft.employment?.user_id,
        resign_id: 0,
        scene: '',
        template_id: isPaper.value ? 0 : selectedTemplate.value,
        title: form.title,
        start_date,
        end_date,
        sign_type: form.sign_type,
        contract_no: form.contract_no,
        probation_months: whole(probation_months) || 1,
        company_vars: companyVars(),
        ...leaving,
      },
      fail: core.orSay('创建失败'),
    })
    return reply && whole(text(reply.data.contract?.id))
  }
  async function update({ id }: { id: Id }): Promise<number | undefined> {
    const reply = await core.post({
      url: 'dedozoda.contract/update_and_resign',
      data: { contract_id: id, company_vars: companyVars() },
      fail(reply) {
        if (!reply || isOn(reply.data?.can_update, true)) return core.orSay('更新失败')(reply)
        const content = reply.msg || '合同已有签署记录，无法修改'
        const isTold = confirm({ title: '无法更新', content, confirmText: '知道了', showCancel: false })
        void isTold.then(() => toDetail(id))
        return false
      },
    })
    return reply && whole(text(reply.data.contract_id || id))
  }
  /** Creates the contract, or updates the existing one. Resolves to its id; once there is one, nothing more is sent. */
  const make = async (...leaving: Parameters<typeof create>) =>
    (made.value ??= await (isUpdate.value ? update(existing.value!) : create(...leaving)))

  /** Replaces this screen by the signing page; returns false if there is no address for it. */
  function sign(url: string | undefined, contract_id: Id): boolean {
    if (!url || !isWebAddress(url)) return false
    redirect('pagesA/web_view', { url, contract_id, role: 'company' })
    return true
  }
  async function goCompanySign(contract_id: Id): Promise<void> {
    let hasFailed = false
    const reply = await core.post({
      url: 'dedozoda.contract/company_sign',
      data: { contract_id },
      loadingTitle: '获取企业签署链接...',
      fail: () => void (hasFailed = true),
    })
    const hasSessionEnded = !reply && !hasFailed
    if (hasSessionEnded || sign(reply?.data.sign_url, contract_id)) return
    const content = reply ? reply.msg || '合同已创建，请到合同详情继续企业签署' : '获取企业签署链接失败，请到合同详情继续企业签署'
    await confirm({ title: '合同已创建', content, confirmText: '查看合同', showCancel: false })
    toDetail(contract_id)
  }

  /** Saves the contract's details, with the picture if there is a new one. Resolves to whether that succeeded. */
  const storePaper = (contract_id: Id): Promise<boolean> =>
    loading.during('上传合同中...', async () => {
      const offline_file = form.paper && (await core.uploadFile({ filePath: form.paper, fail: () => {} }))
      if (offline_file === undefined) return false
      const { title, contract_no } = form
      const { start_date, end_date } = draft.form
      const data = { contract_id, offline_file, title, contract_no, start_date, end_date }
      return !!(await core.post({ url: 'dedozoda.contract/update_offline_file', data, loading: false }))
    })
  function toOnboarding(): void {
    const [, below] = stack().reverse()
    if (below?.route === 'pages/company/emp_confirm_onboard') back()
    else redirect('pages/company/emp_confirm_onboard', { id: employment_id })
  }
  /** Goes on with a contract that has been made: the company signs it online, or its paper is stored and `next` opens. */
  async function finish(id: number | undefined, next: (id: Id) => void): Promise<void> {
    if (id === undefined) return
    if (id && !isPaper.value) return goCompanySign(id)
    if (id && (form.paper || isUpdate.value) && !(await storePaper(id))) toast('合同已创建，请在下一页重新上传')
    if (id) next(id)
    else toOnboarding()
  }
  return { loadEmployee, findExisting, make, sign, finish, toDetail, leaveFor, toOnboarding }
}
