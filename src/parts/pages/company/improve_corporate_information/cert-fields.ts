import type { useForm } from '@/composables/use-form'
import type { CertForm } from './cert-form'

type Checked = ReturnType<typeof useForm<CertForm>>
/** What each step of the certification takes: the whole form, and the ways to its fields. */
export interface CertFields {
  form: CertForm
  field: Checked['field']
  whyNot: Checked['whyNot']
}
