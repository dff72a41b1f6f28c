/** Conversations between two accounts, over HTTP and the socket alike. */
import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import { WebSocketServer, type WebSocket } from 'ws'
import type { ChatMessage, ChatUser, Conversation, Id, MessagePage } from '../src/api/index.ts'
import { accountOf, accounts, findAccount, type Account } from './accounts.ts'
import { answer, Refusal, type Written } from './service.ts'

/**
 * One conversation, shared by both sides. Messages are stored once, and what differs between the
 * two is kept as marks per account.
 */
interface Talk {
  id: number
  /** The one who opened it first. */
  sides: [Account, Account]
  /**
   * Oldest first, with rising ids, because say appends. Lists and history rely on this order.
   */
  messages: Written<ChatMessage>[]
  /** The last message that each has read, and the last that each has deleted. */
  read: Map<Account, number>
  /**
   * Holds a message id, not a flag: messages up to it are hidden from that account, while the
   * other side still sees them.
   */
  deleted: Map<Account, number>
}

const talks: Talk[] = []
/**
 * Ids are shared by all talks, so this number is at least as high as the id of any message sent so
 * far. That is why it can serve as a read or deleted mark in whichever talk.
 */
let lastMessage = 0

const userOf = ({ user }: Account): Written<ChatUser> => ({
  id: user.id,
  avatar: user.avatar,
  nickname: user.nickname,
  display_name: user.group_model?.company_name || user.nickname,
})
/**
 * Compares account objects, not ids, so both sides must be the very objects held in accounts.
 */
const peerIn = ({ sides }: Talk, me: Account) => sides.find((side) => side !== me)!
/**
 * Local time without a year, such as 3月5日 09:07. Months count from 0, hence the 1 added.
 */
const timeText = (time: Date) => `${time.getMonth() + 1}月${time.getDate()}日 ${time.toTimeString().slice(0, 5)}`

/**
 * Looks among the caller's own talks, first by session_id and then by the other person's id, so
 * the session id of a stranger's talk finds nothing. Without opens a missing talk gives undefined;
 * with it, a talk is made or the request is refused.
 */
function talkOf(me: Account, query: { session_id?: string; receive_user_id?: string }, opens = false): Talk | undefined {
  const mine = talks.filter(({ sides }) => sides.includes(me))
  const known =
    mine.find(({ id }) => String(id) === query.session_id) ??
    mine.find((talk) => String(peerIn(talk, me).user.id) === query.receive_user_id)
  if (known || !opens) return known
  const peer = accounts.find(({ user }) => String(user.id) === query.receive_user_id)
  // A talk with oneself must not arise, since peerIn would find no other side in it.
  if (!peer || peer === me) throw new Refusal('对方账号不存在')
  // Counting works as an id because talks are not removed from the array; deleting one merely sets
  // a mark.
  const talk: Talk = { id: talks.length + 1, sides: [me, peer], messages: [], read: new Map(), deleted: new Map() }
  talks.push(talk)
  return talk
}

/**
 * Stores a message and pushes it to the other side's open sockets; the sender gets it as the
 * return value. The time given in at affects what is shown, not the order, which follows the
 * calls.
 */
export function say(me: Account, talk: Talk, type: number, content: string, at = new Date()): Written<ChatMessage> {
  const peer = peerIn(talk, me)
  const message: Written<ChatMessage> = {
    id: ++lastMessage,
    session_id: talk.id,
    from_uid: me.user.id,
    to_uid: peer.user.id,
    from_group_id: me.user.group_id,
    to_group_id: peer.user.group_id,
    type,
    message: content,
    createtime: Math.floor(at.getTime() / 1000),
    createtime_text: timeText(at),
    senduser: userOf(me),
  }
  talk.messages.push(message)
  push(peer, { type: 'new_msg', code: 1, data: message })
  return message
}

/**
 * With a mark of 4, messages 1 to 4 are hidden and message 5 brings the talk back with just itself
 * in it. The result is a new array, so callers may reorder it.
 */
const messagesFor = ({ messages, deleted }: Talk, me: Account) => messages.filter(({ id }) => Number(id) > (deleted.get(me) ?? 0))
/**
 * Counts messages sent to this account that are newer than both its marks.
 */
const unreadIn = (talk: Talk, me: Account) =>
  messagesFor(talk, me).filter(({ id, to_uid }) => to_uid === me.user.id && Number(id) > (talk.read.get(me) ?? 0)).length
const unreadOf = (me: Account) => talks.reduce((sum, talk) => sum + unreadIn(talk, me), 0)

function listFor(me: Account): Written<Conversation>[] {
  // Talks with nothing left to show are dropped first, which guarantees the last message that the
  // sorting and mapping below read. Filtering also copies, so sorting leaves talks in its own
  // order.
  return talks
    .filter((talk) => talk.sides.includes(me) && messagesFor(talk, me).length)
    .sort((a, b) => Number(b.messages.at(-1)!.createtime) - Number(a.messages.at(-1)!.createtime))
    .map((talk) => {
      const [sender, receiver] = talk.sides
      const peer = peerIn(talk, me)
      const newmsg = talk.messages.at(-1)!
      return {
        id: talk.id,
        send_user_id: sender.user.id,
        receive_user_id: receiver.user.id,
        send_group_id: sender.user.group_id,
        receive_group_id: receiver.user.group_id,
        senduser: userOf(sender),
        receiveuser: userOf(receiver),
        peer_user_id: peer.user.id,
        peer_group_id: peer.user.group_id,
        peer_display_name: userOf(peer).display_name,
        unread_num: String(unreadIn(talk, me)),
        updatetime_text: newmsg.createtime_text,
        newmsg,
      }
    })
}

