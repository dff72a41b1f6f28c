import type { Ref } from 'vue'
import type { Personal, SavedModule } from '@/api'
import { recordOf } from '@/api/values'
import type { PartEditor } from '@/routes/resumes'
import { saveModule } from '@/services/resume'
import { useForm } from './use-form'
import { useScreen } from './use-screen'

/**
 * The editor for one part of the resume: validates and saves the form, and passes the saved part back to the previous screen.
 * `data` returns what is sent; `part-foot` has the buttons.
 */
export function useResumePart<Form extends object>(
  form: Ref<Form>,
  rules: Parameters<typeof useForm<Form>>[1],
  data: () => SavedModule | Promise<SavedModule>,
  /** Runs before the saved part is passed back; returns the fields that the service may have left out of its reply. */
  saved: (model: object) => object | void = () => {},
) {
  const { back, opener } = useScreen<PartEditor>()
  return useForm(form, rules, async (_, isOpen) => {
    const sent = await data()
    const reply = isOpen() && (await saveModule(sent))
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
