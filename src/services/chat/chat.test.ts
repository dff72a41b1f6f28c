/*
 * Exercises the chat service through `chatIM`, the shared `globalData` and the event bus, with
 * network and clock replaced. FakeSocket takes the place of WebSocket, a stubbed fetch answers
 * from `answers`, and fake timers let retries and pauses pass at once. Importing the frame
 * handlers registers them with the connection; without that, no frame could be received. Account,
 * screen and answers are reset before each test, and the socket is closed after it. The modules'
 * own memory of messages, attempts and loaded histories lives on between tests, so tests that send
 * messages use higher and higher ids.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { ChatMessage, Userinfo } from '@/api'
import { question } from '@/platform/dialogs'
import { relaunch } from '@/platform/screens'
import { events } from '../events'
import { globalData } from '../global-data'
import { chatIM } from '.'
import './frames'

/**
 * Nothing happens here by itself: a test decides when the connection opens, closes or receives a
 * frame, and the callbacks run synchronously within that call.
 */
class FakeSocket {
  /**
   * The connection compares `readyState` with `WebSocket.OPEN`, which is this field once the
   * global is replaced. Without it no socket would count as open.
   */
  static readonly OPEN = 1
  static all: FakeSocket[] = []
  /**
   * Still connecting. `connectSocket` keeps a socket in this state, too, instead of opening a
   * second one.
   */
  readyState = 0
  sent: { type: string }[] = []
  onopen?: (event: object) => void
  onclose?: (event: object) => void
  onmessage?: (event: { data: string }) => void
  constructor(readonly url: string) {
    FakeSocket.all.push(this)
  }
  /**
   * Parsed again, so that tests can compare frames as objects.
   */
  send = (text: string) => void this.sent.push(JSON.parse(text))
  open() {
    this.readyState = 1
    this.onopen?.({})
  }
  /**
   * Also called by the service when it replaces or disconnects a socket. It clears `SocketTask`
   * first, so the close event is ignored then and starts no retries.
   */
  close() {
    this.readyState = 3
    this.onclose?.({})
  }
  receive = (frame: object) => this.onmessage?.({ data: JSON.stringify(frame) })
}
const last = () => FakeSocket.all[FakeSocket.all.length - 1]!
const types = () => last().sent.map(({ type }) => type)

/**
 * Response bodies by endpoint, such as "chat/msg_list". A body may be a promise, which holds the
 * response back until the test resolves it; an endpoint without a body fails like a lost
 * connection.
 */
const answers: Record<string, unknown> = {}
const state = globalData.chat_config
const user = (token: string, group_id: 1 | 2 = 1): Userinfo => ({ token, id: 1, group_id, mobile: '', nickname: '' })
const log = vi.spyOn(console, 'info').mockImplementation(() => {})

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('WebSocket', FakeSocket)
  vi.stubGlobal('fetch', async (url: string) => {
    // Takes the part after the prefix and before the query: "dedozoda.chat/msg_list?page=1" gives
    // "chat/msg_list".
    const [, endpoint] = /dedozoda\.([^?]+)/.exec(url)!
    const body = await answers[endpoint!]
    // A real fetch also rejects with a TypeError if the network fails. `chatRequest` turns that
    // into undefined.
    if (body === undefined) throw new TypeError('offline')
    return Response.json(body)
  })
  FakeSocket.all = []
  for (const key of Object.keys(answers)) delete answers[key]
  globalData.userinfo = user('a')
  relaunch('pages/public/index')
})
afterEach(() => {
  // Comes before the return to real timers, because the heartbeat or retry interval that it clears
  // belongs to the fake clock.
  chatIM.disconnectSocket()
  vi.useRealTimers()
})

