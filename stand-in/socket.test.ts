// @vitest-environment node
import { createServer, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { getRequestListener } from '@hono/node-server'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { WebSocket } from 'ws'
import { fetch as serve, upgrade } from './index.ts'
import { addAccount, signIn, type Account } from './records/accounts.ts'
import { addCompany } from './records/companies.ts'
import { openTalk, sendMessage } from './records/talks.ts'

let server: Server
let origin: string
beforeAll(async () => {
  // One HTTP server takes the endpoint calls through its listener and the chat connections through
  // its upgrade event, so both work on the same records in this process.
  server = createServer(getRequestListener(serve)).on('upgrade', upgrade)
  // Port 0 lets the system pick a free port. It is known once the callback has run, which is why
  // the origin is read afterwards.
  await new Promise<void>((resolve) => server.listen(0, resolve))
  origin = `localhost:${(server.address() as AddressInfo).port}`
})
afterAll(() => {
  server.closeAllConnections()
  server.close()
})

/** A client of an account, with a chat socket and calls of the chat's endpoints. */
async function windowOf(account: Account) {
  const { id, group_id } = account
  const token = signIn(account)
  const heard: { type: string; data?: { message?: string; unread_num?: number } }[] = []
  const socket = new WebSocket(`ws://${origin}/chat?token=${token}&group_id=${group_id}`)
  socket.on('message', (text) => heard.push(JSON.parse(String(text))))
  // The login frame is sent after the window has been registered for events, so a client that has
  // seen it misses nothing that follows. The frame stays in the list until `receives` takes it
  // out.
  await expect.poll(() => heard[0]?.type).toBe('login')
  return {
    id,
    send: (frame: object | string) => socket.send(typeof frame === 'string' ? frame : JSON.stringify(frame)),
    // Actions with "say" or "delete" in their name are posted as a form, and others carry the same
    // fields in the address. `session_delete` is thus a POST and `session_list` a GET.
    ask: async (action: string, data: object = {}) => {
      const query = String(new URLSearchParams({ ...data }))
      const isPost = /say|delete/.test(action)
      const url = `http://${origin}/api/dedozoda.chat/${action}${isPost ? '' : `?${query}`}`
      const options = isPost ? { method: 'POST', body: new URLSearchParams(query) } : {}
      return (await (await fetch(url, { headers: { token }, ...options })).json()).data
    },
    /** Expects the types of the frames that arrived since the last call, and returns these frames. */
    receives: (...types: string[]) =>
      expect
        .poll(() => heard.map(({ type }) => type))
        .toEqual(types)
        .then(() => heard.splice(0)),
  }
}

test('a person and a company write to each other, take a message back and delete the conversation', async () => {
  const owner = addAccount({ group_id: 2, mobile: '13900000900' })
  addCompany(owner)
  const somebody = addAccount({ group_id: 1, mobile: '13800000900' })
  // Sent before any window is open, this message is heard as no frame but counts as unread. It
  // makes the count 2 after the next message, and 1 once that one is taken back.
  sendMessage(openTalk(owner, somebody), owner, '您好')
  // The person gets two windows, as on two phones, to tell events for the account from replies to
  // one socket.
  const [person, company, phone] = [await windowOf(somebody), await windowOf(owner), await windowOf(somebody)]
  await Promise.all([person, company, phone].map((one) => one.receives('login')))

  const { id, session_id } = await company.ask('say', { receive_user_id: person.id, content: '明天见', chat_type: 1 })
  const [said] = await person.receives('new_msg')
  expect(said?.data?.message).toBe('明天见')
  await phone.receives('new_msg')
  await company.receives('say')
  expect(await person.ask('message_count')).toEqual({ unread_num: 2 })

  // This text isn't JSON and must get no answer. An answer would arrive before the `del_chat`
  // frame, and the exact comparison below would fail.
  company.send('no frame')
  company.send({ type: 'delchat', receive_user_id: person.id, content: id })
  await company.receives('del_chat')
  await person.receives('del_chat', 'message_count')
  const [, counted] = await phone.receives('del_chat', 'message_count')
  expect(counted?.data?.unread_num).toBe(1)

  // A conversation read on one phone is read on the other, too.
  person.send({ type: 'setread', session_id })
  // The phone that sent `setread` gets the new count and then its reply; the other phone gets the
  // count alone.
  await person.receives('message_count', 'set_read')
  const [read] = await phone.receives('message_count')
  expect(read?.data?.unread_num).toBe(0)

  await person.ask('session_delete', { receive_user_id: company.id, session_id })
  await phone.receives('del_session')
  expect((await person.ask('session_list')).list).toEqual([])
  expect((await company.ask('session_list')).list).toHaveLength(1)
  await company.ask('say', { receive_user_id: person.id, content: '还在吗？', chat_type: 1 })
  // The conversation returns under its old `session_id`, but with the new message alone, so the
  // deletion still hides the earlier ones from the person.
  expect((await person.ask('msg_list', { session_id })).list).toMatchObject({ total: '1', data: [{ message: '还在吗？' }] })
  await person.receives('new_msg')
})
