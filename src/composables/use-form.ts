import { onScopeDispose, ref, shallowRef, toRaw, toValue, watch, type MaybeRefOrGetter, type Ref } from 'vue'
import { toast } from '@/platform/dialogs'
import { errorsIn, type FieldRule, type Refusal } from '@/records/form-check'
import { useLatest } from './use-latest'
import { useSubmit } from './use-submit'
import { useUpload } from './use-upload'

/** What the fields of the kit take: `v-bind="field('mobile')"`. */
interface FieldBinding<Value> {
  modelValue: Value
  'onUpdate:modelValue': (value: Value) => void
  refusal?: Refusal
}

/** Whether a form is on its way belongs to what was typed: whoever turns away and back finds it as it is. */
const sending = new WeakMap<object, Ref<boolean>>()
function lockOf(form: object | undefined): Ref<boolean> {
  const key = toRaw(form) ?? {}
  const lock = sending.get(key) ?? ref(false)
  sending.set(key, lock)
  return lock
}

/**
 * A form's way to the service: it waits for its pictures, is checked, says where it is wrong, and goes out once.
 * Where the rules are not always the same, `rules` finds the first refusal itself.
 */
export function useForm<Form extends object>(
  form: MaybeRefOrGetter<Form>,
  rules: readonly FieldRule<Form>[] | (() => Refusal<keyof Form & string> | undefined),
  /** What was checked is what is sent, whatever is typed while `send` waits for something else; nothing once the form has gone. */
  send: (checked: Form, isOpen: () => boolean) => unknown,
) {
  const { arrived } = useUpload()
  const isOpen = useLatest()()
  const refusal = shallowRef<Refusal<keyof Form & string>>()
  let forget = () => {}
  onScopeDispose(() => forget(), true)

  /** Tells the person what is wrong, if anything is, and answers whether. The field is marked until it is changed. */
  function refuse(found?: Refusal<keyof Form & string>): boolean {
    forget()
    refusal.value = found
    if (!found) return false
    toast(found.text)
    const { name } = found
    if (name)
      forget = watch(
        () => toValue(form)[name],
        () => (refusal.value = undefined),
        { deep: true },
      )
    return true
  }

  const { busy, submit } = useSubmit(
    async () => {
      if (!(await arrived())) return
      if (refuse(typeof rules === 'function' ? rules() : errorsIn(toValue(form), rules)[0])) return
      await send({ ...toValue(form) }, isOpen)
    },
    lockOf(toValue(form)),
  )

  /** The refusal, as long as this field is its reason. */
  const whyNot = (key: keyof Form & string) => (refusal.value?.name === key ? refusal.value : undefined)

  /** One each, so that typing in one field leaves the others alone. */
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