test('an account has one socket; a switch from person to company opens a new one and resets the chat count', () => {
  chatIM.connectSocket()
  chatIM.connectSocket()
  expect(FakeSocket.all).toHaveLength(1)
  last().open()
  last().receive({ type: 'message_count', data: { unread_num: '4' } })
  // The total is the sum of chat messages and notices: 4 + 2. Only the chat part is dropped with
  // the change of account, which leaves 2.
  state.sysMessageCount = 2
  const old = last()
  globalData.userinfo = user('a', 2)
  chatIM.connectSocket()
  expect([last().url.split('?')[1], state.messageCount, old.readyState]).toEqual(['token=a&group_id=2', 2, 3])
  // The replaced socket still has its callbacks, but they compare it with the current one and do
  // nothing.
  old.receive({ type: 'message_count', data: { unread_num: 9 } })
  expect(state.messageCount).toBe(2)
  expect(log.mock.calls.flat().join()).not.toContain('token')
})

test('a lost connection comes back: every 3 s, after 30 tries a pause, and then a heartbeat', () => {
  chatIM.connectSocket()
  last().close()
  for (let i = 1; i <= 30; i++) {
    vi.advanceTimersByTime(3000)
    expect(FakeSocket.all).toHaveLength(i + 1)
    // The socket closes without having opened. Opening would set the retry count back to 0, and
    // the pause would never be reached.
    last().close()
  }
  // The tick after 3000 ms finds the 30 retries used up and only starts the pause of 10000 ms. The
  // next socket therefore comes 13000 ms after the last close, not a millisecond earlier.
  vi.advanceTimersByTime(3000 + 9999)
  expect(FakeSocket.all).toHaveLength(31)
  vi.advanceTimersByTime(1)
  last().open()
  vi.advanceTimersByTime(29999)
  expect([FakeSocket.all.length, types()]).toEqual([32, ['ping']])
  chatIM.disconnectSocket()
  // Long enough for 20 retries, if disconnecting had left the timer running or counted as a lost
  // connection.
  vi.advanceTimersByTime(60000)
  expect(FakeSocket.all).toHaveLength(32)
})

test('screens look for missed notices when a lost connection is back, but not at the first one', () => {
  const refresh = vi.fn()
  const off = events.on('refresh_notice_count', refresh)
  chatIM.connectSocket()
  last().open()
  expect(refresh).not.toHaveBeenCalled()
  last().close()
  vi.advanceTimersByTime(3000)
  last().open()
  expect(refresh).toHaveBeenCalledOnce()
  off()
})

test('frames wait for the socket; only those that want an answer open it', () => {
  // A ping without an open socket is dropped: it is neither queued nor a reason to connect.
  chatIM.wsSend()
  chatIM.wsSend({ type: 'delchat', receive_user_id: 2, content: 7 })
  expect(FakeSocket.all).toHaveLength(0)
  // Opens the socket, and on opening the queue is sent in its order, so the deletion that waited
  // goes first.
  chatIM.wsSend({ type: 'sessionlist', page: 1, pagesize: 50 })
  last().open()
  expect(last().sent).toMatchObject([{ type: 'delchat', group_id: '1' }, { type: 'sessionlist' }])
})

const loadedSessions = vi.fn()
// Registered once for the whole file, so it also hears other tests. Those that check it clear its
// calls first.
events.on('session_list_callback', ({ data }) => loadedSessions(data.map(({ id }) => id)))
// Each case ends the paging in another way. With a page size of 2, the first stops at the page
// with one row, and the repeated 2 is left out. In the second, one row would look like a short
// last page, but the total of 3 decides. In the third, a page of one row is full, and only the
// empty page is the last.
test.each([
  ['of the requested size', {}, [[1, 2], [2, 3], [4]]],
  ['that the service makes smaller', { total: 3 }, [[1], [2], [3]]],
  ['whose size the service names', { per_page: 1 }, [[1], [2], []]],
])('all conversations are loaded, also those beyond the first page, from pages %s', async (_, about, pages) => {
  loadedSessions.mockClear()
  // Computed before the request, because the fetch below takes the pages out of the array.
  const expected = [...new Set(pages.flat())]
  vi.stubGlobal('fetch', async () => Response.json({ code: 1, data: { list: pages.shift()!.map((id) => ({ id })), ...about } }))
  await chatIM.requestSessionList({ pagesize: 2 })
  expect(loadedSessions.mock.calls).toEqual([[expected]])
})

