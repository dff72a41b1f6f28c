import type { Takes } from '@/api'
import { core } from '@/services/core'
import { useCountdown } from './use-countdown'
import { useSubmit } from './use-submit'

interface Wanted {
  /** Read at each request. */
  mobile: () => string
  event?: Takes<'dedozoda.sms/send'>['event'] | 'taskapply'
  /** Whether the number can't get a code; the person has been told why. */
  isRefused: () => boolean
}

/** Has a code sent to a mobile number, and the next one only once the countdown that follows has run down. */
export function useSmsCode({ mobile, event, isRefused }: Wanted) {
  const { left, start } = useCountdown()
  const { submit } = useSubmit(async () => {
    if (left.value || isRefused()) return
    const reply =
      event === 'taskapply'
        ? await core.post({ url: 'sms/send', data: { mobile: mobile(), event } })
        : await core.post({ url: 'dedozoda.sms/send', data: { mobile: mobile(), event } })
    if (reply) start()
  })
  return { left, sendCaptcha: () => submit() }
}
