/** Sample chats. */
import { MessageType } from '../../src/records/codes/chat.ts'
import type { Account } from '../records/accounts.ts'
import { daysAgo } from '../records/clock.ts'
import { openTalk, readTalk, sendMessage } from '../records/talks.ts'
import { chen, company, person, service, yuncang } from './cast.ts'
import { invitation, keeper } from './hiring.ts'

/** Adds messages that were sent `days` days ago. */
function addMessages(a: Account, b: Account, lines: [from: Account, text: string, days: number][]): void {
  const conversation = openTalk(a, b)
  // Days may be fractions, which sets the gaps within a chat: 2.9 and 2.88 days ago lie about half
  // an hour apart.
  for (const [from, text, days] of lines) daysAgo(days, () => sendMessage(conversation, from, text))
}

const { owner } = yuncang
const chat = openTalk(chen, owner)
// A job message carries the id of the job as its text, and the message type tells how to read it.
// The interview message further down works the same way.
daysAgo(3, () => sendMessage(chat, chen, String(keeper.id), MessageType.job))
addMessages(chen, owner, [
  [chen, '您好，我现在是分拣员，想申请仓库管理员。', 3],
  [owner, '晓雨你好，班长对你评价很高。之前管过库吗？', 2.9],
  [chen, '管过两年，收发货和盘点都做过。', 2.88],
  [owner, '那很合适[点赞] 我们安排一次面试。', 0.25],
])
daysAgo(0.24, () => sendMessage(chat, owner, 'scenes/warehouse.svg', MessageType.picture))
// Both sides read the chat here, between messages. The order of the calls matters: the invitation
// and the note on time and place are sent after this, so they follow the last reading.
readTalk(chat, chen)
readTalk(chat, owner)
daysAgo(0.2, () => sendMessage(chat, owner, String(invitation.id), MessageType.interview))
daysAgo(0.15, () => sendMessage(chat, owner, '后天下午两点，在二号仓办公室。'))

const [food, zhao, cao] = [company('洪泽湖食品').owner, person('赵敏'), person('曹玲')]
addMessages(chen, food, [
  [food, '您好，看到您应聘质检员，方便来厂里看看吗？', 2.2],
  [chen, '方便的，需要带什么？', 2.1],
  [food, '带身份证就行，到门卫处报我的名字。', 2.05],
])
addMessages(chen, service, [[service, '欢迎使用 Quorvane！有任何问题，都可以在这里问我。', 60]])
addMessages(owner, zhao, [
  [owner, '您好，分拣员是两班倒，时间可以吗？', 1.8],
  [zhao, '可以的，什么时候能开始？', 0.2],
])
// The owner gives no answer here, so this chat ends with two messages from the applicant.
addMessages(owner, cao, [
  [cao, '您好，仓库管理员还招人吗？', 0.85],
  [cao, '我会用 ERP 系统。', 0.84],
])
