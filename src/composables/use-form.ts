import { onScopeDispose, ref, shallowRef, toRaw, toValue, watch, type MaybeRefOrGetter, type Ref } from 'vue'
import { toast } from '@/platform/dialogs'
import { errorsIn, type FieldRule, type Refusal } from '@/records/form-check'
import { OUTDATED, refilledFields } from '@/records/refill'
import { useLatest } from './use-latest'
import { useSubmit } from './use-submit'
import { useUpload } from './use-upload'

/** The props of the kit's field components: `v-bind="field('mobile')"`. */
interface FieldBinding<Value> {
  modelValue: Value
  'onUpdate:modelValue': (value: Value) => void
  refusal?: Refusal
}

/** The busy state of each form object, so that it lasts while the form's component is closed and opened again. */
const busyStates = new WeakMap<object, Ref<boolean>>()
function busyStateOf(form: object | undefined): Ref<boolean> {
  const key = toRaw(form) ?? {}
  const busy = busyStates.get(key) ?? ref(false)
  busyStates.set(key, busy)
  return busy
}

/**
 * Submits a form: waits for its uploads, validates it, shows the first error, and sends it once.
 * If the rules depend on the form, `rules` can be a function that returns the first error.
 */
export function useForm<Form extends object>(
  form: MaybeRefOrGetter<Form>,
  rules: readonly FieldRule<Form>[] | (() => Refusal<keyof Form & string> | undefined),
  /** Gets a copy of the validated form, which later typing doesn't change, and a check whether the form is still open. */
  send: (checked: Form, isOpen: () => boolean) => unknown,
  /**
   * For a form that sends a whole record, whose old values would undo what somebody else has changed in it since: loads the record
   * again, and fills the form with `refill`. If the form then shows other values, the user is asked to check them, and nothing is sent
   * before the next tap. If the record can't be loaded, the form is sent all the same: the service then decides. Resolves to false if
   * nothing may be sent.
   */
  reload?: () => unknown,
) {
  const { uploadsDone } = useUpload()
  const isOpen = useLatest()()
  const refusal = shallowRef<Refusal<keyof Form & string>>()
  let stopWatching = () => {}
  onScopeDispose(() => stopWatching(), true)

  /** Shows an error, if there is one, and marks its field until the user changes it. Returns whether there was one. */
  function refuse(found?: Refusal<keyof Form & string>): boolean {
    stopWatching()
    refusal.value = found
    if (!found) return false
    toast(found.text)
    const { name } = found
    if (name)
      stopWatching = watch(
        () => toValue(form)[name],
        () => (refusal.value = undefined),
        { deep: true },
      )
    return true
  }

  /** Whether the last tap has only asked the user to check the form. */
  let hasAsked = false
  const { busy, submit } = useSubmit(
    async () => {
      if (!(await uploadsDone())) return
      const shown = toValue(form)
      const isValid = () => !refuse(typeof rules === 'function' ? rules() : errorsIn(shown, rules)[0])
      if (!isValid()) return
      if (reload) {
        const before = refilledFields()
        if ((await reload()) === false || !isOpen()) return
        // Never twice in a row: a value that differs in each response, such as a signed address, would keep the user from saving.
        hasAsked = !hasAsked && refilledFields() !== before
        if (hasAsked) return toast(OUTDATED)
        // What the user has typed or chosen meanwhile is sent, too.
        if (!(await uploadsDone()) || !isValid()) return
      }
      await send({ ...shown }, isOpen)
    },
    busyStateOf(toValue(form)),
  )

  /** The current error, if it is about this field. */
  const whyNot = (key: keyof Form & string) => (refusal.value?.name === key ? refusal.value : undefined)

  /** One stable function for each field, so that typing in one doesn't render the others again. */
  const setters: { [Key in keyof Form]?: (value: Form[Key]) => void } = {}
  function field<Key extends keyof Form & string>(key: Key): FieldBinding<Form[Key]> {
    setters[key] ??= (value) => (toValue(form)[key] = value)
    return {
      modelValue: toValue(form)[key],
      'onUpdate:modelValue': setters[key],
      refusal: whyNot(key),
    }
  }

  return { busy, field, refusal, refuse, submit: () => submit(), whyNot }
}
