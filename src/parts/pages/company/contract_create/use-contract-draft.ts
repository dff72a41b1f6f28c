import { computed, reactive, ref, shallowRef } from 'vue'
import type { Gives, Id, Takes } from '@/api'
import { byId, type Code, isOn, listOf, recordOf, whole } from '@/api/values'
import { useLatest } from '@/composables/use-latest'
import { SignType } from '@/records/codes/contracts'
import * as vars from '@/records/contract-draft/company-vars'
import { fillLeaveDefaults, fillSmartDefaults } from '@/records/contract-draft/defaults'
import { type ContractDraft, newDraft } from '@/records/contract-draft/draft'
import { isLeaveContractVars } from '@/records/contract-draft/recognise'
import { normalizeTemplateVar } from '@/records/contract-draft/template-var'
import { refill } from '@/records/refill'
import { core } from '@/services/core'

type Existing = Extract<Gives<'dedozoda.contract/check_existing'>['existing_contract'], { id: Id }> & { sign_type: number }

/** A contract that the company fills in: its form, and the variables of the selected template. */
export function useContractDraft(given: Partial<ContractDraft>, sign_type: Code<typeof SignType>) {
  const draft = reactive(newDraft(given))
  /** The employee or gig worker whom the contract is for. */
  const person = ref<{ avatar?: string; name: string; work: string }>()
  /** `paper` is the local path of a paper contract's new picture; empty if there is none. */
  const form = reactive({ title: '', contract_no: '', sign_type, paper: '' })
  const selectedTemplate = ref<Id>(0)
  /** The variables of another template are loading. */
  const isLoading = ref(false)
  /** The company has switched between online and paper on this screen. */
  const hasSwitched = ref(false)
  const isPaper = computed(() => form.sign_type === SignType.paper)
  /** An earlier contract that can still be changed. It is updated, unless it was begun the other way. */
  const existing = shallowRef<Existing>()
  const isUpdate = computed(() => existing.value?.sign_type === form.sign_type)
  /** Id of the created contract. If a later step fails, the next tap continues there and doesn't create another one. */
  const made = ref<number>()

  /** Looks for an earlier contract: null if there is none or the service refuses, undefined if there was no response. */
  async function askExisting(data: Takes<'dedozoda.contract/check_existing'>): Promise<Existing | null | undefined> {
    let hasNoResponse = false
    const fail = (refusal?: object) => void (hasNoResponse = !refusal)
    const reply = await core.ask({ url: 'dedozoda.contract/check_existing', data, loading: false, fail })
    if (hasNoResponse) return
    const found = recordOf(reply?.data.existing_contract)
    const listed = byId(listOf(draft.employment?.contracts), found?.id)
    const sign_type = whole((listed ?? draft.employment)?.sign_type) || SignType.online
    return found ? { ...found, sign_type } : null
  }

  const begin = useLatest()
  /**
   * Resolves to whether the service has answered. Until the template's variables have loaded, those of the previous one stay; if the
   * service refuses them, the user can select another template or a paper contract.
   */
  async function selectTemplate(id: Id, asked: ReturnType<typeof core.ask<'dedozoda.contract/get_template_vars'>>) {
    const isLatest = begin()
    isLoading.value = true
    const reply = await asked
    if (!isLatest()) return false
    isLoading.value = false
    if (reply?.code !== 1) {
      // Without any variables there is no contract to create, so no template may seem selected.
      if (!draft.companyVars.length) selectedTemplate.value = 0
      return !!reply
    }
    selectedTemplate.value = id
    // Only an employee's contract takes over earlier values, and defaults from the employment.
    const earlier = draft.employment && existing.value?.company_vars
    draft.companyVars = listOf(reply.data.vars).map((row) =>
      normalizeTemplateVar({ ...row, value: earlier?.[row.var_key] || row.value }),
    )
    draft.hasDefaults = !!earlier || isOn(reply.data.has_defaults)
    if (draft.employment) {
      fillSmartDefaults(draft)
      fillLeaveDefaults(draft)
      vars.normalizeProbationSalaryEitherValues(draft)
    }
    vars.prepareCompanyVars(draft)
    fillers = new Map(draft.companyVars.map((variable) => [variable.var_key, refill(variable)]))
    return true
  }
  let fillers = new Map<string, (variable: { value?: string }) => void>()
  /** Fills in what a colleague has changed in the existing contract since it was loaded. */
  function refillVars(found: Existing): void {
    const { company_vars: before, sign_type } = existing.value!
    for (const [key, value] of Object.entries(found.company_vars ?? {}))
      if (value !== before?.[key]) fillers.get(key)?.({ value })
    // A contract that was created on this screen isn't listed in the employment, so `found` may have the wrong `sign_type`.
    existing.value = { ...found, sign_type }
  }
  /** The variables' values, as they are sent. */
  function companyVars(): string {
    fillLeaveDefaults(draft)
    if (isLeaveContractVars(draft)) vars.setLeaveReasonValue(draft, vars.getLeaveReasonValue(draft))
    return JSON.stringify(vars.expandDuplicateVarValues(draft))
  }
  /** Fills in the terms of the existing contract if it is updated. A new contract gets a name and a number of its own. */
  function fillTerms(): void {
    const listed = isUpdate.value ? byId(listOf(draft.employment?.contracts), existing.value?.id) : undefined
    const { title = '', contract_no = '', start_date, end_date } = listed ?? {}
    Object.assign(form, { title, contract_no })
    if (start_date && end_date) Object.assign(draft.form, { start_date, end_date })
  }
  /** Switches between online and paper. A paper contract needs no template. */
  function setSignType(sign_type: Code<typeof SignType>): void {
    hasSwitched.value = true
    Object.assign(form, { sign_type, paper: '' })
    if (existing.value) fillTerms()
    begin()
    isLoading.value = false
    draft.companyVars = []
  }

  return {
    draft,
    person,
    form,
    selectedTemplate,
    isLoading,
    hasSwitched,
    isPaper,
    existing,
    isUpdate,
    made,
    askExisting,
    selectTemplate,
    refillVars,
    companyVars,
    fillTerms,
    setSignType,
  }
}
