/** The chat socket. It answers requests like the chat's endpoints, and receives the events of its account. */
import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import { WebSocketServer } from 'ws'
import { history, listFor, talkOf } from './answers/chat.ts'
import { windows } from './push.ts'
import { sessions, type Account } from './records/accounts.ts'
import { readTalk, revoke, unreadOf } from './records/talks.ts'
import { Refusal } from './refusal.ts'
import { serialize } from './service.ts'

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
/**
 * For example, 微笑 becomes the name `[微笑]` with the image `emoji/smile.svg`. The list is built once
 * and goes out with each login frame.
 */
const chat_memes = Object.entries(emojis).map(([name, picture]) => ({ name: `[${name}]`, image: `emoji/${picture}.svg` }))

/** The fields of a frame, as text; none if it isn't valid JSON. */
function readFrame(text: string): Record<string, string> {
  try {
    // Values become text, as they would be in a query string: an id of 7 is read as "7". The text
    // "null" is valid JSON but has no entries to read, so it throws here and gives an empty frame,
    // too.
    return Object.fromEntries(Object.entries(JSON.parse(text)).map(([key, value]) => [key, String(value)]))
  } catch {
    return {}
  }
}

/**
 * Returns the direct answer for the window that asked, or undefined if there is none. That is the
 * case for `delchat` and for an unknown or absent type.
 */
function reply(me: Account, { type, ...query }: Record<string, string>): object | undefined {
  const talk = talkOf(me, query)
  switch (type) {
    case 'sessionlist':
      return { type: 'session_list', code: 1, data: listFor(me), group_id: me.group_id }
    case 'msglist': {
      const { list, receiveuser } = history(me, query)
      return { type: 'msg_list', code: 1, data: list, receiveuser }
    }
    case 'setread':
      // Reading comes before the reply, so a count that it pushes reaches the client ahead of
      // `set_read`. Without a conversation nothing is marked, and the reply is the same.
      if (talk) readTalk(talk, me)
      return { type: 'set_read', code: 1 }
    case 'getmessagecount':
      return { type: 'message_count', code: 1, data: { unread_num: unreadOf(me) } }
    case 'delchat':
      if (talk) revoke(talk, me, query.content ?? '')
  }
}

const server = new WebSocketServer({ noServer: true })
/** Accepts a connection to the chat socket; returns false for any other address. */
export function upgrade(request: IncomingMessage, stream: Duplex, head: Buffer): boolean {
  const [path, query] = (request.url ?? '').split('?')
  // The stream is untouched at this point, so the caller can still handle it.
  if (path !== '/chat') return false
  server.handleUpgrade(request, stream, head, (socket) => {
    const token = new URLSearchParams(query).get('token') ?? ''
    const account = sessions.get(token)
    // An unknown token is turned away after the handshake: the client sees its connection open and
    // then close, and `upgrade` still returns true.
    if (!account) return socket.close()
    const window = { account, token, send: (frame: object) => socket.send(serialize(frame)) }
    // From here until its socket closes, the window belongs to the shared set through which events
    // are pushed. A window left in it would be sent frames after its end.
    windows.add(window)
    socket.on('close', () => windows.delete(window))
    socket.on('message', (text) => {
      const frame = readFrame(String(text))
      try {
        const answered = reply(account, frame)
        if (answered) window.send(answered)
      } catch (error) {
        // A refusal is answered with a `del_chat` frame of code 0, whichever type of frame caused
        // it. Other errors are thrown on.
        if (!(error instanceof Refusal)) throw error
        window.send({ type: 'del_chat', code: 0, msg: error.msg })
      }
    })
    window.send({ type: 'login', code: 1, data: { chat_memes, unread_num: unreadOf(account) } })
  })
  return true
}
