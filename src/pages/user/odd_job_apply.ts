import type { EnrollForm } from '@/api'
import { text, whole, type Loose } from '@/api/values'

/** Of whom and of which task an address speaks; 0 for no task where it can't be read. */
export function readParam(param = ''): Pick<EnrollForm, 'type' | 'task_id'> {
  let asked: { type?: unknown; task_id?: Loose } = {}
  try {
    asked = Object(JSON.parse(param))
  } catch {
    // It is as good as none.
  }
  return { type: text(asked.type) === 'other' ? 'other' : 'self', task_id: whole(asked.task_id) }
}
