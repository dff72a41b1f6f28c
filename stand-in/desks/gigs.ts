/*
 * Registers two desks for gig work: tasks that wait for approval and disputes about settled
 * amounts. Both pick their cases by status and pass the decision on to the record modules, with
 * the text field giving the reason or the reply.
 */
import { DepositStatus, DisputeStatus, TaskStatus } from '../../src/records/codes/gigs.ts'
import { answerDispute, gigDisputes } from '../records/gig-disputes.ts'
import { decideTask, depositOf, tasks } from '../records/tasks.ts'
import { shownUser } from '../records/talks.ts'
import { desk } from '../operator.ts'
import { find } from '../service.ts'

desk({
  name: 'tasks',
  title: '零工任务审核',
  // A task has to meet all three conditions. A 'checked' one with an unpaid deposit isn't shown,
  // and as the route accepts only listed ids, it can't be approved or refused either.
  cases: () =>
    tasks
      .filter(
        (task) =>
          task.audit_status === 'checked' && depositOf(task) === DepositStatus.paid && task.task_status === TaskStatus.ahead,
      )
      .map(({ id, name, employer }) => ({ id: String(id), text: `${name} ${shownUser(employer).display_name}` })),
  decisions: {
    approve: ['通过', (id) => decideTask(find(tasks, id), true)],
    refuse: ['驳回', (id, reason) => decideTask(find(tasks, id), false, reason), 'text'],
  },
})

desk({
  name: 'gig-disputes',
  title: '零工结算申诉',
  // Shows the enrolment's settled amount beside the complaint, so the operator can answer without
  // opening the task.
  cases: () =>
    gigDisputes
      .filter(({ status }) => status === DisputeStatus.waiting)
      .map(({ id, enrolment, content }) => ({
        id: String(id),
        text: `${enrolment.task.name} ¥${enrolment.settle_amount} ${content}`,
      })),
  decisions: { reply: ['答复', (id, reply) => answerDispute(find(gigDisputes, id), reply), 'text'] },
})
