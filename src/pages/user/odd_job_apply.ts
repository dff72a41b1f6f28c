import type { EnrollForm } from '@/api'
import { text, whole } from '@/api/values'
import { readRecord } from '@/platform/address'

/** Of whom and of which task an address speaks; 0 for no task where it can't be read. */
export function readParam(param?: string): Pick<EnrollForm, 'type' | 'task_id'> {
  const { type, task_id } = readRecord(param)
  return { type: type === 'other' ? 'other' : 'self', task_id: whole(text(task_id)) }
}
