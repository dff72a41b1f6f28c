import type { Takes } from '@/api'
import { toast } from '@/platform/dialogs'
import { core } from '@/tamsi/core'
import { useCountdown } from './use-countdown'
import { useSubmit } from './use-submit'

interface Wanted {
  /** Read at each request. */
  mobile: () => string
  event?: Takes<'dedozoda.sms/send'>['event']
  /** Why the number cannot get a code. */
  refusal: () => string | undefined
}

/** Has a code sent to a mobile number, and the next one only once the countdown that follows has run down. */
export function useSmsCode({ mobile, event, refusal }: Wanted) {
  const { left, start } = useCountdown()
  const { submit } = useSubmit(async () => {
    if (left.value) return
    const reason = refusal()
    if (reason) return toast(reason)
    if (await core.post({ url: 'dedozoda.sms/send', data: { mobile: mobile(), event } })) start()
  })
  return { left, sendCaptcha: () => submit() }
}
