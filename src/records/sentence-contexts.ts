/** Quick replies are kept separately for each context: the kind of work, and the user's role in it. */
import type { SentenceContext } from '@/api'
import { listOf, whole, type Loose } from '@/api/values'
import { Group } from './codes/accounts'

const company: SentenceContext = { scene: 'recruit', role_type: 'company', name: '企业招聘' }
const personal: SentenceContext = { scene: 'recruit', role_type: 'personal', name: '个人求职' }
const employer: SentenceContext = { scene: 'task', role_type: 'employer', name: '雇主任务' }
const worker: SentenceContext = { scene: 'task', role_type: 'worker', name: '零工接单' }

export const defaultSentenceContexts = (group_id: Loose): SentenceContext[] =>
  whole(group_id) === Group.company ? [company, employer] : [personal, worker, employer]

interface Role {
  scene?: string
  role_type?: string
}
export const isSameContext = (one: Role, other: Role): boolean => one.scene === other.scene && one.role_type === other.role_type

/** The offered contexts that fit the user's account type; if there are none, all that fit it. */
export function filterSentenceContexts(offered: SentenceContext[] | null | undefined, group_id: Loose): SentenceContext[] {
  const own = defaultSentenceContexts(group_id)
  const fitting = listOf(offered).flatMap((context) => {
    const known = own.find((one) => isSameContext(one, context))
    return known ? { ...context, name: context.name || known.name } : []
  })
  return fitting.length ? fitting : own
}
