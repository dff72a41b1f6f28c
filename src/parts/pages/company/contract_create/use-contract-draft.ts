import { computed, reactive, ref, shallowRef } from 'vue'
import type { ContractTemplate, Gives, Id } from '@/api'
import { byId, isOn, listOf, recordIn, recordOf, whole } from '@/api/values'
import { SignType } from '@/records/codes/contracts'
import { EmploymentStatus } from '@/records/codes/employments'
import { templatesIn } from '@/records/contract'
import { normalizeProbationSalaryEitherValues, prepareCompanyVars } from '@/records/contract-draft/company-vars'
import { fillLeaveDefaults, fillSmartDefaults, setContractDates } from '@/records/contract-draft/defaults'
import { newDraft } from '@/records/contract-draft/draft'
import { normalizeTemplateVar } from '@/records/contract-draft/template-var'
import { refill } from '@/records/refill'
import { core } from '@/services/core'
import { useLatest } from '@/composables/use-latest'

/** What the contract is for. Ids that don't apply are empty. */
export interface ContractPurpose {
  employment_id: string
  /** The gig enrolment, for a contract that isn't about an employment. */
  enroll_id: string
  /** The resignation that a leave agreement belongs to. */
  resign_id: string
  isGig: boolean
  isLeave: boolean
  /** The employee has already started work, so this may be an additional contract. Before the start, one contract is enough. */
  isEmployed: boolean
}
type Existing = Extract<Gives<'dedozoda.contract/check_existing'>['existing_contract'], { id: Id }> & { sign_type: number }

/** A contract that the company fills in: loads the employment, the templates, and the variables of the selected one. */
export function useContractDraft(purpose: ContractPurpose) {
  const { employment_id, enroll_id, isGig, isLeave } = purpose
  const draft = reactive(newDraft({ tplType: isLeave ? 'leave' : '', enrollId: whole(enroll_id) }))
  const templates = shallowRef<ContractTemplate[]>([])
  const selectedTemplate = ref<Id>(0)
  /** An earlier contract that can still be changed. */
  const existing = shallowRef<Existing>()
  /** The variables of another template are loading. */
  const isLoading = ref(false)

  async function loadEmployment() {
    const reply = await core.ask({ url: 'dedozoda.employment/company_detail', data: { id: employment_id } })
    const employment = recordIn(reply, 'employment')
    if (!employment) return employment
    draft.employment = employment
    purpose.isEmployed &&= whole(employment.status) > EmploymentStatus.starting
    setContractDates(draft)
    return employment
  }

  /** Loads the templates. They depend on the employment, which must be loaded first, except for gig work and leave agreements. */
  async function loadTemplates(): Promise<boolean> {
    const type = whole(draft.employment?.type) || undefined
    const kind = isLeave ? ({ scene: 'leave' } as const) : purpose.isEmployed ? ({ unrestricted: 1 } as const) : { type }
    const reply = isGig
      ? await core.ask({ url: 'dedozoda.contract/gig_template_list', data: { enroll_id } })
      : await core.ask({ url: 'dedozoda.contract/template_list', data: { employment_id, ...kind } })
    if (reply) templates.value = templatesIn(reply.data)
    return !!reply
  }
  const templateWith = (id: Id | undefined) => byId(templates.value, id)

  /** Looks for an earlier contract: null if there is none or the service refuses, undefined if there was no response. */
  async function findExisting(contract_id?: Id): Promise<Existing | null | undefined> {
    const about = isGig ? { enroll_id } : { employment_id }
    const data = contract_id ? { contract_id, ...about } : about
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
  /** Resolves to whether the template's variables have loaded. Until then, those of the previous one stay. */
  async function selectTemplate(template_id: Id): Promise<boolean> {
    const isLatest = begin()
    isLoading.value = true
    const reply = isGig
      ? await core.ask({ url: 'dedozoda.contract/gig_get_template_vars', data: { template_id, enroll_id } })
      : await core.ask({ url: 'dedozoda.contract/get_template_vars', data: { template_id, employment_id } })
    if (!isLatest()) return false
    isLoading.value = false
    if (!reply) {
      // Without any variables there is no contract to create, so no template may seem selected.
      if (!draft.companyVars.length) selectedTemplate.value = 0
      return false
    }
    selectedTemplate.value = template_id
    const earlier = isGig ? undefined : existing.value?.company_vars
    draft.companyVars = listOf(reply.data.vars).map((row) =>
      normalizeTemplateVar({ ...row, value: earlier?.[row.var_key] || row.value }),
    )
    draft.hasDefaults = !!earlier || isOn(reply.data.has_defaults)
    if (!isGig) fillIn()
    prepareCompanyVars(draft)
    fillers = new Map(draft.companyVars.map((variable) => [variable.var_key, refill(variable)]))
    return true
  }
  let fillers = new Map<string, (variable: { value?: string }) => void>()
  /** Fills in what a colleague has changed in the existing contract since it was loaded. */
  function refillVars(found: Existing): void {
    const before = existing.value?.company_vars
    for (const [key, value] of Object.entries(found.company_vars ?? {}))
      if (value !== before?.[key]) fillers.get(key)?.({ value })
    existing.value = found
  }
  function fillIn() {
    fillSmartDefaults(draft)
    fillLeaveDefaults(draft)
    normalizeProbationSalaryEitherValues(draft)
  }

  /** Selects the first preferred template that is available, else the first of the list. */
  async function selectFirst(...preferred: (Id | undefined)[]): Promise<boolean> {
    const template = preferred.map(templateWith).find(Boolean) ?? templates.value[0]
    return !template || selectTemplate(template.id)
  }
  /** A paper contract needs no template. */
  function dropVars() {
    begin()
    isLoading.value = false
    draft.companyVars = []
  }

  const description = computed(() => templateWith(selectedTemplate.value)?.description ?? '')
  return {
    draft,
    templates,
    selectedTemplate,
    existing,
    isLoading,
    description,
    loadEmployment,
    loadTemplates,
    findExisting,
    refillVars,
    selectTemplate,
    selectFirst,
    dropVars,
  }
}
