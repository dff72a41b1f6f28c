/*
 * Takes a contract draft from the tap on the send button to the next screen. `send` hands gig work
 * to a single request of its own; other contracts are updated or created, a leave contract is
 * bound to its resignation, and the flow ends on the signing page, the detail screen or the
 * onboarding screen. A step that gets no reply stops the flow or falls back to the detail screen.
 * `made` and `isBound` outlive a tap, so the steps that have succeeded aren't sent again.
 */
import { ref } from 'vue'
import type { Id } from '@/api'
import { isOn, text, whole } from '@/api/values'
import { loading, toast } from '@/platform/dialogs'
import { isWebAddress } from '@/platform/links'
import { stack } from '@/platform/screens'
import { pause } from '@/platform/tasks'
import { SignType } from '@/records/codes/contracts'
import { expandDuplicateVarValues, getLeaveReasonValue, setLeaveReasonValue } from '@/records/contract-draft/company-vars'
import { fillLeaveDefaults } from '@/records/contract-draft/defaults'
import { isLeaveContractVars } from '@/records/contract-draft/recognise'
import { core } from '@/services/core'
import type { ContractPurpose, useContractDraft } from './use-contract-draft'
import { useScreen } from '@/composables/use-screen'

interface ContractForm {
  title: string
  contract_no: string
  /** A `SignType`. */
  sign_type: number
  /** Local path of a paper contract's new picture; empty if there is none. */
  paper: string
}

