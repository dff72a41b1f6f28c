/** The one socket of the signed-in account: kept alive, opened again, and replaced when another account or side signs in. */
import type { Id } from '@/api'
import { text } from '@/api/values'
import { events } from '../events'
import { globalData } from '../global-data'

/** What the client says to the chat server; `group_id` is always the own side. */
type Frame = { group_id?: Id } & (
  | { type: 'ping' | 'getmessagecount' }
  | { type: 'sessionlist'; page: number; pagesize: number }
  | { type: 'msglist'; page: number; receive_user_id: Id; session_id: Id; peer_group_id: Id }
  | { type: 'setread'; receive_user_id: Id; session_id: Id }
  | { type: 'delchat'; receive_user_id: Id; content: Id }
)

const HEARTBEAT = 29999
const RETRY = 3000
const LONG_PAUSE = 10000

const state = globalData.chat_config
let socketIdentityKey = ''

export const currentGroupId = (): string => text(globalData.userinfo?.group_id)

/** Who is signed in, and on which side; empty for a guest. */
export const currentIdentity = (): string =>
  globalData.userinfo?.token ? `${globalData.userinfo.token}:${currentGroupId()}` : ''

const withCurrentGroup = <F extends Frame>(frame: F): F => ({ group_id: currentGroupId(), ...frame })

export const isSocketOpen = (): boolean => state.SocketTask?.readyState === WebSocket.OPEN

let receive: (message: string) => void
/** Whoever understands the frames of the server. */
export const onReceive = (listener: typeof receive) => void (receive = listener)

function every(ms: number, action: () => void): void {
  stopTimer()
  state.Timer = setInterval(action, ms)
}
function stopTimer(): void {
  clearInterval(state.Timer ?? undefined)
  state.Timer = null
}

export function connectSocket(): WebSocket | false {
  const { userinfo, wsDomain } = globalData
  const identity = currentIdentity()
  if (!userinfo || !identity || !wsDomain) return false
  const present = state.SocketTask
  if (present && identity === socketIdentityKey && present.readyState <= WebSocket.OPEN) return present
  state.SocketTask = null
  present?.close()
  if (present && identity !== socketIdentityKey) resetIdentityState()
  socketIdentityKey = identity

  let socket: WebSocket
  try {
    const query = new URLSearchParams({ token: userinfo.token, group_id: currentGroupId() })
    socket = state.SocketTask = new WebSocket(`${wsDomain}?${query}`)
  } catch {
    // The address stays out of the console: it carries the token.
    console.info('wss connectSocket fail')
    return false
  }
  console.info('wss connectSocket api ok')
  // A socket that has been replaced changes nothing any more.
  const whilePresent =
    <Given>(step: (given: Given) => void) =>
    (given: Given) => {
      if (state.SocketTask === socket) step(given)
    }
  socket.onopen = whilePresent(opened)
  socket.onmessage = whilePresent(({ data }: MessageEvent<string>) => receive(data))
  socket.onerror = whilePresent(() => console.info('wss:onError'))
  socket.onclose = whilePresent(closed)
  return socket
}

function opened(): void {
  state.CurrentRetryCount = 0
  const waiting = state.ErrorMsg
  state.ErrorMsg = []
  for (const frame of waiting) state.SocketTask!.send(JSON.stringify(frame))
  every(HEARTBEAT, wsSend)
  events.emit('ws_open')
}

function closed(): void {
  console.info('wss:onClose')
  stopTimer()
  if (state.MaxRetryCount) every(RETRY, retryWebSocket)
}

function retryWebSocket(): void {
  if (state.CurrentRetryCount < state.MaxRetryCount) {
    console.info('重连 WebSocket 第', ++state.CurrentRetryCount, '次')
    connectSocket()
  } else {
    console.info('WebSocket reconnect silently after max retry count')
    state.CurrentRetryCount = 0
    every(LONG_PAUSE, retryWebSocket)
  }
}

/** A frame that finds the socket closed waits for it, and opens it where an answer is wanted; a ping is dropped. */
export function wsSend(frame: Frame = { type: 'ping' }): void {
  const isPing = frame.type === 'ping'
  const full = isPing ? frame : withCurrentGroup(frame)
  if (isSocketOpen()) return state.SocketTask!.send(JSON.stringify(full))
  if (isPing) return
  state.ErrorMsg.push(full)
  if (['sessionlist', 'getmessagecount', 'msglist'].includes(frame.type)) connectSocket()
}

/** Drops what belonged to the account or side before. */
function resetIdentityState(): void {
  state.ErrorMsg = []
  state.chatUnread = 0
}

/** Closes the socket for good. */
export function disconnectSocket(): void {
  stopTimer()
  const present = state.SocketTask
  Object.assign(state, { SocketTask: null, CurrentRetryCount: 0, sysMessageCount: 0 })
  socketIdentityKey = ''
  present?.close()
  resetIdentityState()
}
