/** The chat socket: it asks for what the chat's endpoints answer too, and hears what happens to its account. */
import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import { WebSocketServer } from 'ws'
import { history, listFor, talkOf } from './answers/chat.ts'
import { windows } from './push.ts'
import { sessions, type Account } from './records/accounts.ts'
import { readTalk, revoke, unreadOf } from './records/talks.ts'
import { Refusal } from './refusal.ts'
import { write } from './service.ts'

const emojis = {
  微笑: 'smile',
  大笑: 'laugh',
  爱慕: 'love',
  调皮: 'wink',
  尴尬: 'awkward',
  疑问: 'think',
  惊讶: 'surprised',
  难过: 'sad',
  大哭: 'cry',
  生气: 'angry',
  点赞: 'thumb',
  加油: 'fist',
  爱心: 'heart',
  玫瑰: 'rose',
  咖啡: 'coffee',
  庆祝: 'party',
}
const chat_memes = Object.entries(emojis).map(([name, picture]) => ({ name: `[${name}]`, image: `emoji/${picture}.svg` }))

/** Every value of a frame as text; nothing for what is no frame. */
function readFrame(text: string): Record<string, string> {
  try {
    return Object.fromEntries(Object.entries(JSON.parse(text)).map(([key, value]) => [key, String(value)]))
  } catch {
    return {}
  }
}

function reply(me: Account, { type, ...said }: Record<string, string>): object | undefined {
  const talk = talkOf(me, said)
  switch (type) {
    case 'sessionlist':
      return { type: 'session_list', code: 1, data: listFor(me), group_id: me.group_id }
    case 'msglist': {
      const { list, receiveuser } = history(me, said)
      return { type: 'msg_list', code: 1, data: list, receiveuser }
    }
    case 'setread':
      if (talk) readTalk(talk, me)
      return { type: 'set_read', code: 1 }
    case 'getmessagecount':
      return { type: 'message_count', code: 1, data: { unread_num: unreadOf(me) } }
    case 'delchat':
      if (talk) revoke(talk, me, said.content ?? '')
  }
}

const server = new WebSocketServer({ noServer: true })
/** Takes over a connection that asks for the chat socket; answers false for any other. */
export function upgrade(request: IncomingMessage, stream: Duplex, head: Buffer): boolean {
  const [path, query] = (request.url ?? '').split('?')
  if (path !== '/chat') return false
  server.handleUpgrade(request, stream, head, (socket) => {
    const token = new URLSearchParams(query).get('token') ?? ''
    const account = sessions.get(token)
    if (!account) return socket.close()
    const window = { account, token, send: (frame: object) => socket.send(write(frame)) }
    windows.add(window)
    socket.on('close', () => windows.delete(window))
    socket.on('message', (text) => {
      const frame = readFrame(String(text))
      try {
        const answered = reply(account, frame)
        if (answered) window.send(answered)
      } catch (error) {
        if (!(error instanceof Refusal)) throw error
        window.send({ type: 'del_chat', code: 0, msg: error.msg })
      }
    })
    window.send({ type: 'login', code: 1, data: { chat_memes, unread_num: unreadOf(account) } })
  })
  return true
}