/** Sends the draft: makes or updates the contract, links it to a resignation, then opens the signing page or saves the paper. */
export function useContractSending(
  purpose: ContractPurpose,
  { draft, selectedTemplate, existing }: ReturnType<typeof useContractDraft>,
  form: ContractForm,
) {
  const { employment_id, enroll_id, resign_id, isGig, isLeave } = purpose
  const { back, confirm, redirect } = useScreen()
  const isPaper = () => form.sign_type === SignType.paper
  // An existing contract of another sign type isn't updated: this is false then, and a new
  // contract is created. It is also false when there is no existing contract.
  const isUpdate = () => existing.value?.sign_type === form.sign_type
  const toDetail = (id: Id) => redirect('pages/company/contract_detail', { id })

  // Changes the draft itself before turning it into text. The order counts: the defaults go in
  // first, the leave reason is read from the filled draft and set again, and the variables are
  // expanded last.
  function companyVars(): string {
    fillLeaveDefaults(draft)
    if (isLeaveContractVars(draft)) setLeaveReasonValue(draft, getLeaveReasonValue(draft))
    return JSON.stringify(expandDuplicateVarValues(draft))
  }
  /** Resolves to the contract's id: 0 if the service sends none, undefined after a failure. */
  async function create(): Promise<number | undefined> {
    const { start_date, end_date, probation_months } = draft.form
    // A paper contract is sent with template 0, whatever is selected. Only a leave contract gets a
    // default title.
    const reply = await core.post({
      url: 'dedozoda.contract/create',
      data: {
        employment_id,
        user_id: draft.employment?.user_id,
        resign_id: resign_id || 0,
        scene: isLeave ? 'leave' : '',
        template_id: isPaper() ? 0 : selectedTemplate.value,
        title: form.title || (isLeave ? '离职协议' : ''),
        start_date,
        end_date,
        sign_type: form.sign_type,
        contract_no: form.contract_no,
        probation_months: whole(probation_months) || 1,
        company_vars: companyVars(),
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
        // A missing `can_update` counts as on, so this is an ordinary failure with the usual
        // message. Only an explicit “off” leads to the dialog below.
        if (!reply || isOn(reply.data?.can_update, true)) return core.orSay('更新失败')(reply)
        const content = reply.msg || '合同已有签署记录，无法修改'
        const isTold = confirm({ title: '无法更新', content, confirmText: '知道了', showCancel: false })
        // Not awaited, because the handler has to return at once; the detail screen opens when the
        // dialog is closed.
        void isTold.then(() => toDetail(id))
        return false
      },
    })
    // A reply without an id still means the contract that was updated, so the id that was sent is
    // used and not 0.
    return reply && whole(text(reply.data.contract_id || id))
  }

  /** Replaces this screen by the signing page; returns false if there is no address for it. */
  function sign(url: string | undefined, contract_id: Id): boolean {
    if (!url || !isWebAddress(url)) return false
    redirect('pagesA/web_view', { url, contract_id, role: 'company' })
    return true
  }
  async function createForGig(): Promise<void> {
    const reply = await core.post({
      url: 'dedozoda.contract/gig_create_contract',
      data: { enroll_id, template_id: selectedTemplate.value, company_vars: companyVars() },
      fail: core.orSay('创建失败'),
    })
    // Done after a failure, and also when the signing page has opened. The dialog below is for a
    // contract that exists but has no usable address.
    if (!reply || sign(reply.data.sign_url, reply.data.contract_id ?? 0)) return
    const content = '合同已创建成功，可在合同详情中查看和签署'
    await confirm({ title: '合同已创建', content, confirmText: '知道了', showCancel: false })
    back()
  }

  async function goCompanySign(contract_id: Id): Promise<void> {
    let hasFailed = false
    const reply = await core.post({
      url: 'dedozoda.contract/company_sign',
      data: { contract_id },
      loadingTitle: '获取企业签署链接...',
      fail: () => void (hasFailed = true),
    })
    // Without a reply, `fail` has normally run. If it hasn't, the session is taken as ended, and
    // no dialog or redirect follows from here.
    const hasSessionEnded = !reply && !hasFailed
    if (hasSessionEnded || sign(reply?.data.sign_url, contract_id)) return
    const content = reply ? reply.msg || '合同已创建，请到合同详情继续企业签署' : '获取企业签署链接失败，请到合同详情继续企业签署'
    await confirm({ title: '合同已创建', content, confirmText: '查看合同', showCancel: false })
    toDetail(contract_id)
  }

  /** Saves the contract's details, with the picture if there is a new one. Resolves to whether that succeeded. */
  const storePaper = (contract_id: Id): Promise<boolean> =>
    loading.during('上传合同中...', async () => {
      // Without a new picture this is the empty path, which passes the check below, so only the
      // details are sent. `undefined` means that the upload failed; `fail` stays silent because
      // `finishOnPaper` shows a toast.
      const offline_file = form.paper && (await core.uploadFile({ filePath: form.paper, fail: () => {} }))
      if (offline_file === undefined) return false
      const { title, contract_no } = form
      const { start_date, end_date } = draft.form
      const data = { contract_id, offline_file, title, contract_no, start_date, end_date }
      return !!(await core.post({ url: 'dedozoda.contract/update_offline_file', data, loading: false }))
    })
  async function finishOnPaper(id: number): Promise<void> {
    // A new contract without a picture has nothing to store. A failure here doesn't stop the flow,
    // because the contract already exists.
    if ((form.paper || isUpdate()) && id && !(await storePaper(id))) toast('合同已创建，请在下一页重新上传')
    if ((isLeave || purpose.isEmployed) && id) return toDetail(id)
    // Reversed, the stack starts with the current screen, so `below` is the one underneath. If
    // that is the onboarding screen, going back avoids opening it a second time.
    const [, below] = stack().reverse()
    if (!employment_id || below?.route === 'pages/company/emp_confirm_onboard') return void back()
    redirect('pages/company/emp_confirm_onboard', { id: employment_id })
  }

  /** Id of the created contract. If a later step fails, the next tap continues there and doesn't create another one. */
  const made = ref<number>()
  // Starts as true when there is nothing to bind: no leave contract, or no resignation.
  let isBound = !isLeave || !resign_id
  async function send(): Promise<void> {
    if (isGig) return createForGig()
    // Sends only while `made` is empty. A failure leaves it undefined, so the next tap tries
    // again; 0 counts as made.
    made.value ??= await (isUpdate() ? update(existing.value!) : create())
    const id = made.value
    if (id === undefined) return
    if (!isBound && id) {
      const data = { id: resign_id, contract_id: id }
      // `isBound` stays false after a failure, so the next tap repeats the binding with the same
      // contract id.
      if (!(await core.post({ url: 'dedozoda.resign_apply/bind_leave_contract', data }))) return
      isBound = true
      if (isPaper()) return finishOnPaper(id)
      toast('离职协议已创建', { type: 'success' })
      await pause(500)
      return toDetail(id)
    }
    // Signing online needs an id. With id 0 even an online contract goes to `finishOnPaper`, which
    // then stores nothing and leads back to onboarding.
    return isPaper() || !id ? finishOnPaper(id) : goCompanySign(id)
  }
  return { made, send }
}
