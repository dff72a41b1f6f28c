import { sendCode } from '../records/accounts.ts'
import { Refusal } from '../refusal.ts'
import { answer } from '../service.ts'

function send({ mobile }: { mobile: string }): void {
  if (!/^1\d{10}$/.test(mobile)) throw new Refusal('手机号格式不正确')
  sendCode(mobile)
}
answer('POST open', 'dedozoda.sms/send', send)
answer('POST', 'sms/send', send)
