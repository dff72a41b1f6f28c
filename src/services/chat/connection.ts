/** The WebSocket of the signed-in account: heartbeat, reconnection, and replacement when another account signs in. */
import type { Id } from '@/api'
import { text } from '@/api/values'
import { events } from '../events'
import { globalData } from '../global-data'

/** A message to the chat server. `group_id` says whether the user is a person or a company. */
type Frame = { group_id?: Id } & (
  | { type: 'ping' | 'getmessagecount' }
  | { type: 'sessionlist'; page: number; pagesize: number }
  | { type: 'msglist'; page: number; receive_user_id: Id; session_id: Id; peer_group_id: Id }
  | { type: 'setread'; receive_user_id: Id; session_id: Id }
  | { type: 'delchat'; receive_user_id: Id; content: Id }
)

/* In milliseconds */
const HEARTBEAT = 29999
const RETRY_INTERVAL = 3000
/** Replaces `RETRY_INTERVAL` after `MaxRetryCount` retries. */
const LONG_PAUSE = 10000

const state = globalData.chat_config
let socketIdentityKey = ''
/** The connection was lost: notices may have been sent meanwhile, and don't arrive later. */
let isInterrupted = false

export const currentGroupId = (): string => text(globalData.userinfo?.group_id)

/** Identifies the session, and whether it is a person's or a company's; empty for a guest. */
export const currentIdentity = (): string =>
  globalData.userinfo?.token ? `${globalData.userinfo.token}:${currentGroupId()}` : ''

const withCurrentGroup = <F extends Frame>(frame: F): F => ({ group_id: currentGroupId(), ...frame })

export const isSocketOpen = (): boolean => state.SocketTask?.readyState === WebSocket.OPEN

let receive: (message: string) => void
/** Sets the handler for frames from the server. */
export const onReceive = (listener: typeof receive) => void (receive = listener)

function repeatEvery(ms: number, action: () => void): void {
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
  const current = state.SocketTask
  if (current && identity === socketIdentityKey && current.readyState <= WebSocket.OPEN) return current
  state.SocketTask = null
  current?.close()
  if (current && identity !== socketIdentityKey) resetIdentityState()
  socketIdentityKey = identity

  let socket: WebSocket
  try {
    const query = new URLSearchParams({ token: userinfo.token, group_id: currentGroupId() })
    socket = state.SocketTask = new WebSocket(`${wsDomain}?${query}`)
  } catch {
    // The address isn't logged: it contains the token.
    console.info('wss connectSocket fail')
    return false
  }
  console.info('wss connectSocket api ok')
  // Events of a socket that has been replaced are ignored.
  const ifCurrent =
    <Given>(step: (given: Given) => void) =>
    (given: Given) => {
      if (state.SocketTask === socket) step(given)
    }
  socket.onopen = ifCurrent(opened)
  socket.onmessage = ifCurrent(({ data }: MessageEvent<string>) => receive(data))
  socket.onerror = ifCurrent(() => console.info('wss:onError'))
  socket.onclose = ifCurrent(closed)
  return socket
}

function opened(): void {
  state.CurrentRetryCount = 0
  const waiting = state.ErrorMsg
  state.ErrorMsg = []
  for (const frame of waiting) state.SocketTask!.send(JSON.stringify(frame))
  repeatEvery(HEARTBEAT, wsSend)
  events.emit('ws_open')
  if (isInterrupted) events.emit('refresh_notice_count')
  isInterrupted = false
}

function closed(): void {
  console.info('wss:onClose')
  isInterrupted = true
  stopTimer()
  if (state.MaxRetryCount) repeatEvery(RETRY_INTERVAL, retryWebSocket)
}

function retryWebSocket(): void {
  if (state.CurrentRetryCount < state.MaxRetryCount) {
    console.info('重连 WebSocket 第', ++state.CurrentRetryCount, '次')
    connectSocket()
  } else {
    console.info('WebSocket reconnect silently after max retry count')
    state.CurrentRetryCount = 0
    repeatEvery(LONG_PAUSE, retryWebSocket)
  }
}

/** Sends a frame. While the socket is closed, frames are queued, and those that expect an answer open it; a ping is dropped. */
export function wsSend(frame: Frame = { type: 'ping' }): void {
  const isPing = frame.type === 'ping'
  const full = isPing ? frame : withCurrentGroup(frame)
  if (isSocketOpen()) return state.SocketTask!.send(JSON.stringify(full))
  if (isPing) return
  state.ErrorMsg.push(full)
  if (['sessionlist', 'getmessagecount', 'msglist'].includes(frame.type)) connectSocket()
}

/** Drops the queue and the unread count of the previous account. */
function resetIdentityState(): void {
  state.ErrorMsg = []
  state.chatUnread = 0
}

/** Closes the socket without reconnecting. */
export function disconnectSocket(): void {
  stopTimer()
  const current = state.SocketTask
  Object.assign(state, { SocketTask: null, CurrentRetryCount: 0, sysMessageCount: 0 })
  socketIdentityKey = ''
  current?.close()
  resetIdentityState()
}
