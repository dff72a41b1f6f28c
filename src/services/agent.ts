/** City agents: their status, and the bars of their statistics. */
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
/** Resolves to the agent's record; to null if there is none, to undefined if no response came. */
export async function askForAgent(url: Asked, isQuiet = false): Promise<Agent | null | undefined> {
  let isRefused = false
  const fail = (reply: unknown) => !(isRefused = !!reply) && !isQuiet
  const reply = await core.ask({ url, loading: !isQuiet, fail })
  return isRefused ? null : recordIn(reply)
}

export const copyInviteCode = ({ invite_code }: Agent = {}) =>
  invite_code ? copyWithToast(invite_code, '已复制邀请码') : toast('暂无邀请码')

/** The length of a bar in per cent. A missing total counts as 1. */
const percentOf = (amount: Loose, whole: number) => Math.min(100, Math.round((num(amount) / (whole || 1)) * 100))
export const getPercent = (amount: Loose, total: Loose): number => percentOf(amount, num(total))
/** The bar of a month, relative to the best one. */
export const getTrendPercent = (amount: Loose, months: readonly { amount?: Loose }[]): number =>
  percentOf(amount, Math.max(0, ...months.map((month) => num(month.amount))))
