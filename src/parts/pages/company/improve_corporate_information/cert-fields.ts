import type { useForm } from '@/composables/use-form'
import type { CertForm } from './cert-form'

type Checked = ReturnType<typeof useForm<CertForm>>
/** Props that all certification steps share: the form, and the helpers of `useForm` for its fields. */
export interface CertFields {
  form: CertForm
  field: Checked['field']
  whyNot: Checked['whyNot']
}
