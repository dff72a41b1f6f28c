/*
 * Sends a code to a mobile number of eleven digits that starts with 1.
 */
import { sendCode } from '../records/accounts.ts'
import { Refusal } from '../refusal.ts'
import { answer } from '../service.ts'

answer('POST open', 'dedozoda.sms/send', ({ mobile }) => {
  if (!/^1\d{10}$/.test(mobile)) throw new Refusal('手机号格式不正确')
  sendCode(mobile)
})
