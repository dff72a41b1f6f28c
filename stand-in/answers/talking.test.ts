// @vitest-environment node
import { expect, test } from 'vitest'
import { ask } from '../asking.ts'
import { addAccount, findAccount } from '../records/accounts.ts'
import { pictureAt } from '../outside/pictures.ts'
import { openTalk, sendMessage } from '../records/talks.ts'
import { jobs } from '../records/jobs.ts'

// A bare path and a full address with another host both come out under the origin given as the
// first argument.
test.each(['files/a.png', 'http://localhost:4173/storage/files/a.png'])(
  '%s is loaded from the address at which the reader reaches the service',
  (picture) => expect(pictureAt('http://192.168.0.2:4173', picture)).toBe('http://192.168.0.2:4173/storage/files/a.png'),
)

/**
 * Both chat tests share this company, while `meet` creates a new person each time, so no talk
 * carries over.
 */
const company = findAccount('13900000001', 2)!
function meet() {
  const person = addAccount({ group_id: 1, mobile: '' })
  return { person, to: { receive_user_id: company.id } }
}

test('in a chat, a person can apply only for a job of the other side that was sent there', async () => {
  const { person, to } = meet()
  const talk = openTalk(person, company)
  sendMessage(talk, person, '您好')
  // A job card of another company doesn't count.
  sendMessage(talk, person, String(jobs.find((job) => job.company.owner !== company)!.id), 3)
  const canApply = async () => Number((await ask(person, 'GET', 'dedozoda.job/chat_peer', to)).data.can_apply)
  // Up to here only another company's job was sent, so the chat offers no application and an
  // attempt fails with code 0.
  expect([await canApply(), (await ask(person, 'POST', 'dedozoda.job/chat_job', to)).code]).toEqual([0, 0])
  const { id } = jobs.find((job) => job.company.owner === company)!
  // The same type of message, but from the company and with its own job: now applying works and
  // returns that job's id.
  sendMessage(talk, company, String(id), 3)
  expect([await canApply(), (await ask(person, 'POST', 'dedozoda.job/chat_job', to)).data]).toEqual([1, id])
})

test('the same message can be sent twice; pictures have to come from the storage', async () => {
  const { person, to } = meet()
  const send = (content: string, chat_type = 1) => ask(person, 'POST', 'dedozoda.chat/say', { ...to, content, chat_type })
  // Equal texts are separate messages; the second isn't dropped as a repeat.
  for (const text of ['在吗', '在吗']) expect(await send(text)).toMatchObject({ code: 1 })
  for (const address of ['https://example.com/a.png', 'javascript:alert(1)', '//example.com/a.png'])
    expect(await send(address, 2)).toMatchObject({ code: 0 })
  // Another phone reaches the same storage under another host name.
  expect(await send('http://192.168.0.2:4173/storage/files/a.png', 2)).toMatchObject({ code: 1 })
  const { list } = (await ask(person, 'GET', 'dedozoda.chat/msg_list', to)).data
  // The newest message comes first, the three refused addresses left no entry, and the accepted
  // picture is given as a path without its host.
  expect(list.data.map(({ message }: { message: string }) => message)).toEqual(['files/a.png', '在吗', '在吗'])
})