test('a late response does not replace a newer list of conversations', async () => {
  loadedSessions.mockClear()
  // One function per request, in the order of the requests, so that the test can answer the second
  // one first.
  const respond: ((ids: number[]) => void)[] = []
  vi.stubGlobal(
    'fetch',
    () =>
      new Promise((done) => respond.push((ids) => done(Response.json({ code: 1, data: { list: ids.map((id) => ({ id })) } })))),
  )
  const [earlier, later] = [chatIM.requestSessionList(), chatIM.requestSessionList()]
  respond[1]!([1])
  await later
  // By now the second request has delivered its list, so the first one stops without an event,
  // although its list is longer.
  respond[0]!([1, 2])
  await earlier
  expect(loadedSessions.mock.calls).toEqual([[[1]]])
})

/**
 * Expects the ids newest first, as the service lists messages. `total` matters: with 0 the page
 * counts as empty.
 */
const page = (...ids: number[]) => ({
  total: ids.length,
  data: ids.map((id) => ({ id, type: 1, message: '好', createtime: id })),
})
const shown = vi.fn()
events.on('msg_list_callback', ({ data, receive_user }) =>
  shown(
    data.flatMap((group) => group.data.map(({ id }) => id)),
    receive_user?.id,
  ),
)

test('a history is answered twice: the first answer with messages counts, and a late one for another chat is dropped', async () => {
  shown.mockClear()
  chatIM.connectSocket()
  last().open()
  let arrive: (answer: object) => void = () => {}
  answers['chat/msg_list'] = new Promise((resolve) => (arrive = resolve))
  chatIM.get_msg_list(5, 1, 50)
  chatIM.get_msg_list(6, 1, 60)
  arrive({ code: 1, data: { list: page(1), receiveuser: { id: 5 } } })
  // Names user 5, while the latest request is for 6, so it is dropped.
  last().receive({ type: 'msg_list', code: 1, data: page(1), receiveuser: { id: 5 } })
  // An empty answer is shown, but doesn't settle the request: the next one may still bring
  // messages.
  last().receive({ type: 'msg_list', code: 1, data: page(), receiveuser: { id: 6 } })
  last().receive({ type: 'msg_list', code: 1, data: page(3, 2), receiveuser: { id: 6 } })
  // Means an empty history. It comes after an answer with messages, and must not clear the screen.
  last().receive({ type: 'msg_list', code: 0, msg: '会话不存在' })
  expect(shown.mock.calls).toEqual([
    [[], 6],
    [[2, 3], 6],
  ])
})

test('a frame that answers an earlier request for the same chat does not hide a newer message', async () => {
  shown.mockClear()
  chatIM.connectSocket()
  last().open()
  answers['chat/msg_list'] = { code: 1, data: { list: page(2, 1), receiveuser: { id: 5 } } }
  chatIM.get_msg_list(5, 1, 50)
  last().receive({ type: 'msg_list', code: 1, data: page(1), receiveuser: { id: 5 } })
  // The HTTP response arrives here. As it has messages, it may replace the frame's history;
  // afterwards the request is settled again, and the second frame is dropped.
  await vi.advanceTimersByTimeAsync(10)
  last().receive({ type: 'msg_list', code: 1, data: page(1), receiveuser: { id: 5 } })
  expect(shown.mock.calls).toEqual([
    [[1], 5],
    [[1, 2], 5],
  ])
})

test('a response for an account that has signed out is dropped', async () => {
  answers['chat/message_count'] = { code: 1, data: { unread_num: 3 } }
  chatIM.setMessageBadge()
  // Changes the account while the request is under way. `chatRequest` compares the identity before
  // and after, and gives no reply.
  globalData.userinfo = user('b')
  await vi.advanceTimersByTimeAsync(10)
  expect(state.messageCount).toBe(0)
  chatIM.setMessageBadge()
  answers['message/summary'] = { code: 1, data: { personal: { total: '1' }, activity: { total: 2 } } }
  // Notices add up to 1 + 0 + 2, as `system` is missing, and the 3 chat messages make 6.
  await Promise.all([chatIM.fetchSysMessageCount(), vi.advanceTimersByTimeAsync(10)])
  expect(state.messageCount).toBe(6)
})

