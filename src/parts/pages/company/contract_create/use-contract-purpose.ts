import { shallowRef } from 'vue'
import type { Id } from '@/api'
import { byId, type Code, codeOf, isOn, isSameId, listOf, type Loose, whole } from '@/api/values'
import { useScreen } from '@/composables/use-screen'
import { toast } from '@/platform/dialogs'
import { pause } from '@/platform/tasks'
import { ContractStatus, SignType } from '@/records/codes/contracts'
import { EmploymentStatus, ResignationStatus } from '@/records/codes/employments'
import { hasLeaveContract, leaveContractOf } from '@/records/resignation'
import { core } from '@/services/core'
import { contractTexts, leaveTexts } from './contract-texts'
import { useContractDraft } from './use-contract-draft'
import { type Loaded, useContractSteps } from './use-contract-steps'

/** The steps of the screen that depend on what the contract is for. */
interface ContractPurpose {
  texts: typeof contractTexts
  /** Loads the person whom the contract is for. */
  load: () => Promise<Loaded>
  askTemplates: () => ReturnType<typeof core.ask<'dedozoda.contract/template_list'>>
  askVars: (template_id: Id) => ReturnType<typeof core.ask<'dedozoda.contract/get_template_vars'>>
  /** Looks for an earlier contract, to go on with that one. */
  findExisting?: () => Promise<Loaded>
  /** Switches between online and paper, unless the service refuses. */
  setSignType?: (sign_type: Code<typeof SignType>) => Promise<void>
  /** Whether the form can still be sent: a colleague may have been faster. If not, the screen to go on with opens. */
  isStillDue?: () => Promise<boolean>
  /** Creates the contract, and opens the next screen. */
  send: () => Promise<void>
}

/** Reads an id from the query; screens without one may pass 0. */
const idIn = (value: string | undefined) => (value === '0' ? '' : (value ?? ''))
const signTypeOf = (value: Loose) => (whole(value) === SignType.paper ? SignType.paper : SignType.online)

