/** The people whom an agent has entered, as its list shows them. */
import type { HrCandidate } from '@/api'
import { text } from '@/api/values'

export const tabs = [
  { title: '全部', status: '' },
  { title: '待面试', status: 0 },
  { title: '未通过', status: 1 },
  { title: '面试通过', status: 2 },
  { title: '在职', status: 3 },
  { title: '离职', status: 4 },
  { title: '失效', status: 5 },
] as const

/** Until they have started. */
export const canEdit = ({ status }: Pick<HrCandidate, 'status'>): boolean => text(status) !== '' && Number(status) < 3

export const maskMobile = (mobile: unknown): string => text(mobile).replace(/^(.{3}).{4}(.{4})$/, '$1****$2') || '-'