test('a late response does not overwrite a newer count', async () => {
  chatIM.connectSocket()
  last().open()
  let letCome: (answer: object) => void = () => {}
  answers['chat/message_count'] = new Promise<object>((resolve) => (letCome = resolve))
  void chatIM.setMessageBadge()
  // Even an update to 0 counts as one, so the HTTP response with 2, requested before it, is out of
  // date.
  last().receive({ type: 'message_count', data: { unread_num: 0 } })
  letCome({ code: 1, data: { unread_num: 2 } })
  await vi.advanceTimersByTimeAsync(10)
  expect(state.chatUnread).toBe(0)
})

/** Opens a conversation without messages. */
async function meet(id: number) {
  // An accepted history, even an empty one, marks the conversation as loaded for this account. A
  // new text is then sent without looking up the history first.
  answers['chat/msg_list'] = { code: 1, data: { list: page(), receiveuser: { id } } }
  chatIM.get_msg_list(id)
  await vi.advanceTimersByTimeAsync(10)
}

test('a message without a response is looked up before it is sent again, and never sent in the name of another account', async () => {
  await meet(5)
  const tokens: string[] = []
  vi.stubGlobal('fetch', async (_url: string, { headers }: { headers: { token: string } }) => {
    tokens.push(headers.token)
    throw new TypeError('offline')
  })
  const sent = chatIM.sendMessage(5, '您好')
  await vi.advanceTimersByTimeAsync(500)
  // The message once, then the history twice. As that fails, too, the message isn't sent again.
  expect([tokens, await sent]).toEqual([['a', 'a', 'a'], false])
  // The same text after a failure continues the failed attempt, so it starts with the history,
  // again twice, and not with the message.
  void chatIM.sendMessage(5, '您好')
  // Ends within the pause of 400 ms before the second try, so the account changes between the two.
  await vi.advanceTimersByTimeAsync(100)
  globalData.userinfo = user('b')
  await vi.advanceTimersByTimeAsync(500)
  expect(tokens).toEqual(['a', 'a', 'a', 'a', 'a'])
})

test('on a slow connection, a message waits for the response to the one before', async () => {
  await meet(5)
  const arrived: ((answer: Response) => void)[] = []
  const said: string[] = []
  vi.stubGlobal('fetch', (_url: string, { body }: { body: URLSearchParams }) => {
    said.push(body.get('content')!)
    return new Promise<Response>((answer) => arrived.push(answer))
  })
  const both = Promise.all([chatIM.sendMessage(5, '明天八点'), chatIM.sendMessage(5, '东门见')])
  await vi.advanceTimersByTimeAsync(10)
  expect(said).toEqual(['明天八点'])
  // Success without the saved message is enough to let the next one go.
  arrived[0]!(Response.json({ code: 1 }))
  await vi.advanceTimersByTimeAsync(10)
  expect(said).toEqual(['明天八点', '东门见'])
  arrived[1]!(Response.json({ code: 1 }))
  await vi.advanceTimersByTimeAsync(10)
  expect(await both).toEqual([true, true])
})

test('a message whose response was lost is sent again only if it was not saved', async () => {
  // Has the same text, sender and receiver as the messages sent below. Only its id, which isn't
  // above the newest known one, tells it apart from a saved copy.
  const old = { id: 7, from_uid: 1, to_uid: 5, type: 1, message: '好', createtime: 1 }
  const saved: object[] = [old]
  let isLost = true
  vi.stubGlobal('fetch', async (url: string) => {
    if (url.includes('msg_list')) return Response.json({ code: 1, data: { list: { total: saved.length, data: saved } } })
    if (!saves) throw new TypeError('offline')
    // The newest comes first, with ids 8, 9 and 10.
    saved.unshift({ ...old, id: 7 + saved.length })
    // The message is saved by now; only its response is lost. The lookup finds id 8, above 7, and
    // the message isn't sent again.
    if (isLost) throw new TypeError('offline')
    return Response.json({ code: 1, data: saved[0] })
  })
  chatIM.get_msg_list(5, 1, 50)
  await vi.advanceTimersByTimeAsync(10)
  const say = async () => {
    const sent = chatIM.sendMessage(5, '好')
    await vi.advanceTimersByTimeAsync(500)
    return sent
  }
  // Declared after the first history request, which returns before the fetch reads it.
  let saves = true
  expect([await say(), saved.length]).toEqual([true, 2])
  // The message isn't saved at all, and the user sends it again.
  saves = false
  expect([await say(), saved.length]).toEqual([false, 2])
  saves = true
  isLost = false
  expect([await say(), saved.length]).toEqual([true, 3])
  // The attempt before was confirmed, so the same text is now a new message and is saved once
  // more.
  expect([await say(), saved.length]).toEqual([true, 4])
})

