/** City agents: how one stands, and what the bars of the statistics say. */
import type { Agent } from '@/api'
import { num, recordIn, text, type Loose } from '@/api/values'
import { toast } from '@/platform/dialogs'
import { copyWithToast } from '@/platform/sharing'
import { core } from './core'

const states = [
  { mark: '⏳', icon: 'i-clock', hue: 'wait', tip: '您的代理商申请正在审核中，请耐心等待', badge: '审', tone: 'azure' },
  { mark: '✅', icon: 'i-tick', hue: 'good', tip: '恭喜！您已成为平台代理商', badge: '?', tone: 'none' },
  { mark: '⚠️', icon: 'i-warn', hue: 'bad', tip: '您的代理商账号已被冻结，如有疑问请联系客服', badge: '冻', tone: 'amber' },
  { mark: '⏰', icon: 'i-calendar', hue: 'none', tip: '您的代理商资格已到期，请联系客服续期', badge: '期', tone: 'amber' },
  { mark: '📁', icon: 'i-file', hue: 'over', tip: '您的代理商资格已归档，可重新申请', badge: '档', tone: 'amber' },
] as const
const unknown = { ...states[0], tip: '', badge: '?', tone: 'none' } as const
export function stateOf({ status, status_tip }: Partial<Agent>) {
  const state = states.find((_, code) => String(code) === text(status)) ?? unknown
  return { ...state, tip: status_tip || state.tip }
}

type Asked = 'dedozoda.agent/login' | 'dedozoda.agent/apply_status'
/** Resolves to the agent's record; to null when there is none, and to nothing without an answer. */
export async function askForAgent(url: Asked, isQuiet = false): Promise<Agent | null | undefined> {
  let isRefused = false
  const fail = (reply: unknown) => !(isRefused = !!reply) && !isQuiet
  const reply = await core.ask({ url, loading: !isQuiet, fail })
  return isRefused ? null : recordIn(reply)
}

export const copyInviteCode = ({ invite_code }: Agent = {}) =>
  invite_code ? copyWithToast(invite_code, '已复制邀请码') : toast('暂无邀请码')

/** How far a bar is filled, in per cent of a whole; of no whole, as if that were 1. */
const share = (amount: Loose, whole: number) => Math.min(100, Math.round((num(amount) / (whole || 1)) * 100))
export const getPercent = (amount: Loose, total: Loose): number => share(amount, num(total))
/** Months are held against the best of them. */
export const getTrendPercent = (amount: Loose, months: readonly { amount?: Loose }[]): number =>
  share(amount, Math.max(0, ...months.map((month) => num(month.amount))))