/** What the screen was opened for, and the contract that the company fills in. */
export function useContractPurpose() {
  const { back, confirm, isInSight, query, tell } = useScreen('pages/company/contract_create')
  const [employment_id, contract_id] = [idIn(query.employment_id), idIn(query.contract_id) || undefined]
  const [enroll_id, resign_id] = [idIn(query.enroll_id), idIn(query.resign_id)]
  const isLeave = !enroll_id && query.tpl_type === 'leave'
  const contract = useContractDraft({ tplType: isLeave ? 'leave' : '', enrollId: whole(enroll_id) }, signTypeOf(query.sign_type))
  const { draft, person, form, selectedTemplate, isPaper, existing, made } = contract
  const steps = useContractSteps(employment_id, contract)
  const askVars = (template_id: Id) =>
    core.ask({ url: 'dedozoda.contract/get_template_vars', data: { template_id, employment_id }, optional: true })

  /** Loads the employee. If the screen was opened for a contract on paper, that one continues on its own screen. */
  async function loadEmployment(): Promise<Loaded> {
    if (!(await steps.loadEmployee())) return
    const { contracts, sign_type } = draft.employment!
    // The employment's way of signing is only the default: the company's own choice takes precedence.
    if (!query.sign_type && whole(sign_type)) form.sign_type = signTypeOf(sign_type)
    const opened = byId(listOf(contracts), contract_id)
    if (!opened || signTypeOf(opened.sign_type) === SignType.online) return 'ready'
    steps.toDetail(opened.id)
    return 'left'
  }

  /** The first contract of an employee. There must be only one: if it exists already, it is updated. */
  const first: ContractPurpose = {
    texts: contractTexts,
    load: loadEmployment,
    askTemplates() {
      const type = whole(draft.employment?.type) || undefined
      return core.ask({ url: 'dedozoda.contract/template_list', data: { employment_id, type }, optional: true })
    },
    askVars,
    findExisting: () => steps.findExisting({ contract_id, employment_id }),
    /** Before the employee starts work, the service has to be told of a switch: it voids the contract begun the other way. */
    async setSignType(sign_type) {
      const { status, contracts } = draft.employment!
      const isInForce = listOf(contracts).some((one) => whole(one.status) === ContractStatus.inForce)
      if (whole(status) !== EmploymentStatus.starting || isInForce) return contract.setSignType(sign_type)
      const reply = await core.post({
        url: 'dedozoda.contract/switch_sign_type',
        data: { employment_id, sign_type, reason: '企业切换签署方式' },
        loadingTitle: '处理中...',
        fail: core.orSay('切换失败'),
      })
      if (!reply) return
      if (existing.value) {
        existing.value = undefined
        contract.fillTerms()
      }
      const text = sign_type === SignType.paper ? '已切换为线下签署，可在本页上传合同' : '已切换为线上签署，可在本页创建合同'
      toast(text, { ms: 2200 })
      contract.setSignType(sign_type)
      await steps.loadEmployee()
    },
    /** A colleague may have created the contract meanwhile, or changed or signed the one that is being updated. */
    async isStillDue() {
      const found = await contract.askExisting({ contract_id: existing.value?.id, employment_id })
      if (!found) return found === null
      if (!isSameId(found.id, existing.value?.id) || !isOn(found.can_update)) return steps.leaveFor(found.id)
      contract.refillVars(found)
      return true
    },
    async send() {
      await steps.finish(await steps.make(), steps.toOnboarding)
      // The user may have left the screen, or have to sign in again.
      if (made.value !== undefined || existing.value || !isInSight()) return
      // The failed request may have created the contract all the same. Once found, the next tap updates it: no duplicate.
      const found = await contract.askExisting({ employment_id })
      const isSameTemplate = isSameId(found?.template_id || 0, isPaper.value ? 0 : selectedTemplate.value)
      if (found && isOn(found.can_update) && isSameTemplate) existing.value = { ...found, sign_type: form.sign_type }
    },
  }

  /** A further contract of an employee who has already started work. */
  const additional: ContractPurpose = {
    texts: { ...contractTexts, title: '签署合同' },
    async load() {
      const loaded = await loadEmployment()
      // Before the start, one contract is enough.
      if (loaded && whole(draft.employment?.status) <= EmploymentStatus.starting) purpose.value = first
      return loaded
    },
    askTemplates: () =>
      core.ask({ url: 'dedozoda.contract/template_list', data: { employment_id, unrestricted: 1 }, optional: true }),
    askVars,
    send: async () => steps.finish(await steps.make(), steps.toDetail),
  }

  let isLinked = !resign_id
  /** The agreement on leaving, which is linked to the employee's resignation. */
  const leave: ContractPurpose = {
    texts: leaveTexts,
    load: steps.loadEmployee,
    askTemplates: () =>
      core.ask({ url: 'dedozoda.contract/template_list', data: { employment_id, scene: 'leave' }, optional: true }),
    askVars,
    /** The resignation may have been cancelled, or a colleague may have created the agreement. */
    async isStillDue() {
      const reply = await core.ask({ url: 'dedozoda.resign_apply/company_list', data: { employment_id } })
      const resignation = byId(reply?.data.list, resign_id)
      // If it isn't found, the service decides.
      if (!resignation) return true
      // An agreement that was voided may still be linked: this form replaces it.
      const isVoid = codeOf(leaveContractOf(resignation)?.status) === ContractStatus.void
      if (hasLeaveContract(resignation) && !isVoid) return steps.leaveFor(resignation.leave_contract_id!)
      if (whole(resignation.status) === ResignationStatus.agreed) return true
      await tell('该员工的离职状态已变化，无法再发起离职协议。')
      back()
      return false
    },
    async send() {
      const id = await steps.make({ resign_id: resign_id || 0, scene: 'leave', title: form.title || '离职协议' })
      if (!id || isLinked) return steps.finish(id, steps.toDetail)
      const data = { id: resign_id, contract_id: id }
      if (!(await core.post({ url: 'dedozoda.resign_apply/bind_leave_contract', data }))) return
      isLinked = true
      if (isPaper.value) return steps.finish(id, steps.toDetail)
      toast('离职协议已创建', { type: 'success' })
      await pause(500)
      steps.toDetail(id)
    },
  }

  /** The contract of a gig worker. It is signed online, and always created anew: an earlier one only proposes its template. */
  const gig: ContractPurpose = {
    texts: { ...contractTexts, title: '创建零工合同', submit: '下一步：创建零工合同' },
    async load() {
      const reply = await core.ask({ url: 'dedozoda.task/get_enroll_info', data: { enroll_id }, loading: false })
      if (!reply) return
      const { worker_avatar, worker_name, task_name, work_start_date, work_end_date } = reply.data
      person.value = { avatar: worker_avatar, name: worker_name || '零工', work: task_name || '零工任务' }
      draft.form.start_date ||= work_start_date ?? ''
      draft.form.end_date ||= work_end_date ?? ''
      return 'ready'
    },
    // Not optional, unlike for employees: without a template there is no contract, as it can't be on paper.
    askTemplates: () => core.ask({ url: 'dedozoda.contract/gig_template_list', data: { enroll_id } }),
    askVars: (template_id) =>
      core.ask({ url: 'dedozoda.contract/gig_get_template_vars', data: { template_id, enroll_id }, optional: true }),
    findExisting: () => steps.findExisting({ contract_id, enroll_id }),
    async send() {
      const reply = await core.post({
        url: 'dedozoda.contract/gig_create_contract',
        data: { enroll_id, template_id: selectedTemplate.value, company_vars: contract.companyVars() },
        fail: core.orSay('创建失败'),
      })
      if (!reply || steps.sign(reply.data.sign_url, reply.data.contract_id ?? 0)) return
      const content = '合同已创建成功，可在合同详情中查看和签署'
      await confirm({ title: '合同已创建', content, confirmText: '知道了', showCancel: false })
      back()
    },
  }

  const purpose = shallowRef(enroll_id ? gig : isLeave ? leave : query.from === 'employed' ? additional : first)
  return { contract, purpose }
}
