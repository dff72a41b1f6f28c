import type { Ref } from 'vue'
import type { Personal, SavedModule } from '@/api'
import { recordOf } from '@/api/values'
import type { PartEditor } from '@/routes/resumes'
import { saveModule } from '@/services/resume'
import { useForm } from './use-form'
import { useScreen } from './use-screen'

/**
 * An editor of one part of the resume: what was typed is checked, saved, and handed back as the service now has it.
 * `part-foot` has its buttons. `data` says what is sent.
 */
export function useResumePart<Form extends object>(
  form: Ref<Form>,
  rules: Parameters<typeof useForm<Form>>[1],
  data: () => SavedModule,
  /** Comes before the part is handed back; answers what the service may have left out of it. */
  saved: (model: object) => object | void = () => {},
) {
  const { back, opener } = useScreen<PartEditor>()
  return useForm(form, rules, async () => {
    const reply = await saveModule(data())
    if (!reply) return
    const { complete_percent } = reply.data
    const model: object = recordOf(reply.data.model) ?? form.value
    const known = saved(model)
    const answered = Object.entries(model).filter(([, value]) => value != null)
    const part = Array.isArray(model) ? model : { ...known, ...Object.fromEntries(answered) }
    opener.emit('dataTransfer', { model: part as Personal, complete_percent })
    back()
  })
}
