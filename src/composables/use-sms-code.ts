import type { Takes } from '@/api'
import { core } from '@/services/core'
import { useCountdown } from './use-countdown'
import { useSubmit } from './use-submit'

interface Options {
  /** The mobile number, read at each request. */
  mobile: () => string
  event?: Takes<'dedozoda.sms/send'>['event'] | 'taskapply'
  /** Returns true if no code can be sent to the number, after it has told the user why. */
  isRefused: () => boolean
}

/** Sends a verification code to a mobile number; the next one can be requested after the countdown. */
export function useSmsCode({ mobile, event, isRefused }: Options) {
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
