/*
 * Sends a code to a mobile number under two addresses, after refusing one that `isMobile` rejects.
 */
import { sendCode } from '../records/accounts.ts'
import { isMobile } from '../records/numbers.ts'
import { Refusal } from '../refusal.ts'
import { answer } from '../service.ts'

function send({ mobile }: { mobile: string }): void {
  if (!isMobile(mobile)) throw new Refusal('手机号格式不正确')
  sendCode(mobile)
}
answer('POST open', 'dedozoda.sms/send', send)
answer('POST', 'sms/send', send)
