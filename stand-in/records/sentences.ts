/** Canned phrases for chats: built-in ones, and each account's own. */
import type { SentenceContext } from '../../src/api/index.ts'
import { Group } from '../../src/records/codes/accounts.ts'
import { Refusal } from '../refusal.ts'
import type { Account } from './accounts.ts'
import { byId, newIds } from './lists.ts'

interface Sentence {
  id: number
  /** Missing for a built-in phrase. */
  owner?: Account
  context: SentenceContext
  name: string
}
const newId = newIds()

const sentences: Sentence[] = []
/** `sides` are the account groups that can have the role. */
const builtIn: [context: SentenceContext, sides: number[], names: string[]][] = [
  [
    { scene: 'recruit', role_type: 'company', name: '企业招聘' },
    [Group.company],
    [
      '您好，看了您的简历，很适合我们的职位，方便聊聊吗？',
      '您最快什么时候可以到岗？',
      '方便的话，明天来公司面试可以吗？',
      '面试请带上身份证，到前台登记即可。',
      '我们包工作餐，入职即缴纳社保。',
    ],
  ],
  [
    { scene: 'recruit', role_type: 'personal', name: '个人求职' },
    [Group.person],
    [
      '您好，请问这个职位还在招人吗？',
      '我对这个职位很感兴趣，什么时候方便面试？',
      '请问上班时间和休息是怎么安排的？',
      '请问提供住宿和工作餐吗？',
      '好的，我准时到。',
    ],
  ],
  [
    { scene: 'task', role_type: 'worker', name: '零工接单' },
    [Group.person],
    ['您好，请问这个零工还缺人吗？', '我做过类似的活，可以马上到岗。', '请问需要自带工具吗？', '请问当天结算吗？'],
  ],
  [
    { scene: 'task', role_type: 'employer', name: '雇主任务' },
    [Group.person, Group.company],
    [
      '您好，您报名的零工还有名额，确定能来吗？',
      '请提前十分钟到，到门口给我打电话。',
      '工具和手套由我们提供。',
      '完工当天结算。',
    ],
  ],
]
for (const [context, , names] of builtIn) for (const name of names) sentences.push({ id: newId(), context, name })

export const contextsOf = ({ group_id }: Account) =>
  builtIn.flatMap(([context, sides]) => (sides.includes(group_id) ? [context] : []))
/** The context for a scene and role; if there is none, the account's first one. */
export const contextOf = (me: Account, scene: string, role_type: string) =>
  contextsOf(me).find((one) => one.scene === scene && (!role_type || one.role_type === role_type)) ?? contextsOf(me)[0]!

/** The phrases for a context, the account's own first. */
export const sentencesFor = (me: Account, context: SentenceContext) => {
  const here = sentences.filter((one) => one.context === context)
  return [...here.filter(({ owner }) => owner === me).reverse(), ...here.filter(({ owner }) => !owner)]
}

function ownSentence(me: Account, id: string): Sentence {
  const sentence = byId(sentences, id)
  if (!sentence?.owner) throw new Refusal('内置常用语不可修改或删除')
  if (sentence.owner !== me) throw new Refusal('记录不存在')
  return sentence
}

/** Changes a phrase; the id 0 adds one. */
export function writeSentence(me: Account, id: string, context: SentenceContext, name: string): void {
  if (!name.trim()) throw new Refusal('请输入常用语')
  if (name.length > 200) throw new Refusal('常用语不能超过200字')
  if (Number(id)) ownSentence(me, id).name = name
  else sentences.push({ id: newId(), owner: me, context, name })
}
export const deleteSentence = (me: Account, id: string) => void sentences.splice(sentences.indexOf(ownSentence(me, id)), 1)