test('an old message with the same text is not mistaken for a new one whose request was lost', async () => {
  // The id is above all that earlier tests delivered, and conversation 8 hasn't been loaded. The
  // history must therefore be read before sending; otherwise 99 would pass for the new message.
  const old = { id: 99, from_uid: 1, to_uid: 8, type: 1, message: '好', createtime: 1 }
  const saved = [old]
  let isLost = true
  vi.stubGlobal('fetch', async (url: string) => {
    if (url.includes('msg_list')) return Response.json({ code: 1, data: { list: { total: saved.length, data: saved } } })
    if (isLost) {
      isLost = false
      throw new TypeError('offline')
    }
    saved.unshift({ ...old, id: 100 })
    return Response.json({ code: 1, data: saved[0] })
  })
  const sent = chatIM.sendMessage(8, '好')
  await vi.advanceTimersByTimeAsync(500)
  expect([await sent, saved.length]).toEqual([true, 2])
})

test('a message that the socket delivers counts as sent, although its response was lost', async () => {
  vi.stubGlobal('fetch', async () => {
    throw new TypeError('offline')
  })
  const heard = vi.fn()
  const stop = events.on('saved_unanswered', heard)
  chatIM.connectSocket()
  const tell = (id: number) =>
    last().receive({ type: 'say', code: 1, data: { id, from_uid: 1, to_uid: 5, type: 1, message: '好', createtime: 1 } })
  // Earlier tests have loaded conversation 5, so the message is requested at once and its attempt
  // exists when the frame arrives.
  const inTime = chatIM.sendMessage(5, '好')
  await vi.advanceTimersByTimeAsync(10)
  tell(1001)
  await vi.advanceTimersByTimeAsync(500)
  const tooLate = chatIM.sendMessage(5, '好')
  await vi.advanceTimersByTimeAsync(500)
  expect([await inTime, await tooLate, heard.mock.calls]).toEqual([true, false, []])
  // The attempt has already been reported as failed. The late frame confirms it, and the event
  // tells screens to take the failure back.
  tell(1002)
  expect(heard.mock.calls).toMatchObject([[{ receive_user_id: 5, content: '好' }]])
  stop()
})