const SIZE = 50
/**
 * Serves both HTTP and the socket. It does not open a talk: before the first message the list is
 * empty, yet the other person is still described if the account exists.
 */
function history(me: Account, query: { session_id?: string; receive_user_id?: string; page?: string }) {
  const talk = talkOf(me, query)
  // A missing or unreadable page becomes 1. Page 2 then takes positions 50 to 99, counted from the
  // newest message.
  const page = Number(query.page) || 1
  const newestFirst = talk ? messagesFor(talk, me).reverse() : []
  const list: Written<MessagePage> = {
    total: newestFirst.length,
    current_page: page,
    last_page: Math.max(1, Math.ceil(newestFirst.length / SIZE)),
    data: newestFirst.slice((page - 1) * SIZE, page * SIZE),
  }
  const peer = talk ? peerIn(talk, me) : accounts.find(({ user }) => String(user.id) === query.receive_user_id)
  return { list, receiveuser: peer ? { ...userOf(peer), peer_group_id: peer.user.group_id } : null }
}

answer('dedozoda.chat/session_list', ({ page = '1', pagesize = '50' }, caller) => {
  const me = accountOf(caller)
  const all = listFor(me)
  // Both values arrive as text and are echoed back as text, so they are converted just for the
  // arithmetic.
  const list = all.slice((Number(page) - 1) * Number(pagesize), Number(page) * Number(pagesize))
  return { list, total: all.length, current_page: page, per_page: pagesize, group_id: me.user.group_id }
})
answer('dedozoda.chat/msg_list', (query, caller) => history(accountOf(caller), query))
answer('dedozoda.chat/say', ({ content, chat_type, ...query }, caller) => {
  const me = accountOf(caller)
  if (!content.trim()) throw new Refusal('请输入内容')
  // With opens set, talkOf returns a talk or throws, so the result is there. A missing chat_type
  // becomes 1.
  return say(me, talkOf(me, query, true)!, Number(chat_type) || 1, content)
})
answer('dedozoda.chat/setread', (query, caller) => {
  const me = accountOf(caller)
  // Marks everything up to now as read. If there is no such talk yet, nothing happens.
  talkOf(me, query)?.read.set(me, lastMessage)
})
answer('dedozoda.chat/message_count', (_, caller) => ({ unread_num: unreadOf(accountOf(caller)) }))
answer('dedozoda.chat/session_delete', (query, caller) => {
  const me = accountOf(caller)
  const talk = talkOf(me, query)
  if (!talk) throw new Refusal('会话不存在')
  // Hides the talk for this account until a new message comes; the other side keeps its history.
  talk.deleted.set(me, lastMessage)
  const data = { session_id: talk.id, session_ids: [talk.id], receive_user_id: peerIn(talk, me).user.id }
  // Tells the account's other devices. Sockets opened with the token of this request are left out,
  // as they get the answer itself.
  push(me, { type: 'del_session', code: 1, data }, caller.token)
  return data
})
answer('dedozoda.chat/customer_service', () => {
  // Must be an existing company account, because chats with customer service are ordinary talks.
  const { user } = findAccount('13900000001', 2)!
  return {
    services: [{ enabled: 1, user_id: user.id, group_id: 2, name: '平台客服', tip: '工作日 9:00-18:00', description: '' }],
  }
})

interface Notice {
  kind: 'personal' | 'system' | 'activity'
  title: string
  createtime_text: string
  isRead: boolean
}
const notices = new Map<Account, Notice[]>()
/**
 * Map.set returns the map, so the new array is stored before it is handed out, and later additions
 * to it are kept.
 */
const noticesOf = (me: Account) => notices.get(me) ?? notices.set(me, []).get(me)!

export const unreadNotices = (me: Account): number => noticesOf(me).filter(({ isRead }) => !isRead).length

/** Tells an account something that has happened. */
export function notify(account: Account, kind: Notice['kind'], title: string): void {
  // Newest first; the summary takes the first of a kind as the latest. The push after it carries
  // no text, so clients have to fetch the summary.
  noticesOf(account).unshift({ kind, title, createtime_text: timeText(new Date()), isRead: false })
  push(account, { type: 'sys_message', code: 1 })
}

answer('dedozoda.message/summary', (_, caller) => {
  const mine = noticesOf(accountOf(caller))
  // The total counts unread notices, while the message is the latest one whether read or not, or
  // null if there is none.
  const group = (wanted: Notice['kind']) => {
    const all = mine.filter(({ kind }) => kind === wanted)
    return { total: all.filter(({ isRead }) => !isRead).length, message: all[0] ?? null }
  }
  return { personal: group('personal'), system: group('system'), activity: group('activity') }
})

