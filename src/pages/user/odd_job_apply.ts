import type { EnrollForm } from '@/api'
import { text, whole } from '@/api/values'
import { readRecord } from '@/platform/address'

/** Reads from the address which task to enrol in, and for whom. The task is 0 if the address is invalid. */
export function readParam(param?: string): Pick<EnrollForm, 'type' | 'task_id'> {
  const { type, task_id } = readRecord(param)
  return { type: type === 'other' ? 'other' : 'self', task_id: whole(text(task_id)) }
}