test('the same text, sent twice on purpose, is saved twice, whichever requests and responses are lost', async () => {
  // What happens to a request: saved and answered; saved, but the response is lost; the same, with
  // the socket delivering the message; or never arrived. A history request succeeds only if
  // served.
  const fates = ['served', 'unanswered', 'told', 'lost'] as const
  const wrong: string[] = []
  let id = 2000
  for (let n = 0; n < 4 ** 4; n++) {
    // Reads n as four digits in base 4, the lowest first: 27 = 3 + 2·4 + 1·16 gives lost, told,
    // unanswered, served.
    const all = Array.from({ length: 4 }, (_, i) => fates[Math.floor(n / 4 ** i) % 4])
    const coming = [...all]
    // Each combination has its own receiver, so that attempts left from one can't match messages
    // of another.
    const to_uid = 100 + n
    await meet(to_uid)
    const saved: object[] = []
    vi.stubGlobal('fetch', async (url: string) => {
      // After the four planned fates every request is served, so the loop of retries below comes
      // to an end.
      const fate = coming.shift() ?? 'served'
      const isSaved = fate !== 'lost' && url.includes('/say')
      if (isSaved) saved.unshift({ id: ++id, from_uid: 1, to_uid, type: 1, message: '好', createtime: 1 })
      // The socket may deliver the message before the response.
      if (isSaved && fate === 'told') events.emit('new_msg_callback', saved[0] as ChatMessage)
      if (fate !== 'served') throw new TypeError('offline')
      return Response.json({ code: 1, data: isSaved ? saved[0] : { list: [...saved] } })
    })
    // After a failure the user sends the text again, unless the app learns that it was saved.
    let unsent = 0
    const stop = events.on('saved_unanswered', () => unsent--)
    const say = async () => void ((await chatIM.sendMessage(to_uid, '好')) || unsent++)
    void say()
    void say()
    // Covers both messages, which wait for each other and may each pause for 400 ms.
    await vi.advanceTimersByTimeAsync(1000)
    while (unsent > 0) {
      unsent--
      void say()
      await vi.advanceTimersByTimeAsync(1000)
    }
    // Collected rather than asserted at once, so that a failure lists every combination that goes
    // wrong.
    if (saved.length !== 2) wrong.push(`${saved.length}: ${all.join()}`)
    stop()
  }
  expect(wrong).toEqual([])
})

test('a refusal over the socket is shown, except that of a history', async () => {
  chatIM.connectSocket()
  last().receive({ type: 'msg_list', code: 0, msg: '稍后再试' })
  last().receive({ type: 'setread', code: 2, msg: '无' })
  await vi.advanceTimersByTimeAsync(300)
  expect(question.value).toBeUndefined()
  last().receive({ type: 'setread', code: 0, msg: '无权限' })
  await vi.advanceTimersByTimeAsync(300)
  expect(question.value?.content).toBe('无权限')
  // Answers the dialog, so that it isn't left waiting after the test.
  question.value?.answer(true)
})

test('messages are grouped by ten minutes', () => {
  const at = (createtime: number, createtime_text: string) => ({
    id: createtime,
    type: 2,
    message: '',
    createtime,
    createtime_text,
  })
  // The first group starts at 0 and includes 600, exactly ten minutes later, despite its other
  // time text. 601 is past the limit and starts a new group.
  const messages = [at(601, '10:10'), at(600, '10:10'), at(0, '10:00')]
  const { data } = chatIM.handleMsgList({ total: 3, data: messages } as never)
  expect(data.map(({ time, data }) => [time, data.map(({ id }) => id)])).toEqual([
    ['10:00', [0, 600]],
    ['10:10', [601]],
  ])
  expect(chatIM.handleMsgList({ total: 0, data: messages } as never).data).toEqual([])
  // A plain list needs no total, and empty entries are skipped.
  expect(chatIM.handleMsgList([...messages, null] as never).data).toMatchObject([{ time: '10:00' }, { time: '10:10' }])
})

test('a message that was loaded before the emojis shows them later', () => {
  state.emoList = []
  const [said] = chatIM.handle_msg_data({ id: 1, type: 1, message: '[微笑]' } as never).data[0]!.data
  expect(said?.message).toContainEqual({ type: 1, value: '[微笑]' })
  // The message object stays the same: its text is split at each access. The name has no brackets
  // here, but matches the token with them.
  state.emoList = [{ name: '微笑', image: 'smile' }]
  expect(said?.message).toEqual([{ type: 2, value: 'smile' }])
})

// Splitting at a token leaves the text on both sides, even if empty. An unknown emoji stays text,
// and "[a1]" is no token, because of the digit.
test.each([
  ['你好[微笑]', ['你好', '@smile', '']],
  ['微笑', ['@smile']],
  ['[大哭]', ['', '[大哭]', '']],
  ['[a1]一<br>二', ['[a1]一\n二']],
  ['', ['']],
])('the text "%s"', (text, pieces) => {
  state.emoList = [{ name: '[微笑]', image: 'smile' }]
  expect(chatIM.changeEmotion(text).map(({ type, value }) => (type === 2 ? `@${value}` : value))).toEqual(pieces)
})
