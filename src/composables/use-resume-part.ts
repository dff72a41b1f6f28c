import type { Ref } from 'vue'
import type { SavedModule } from '@/api'
import type { FieldRule } from '@/records/form-check'
import type { PartEditor } from '@/routes/resumes'
import { saveModule } from '@/tamsi/resume'
import { useForm } from './use-form'
import { useScreen } from './use-screen'

/**
 * An editor of one part of the resume: what was typed is checked, saved, and handed back as the service now has it.
 * `part-foot` has its buttons. `data` says what is sent.
 */
export function useResumePart<Form extends object>(
  form: Ref<Form>,
  rules: readonly FieldRule<Form>[],
  data: () => SavedModule,
  /** What the service's answer may leave out. */
  known: () => object = () => ({}),
) {
  const { back, opener } = useScreen<PartEditor>()
  return useForm(form, rules, async () => {
    const reply = await saveModule(data())
    if (!reply) return
    const { model, complete_percent } = reply.data
    const answered = Object.entries(model ?? {}).filter(([, value]) => value != null)
    opener.emit('dataTransfer', { model: { ...known(), ...Object.fromEntries(answered) }, complete_percent })
    back()
  })
}