/**
 * Sent to clients at login. Messages carry the bracketed name as plain text, such as [微笑].
 */
const chat_memes = ['微笑', '大笑', '点赞', '握手', '抱拳', '玫瑰', '加油', '尴尬'].map((name) => ({
  name: `[${name}]`,
  image: `emoji/${name}.png`,
}))

const sockets = new Map<WebSocket, { account: Account; token: string }>()
/**
 * Reaches all open sockets of an account, one frame each. Without exceptToken none is skipped, and
 * an account with no socket simply gets nothing.
 */
function push(to: Account, frame: object, exceptToken?: string): void {
  for (const [socket, { account, token }] of sockets)
    if (account === to && token !== exceptToken) socket.send(JSON.stringify(frame))
}

interface Said {
  type?: string
  page?: string
  content?: Id
  session_id?: string
  receive_user_id?: string
}
function readFrame(text: string): Said {
  try {
    // Object turns a bare null into an empty object, so reading its type does not throw. Broken
    // JSON ends up the same way, and reply ignores both.
    return Object(JSON.parse(text))
  } catch {
    return {}
  }
}
/**
 * Gives the frame to send back, or undefined when there is nothing to say: for an unknown type,
 * and after a successful delchat, which is announced by push.
 */
function reply(me: Account, said: Said): object | undefined {
  // The functions shared with HTTP compare ids as text, so a session_id sent as the number 3 must
  // become "3" to match.
  const query = Object.fromEntries(Object.entries(said).map(([key, value]) => [key, String(value)]))
  switch (said.type) {
    case 'sessionlist':
      return { type: 'session_list', code: 1, data: listFor(me), group_id: me.user.group_id }
    case 'msglist': {
      const { list, receiveuser } = history(me, query)
      return { type: 'msg_list', code: 1, data: list, receiveuser }
    }
    case 'setread':
      talkOf(me, query)?.read.set(me, lastMessage)
      return { type: 'set_read', code: 1 }
    case 'getmessagecount':
      return { type: 'message_count', code: 1, data: { unread_num: unreadOf(me) } }
    case 'delchat': {
      const talk = talkOf(me, query)
      // Here content holds a message id. Requiring the sender to be the caller means people can
      // remove their own messages but not the other side's.
      const at = talk?.messages.findIndex(({ id, from_uid }) => String(id) === query.content && from_uid === me.user.id) ?? -1
      if (!talk || at < 0) return { type: 'del_chat', code: 0, msg: '消息不存在' }
      // Messages are stored once, so this removes it for both sides, and both are told below.
      talk.messages.splice(at, 1)
      for (const side of talk.sides) push(side, { type: 'del_chat', code: 1, data: { id: query.content, session_id: talk.id } })
    }
  }
}

/**
 * Has no port of its own; the HTTP server passes connections in through upgrade.
 */
const server = new WebSocketServer({ noServer: true })
/** Takes over a connection that asks for the chat socket; answers false for any other. */
export function upgrade(request: IncomingMessage, stream: Duplex, head: Buffer): boolean {
  const [path, query] = (request.url ?? '').split('?')
  if (path !== '/chat') return false
  server.handleUpgrade(request, stream, head, (socket) => {
    const token = new URLSearchParams(query).get('token') ?? ''
    let account: Account
    try {
      // The handshake is already done here, so a bad token shows to the client as a socket that
      // opens and then closes. It is not entered in sockets.
      account = accountOf({ token })
    } catch {
      return socket.close()
    }
    sockets.set(socket, { account, token })
    // Without this, push would go on visiting closed sockets and the map would keep growing.
    socket.on('close', () => sockets.delete(socket))
    socket.on('message', (text) => {
      const answered = reply(account, readFrame(String(text)))
      if (answered) socket.send(JSON.stringify(answered))
    })
    socket.send(JSON.stringify({ type: 'login', code: 1, data: { chat_memes, unread_num: unreadOf(account) } }))
  })
  return true
}

/**
 * Sample data, made on loading. It has to stay below sockets and notices, because say and notify
 * use them and a const cannot be read before its declaration has run.
 */
const person = findAccount('13800000001', 1)!
const company = findAccount('13900000001', 2)!
const talk = talkOf(company, { receive_user_id: String(person.user.id) }, true)!
const hour = 3600_000
// Listed from oldest to newest, since ids follow this order and the last one becomes the talk's
// latest message.
for (const [from, text, ago] of [
  [company, '您好，我们在招仓库管理员，看了您的简历觉得很合适，方便聊聊吗？', 26 * hour],
  [person, '您好，方便的。请问上班时间是怎样的？', 25.9 * hour],
  [company, '白班 8:30 到 17:30，双休，有班车[微笑]', 25.8 * hour],
  [company, '明天下午可以来公司看看。', 2 * hour],
] as const)
  say(from, talk, 1, text, new Date(Date.now() - ago))
notify(person, 'personal', '您的简历被 3 家企业查看')
notify(person, 'system', '欢迎使用Quorvane')
notify(company, 'personal', '您有新的应聘简历')
