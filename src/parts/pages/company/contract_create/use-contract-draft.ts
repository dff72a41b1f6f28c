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
import { core } from '@/services/core'
import { useLatest } from '@/composables/use-latest'

/** What a contract is made for. Ids that there are none of are empty. */
export interface ContractPurpose {
  employment_id: string
  /** Gig work, in place of an employment. */
  enroll_id: string
  /** The resignation that an agreement on leaving belongs to. */
  resign_id: string
  isGig: boolean
  isLeave: boolean
  /** For somebody who is at work already, and may have signed one. Whoever is only about to start has no use for a second. */
  isEmployed: boolean
}
type Existing = Extract<Gives<'dedozoda.contract/check_existing'>['existing_contract'], { id: Id }> & { sign_type: number }

/** A contract that the company fills in: whom it is for, its template, and the questions of that. */
export function useContractDraft(purpose: ContractPurpose) {
  const { employment_id, enroll_id, isGig, isLeave } = purpose
  const draft = reactive(newDraft({ tplType: isLeave ? 'leave' : '', enrollId: whole(enroll_id) }))
  const templates = shallowRef<ContractTemplate[]>([])
  const selectedTemplate = ref<Id>(0)
  /** The one that is there already, while it can still be changed. */
  const existing = shallowRef<Existing>()
  /** The questions of another template are on their way. */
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

  /** Once the employment is known, unless it doesn't matter: the templates are those for its kind. */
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

  /** What the service says of an earlier contract: null for none, or where it does not say; nothing while no answer has come. */
  async function findExisting(contract_id?: Id): Promise<Existing | null | undefined> {
    const about = isGig ? { enroll_id } : { employment_id }
    const data = contract_id ? { contract_id, ...about } : about
    let isLost = false
    const fail = (refusal?: object) => void (isLost = !refusal)
    const reply = await core.ask({ url: 'dedozoda.contract/check_existing', data, loading: false, fail })
    if (isLost) return
    const found = recordOf(reply?.data.existing_contract)
    const listed = byId(listOf(draft.employment?.contracts), found?.id)
    const sign_type = whole((listed ?? draft.employment)?.sign_type) || SignType.online
    return found ? { ...found, sign_type } : null
  }

  const begin = useLatest()
  /** Resolves to whether its questions have come; until then those of the one before stand. */
  async function selectTemplate(template_id: Id): Promise<boolean> {
    const isLatest = begin()
    isLoading.value = true
    const reply = isGig
      ? await core.ask({ url: 'dedozoda.contract/gig_get_template_vars', data: { template_id, enroll_id } })
      : await core.ask({ url: 'dedozoda.contract/get_template_vars', data: { template_id, employment_id } })
    if (!isLatest()) return false
    isLoading.value = false
    if (!reply) {
      // Without any questions there is no contract to make.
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
    return true
  }
  function fillIn() {
    fillSmartDefaults(draft)
    fillLeaveDefaults(draft)
    normalizeProbationSalaryEitherValues(draft)
  }

  /** The first wish that is offered; else the first template. */
  async function selectFirst(...wishes: (Id | undefined)[]): Promise<boolean> {
    const template = wishes.map(templateWith).find(Boolean) ?? templates.value[0]
    return !template || selectTemplate(template.id)
  }
  /** A paper needs no template. */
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
    selectTemplate,
    selectFirst,
    dropVars,
  }
}
