/*
 * Lists the caller's shifts in the requested month, or an empty list for someone without a current
 * employment.
 */
import { currentEmployment } from '../records/attendance.ts'
import { answer } from '../service.ts'
import { shiftsIn } from './attendance.ts'

answer('ASK', 'dedozoda.schedule/my_schedule', ({ month }, { me }) => {
  const employment = currentEmployment(me)
  const list = employment ? shiftsIn(employment, month) : []
  return { list: list.map(({ date, shift }) => ({ date, shift_id: shift.id, shift })) }
})
