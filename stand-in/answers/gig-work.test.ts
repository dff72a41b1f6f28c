// @vitest-environment node
import { expect, test } from 'vitest'
import { ask } from '../asking.ts'
import { addAccount, findAccount, sendCode } from '../records/accounts.ts'
import { saveGigWorker } from '../records/gig-workers.ts'
import { enrolments, inviteWorker, tasks } from '../records/tasks.ts'

const task = tasks.find(({ name }) => name === '双旦大促包裹分拣')!
const { employer } = task

test('whoever is enrolled by somebody else comes, signs and clocks in in their own name', async () => {
  const daughter = addAccount({ group_id: 1, mobile: '13700000001', nickname: '王小明' })
  const profile = { username: '王小明', gender: 1, mobile: '13700000001', idcard: '320801199001011234', address: '1号' }
  saveGigWorker(daughter, { ...profile, category_id: 1, fav_district_id: 8871 } as never)
  const relatives = [
    ['王大山', '13700000002'],
    ['李桂英', '13700000003'],
  ] as const
  for (const [username, mobile] of relatives) {
    sendCode(mobile)
    const form = { username, mobile, code: '1234', type: 'other', task_id: task.id, experience: '盘过仓库' }
    expect(await ask(daughter, 'POST', 'dedozoda.task/enroll', form)).toMatchObject({ code: 1 })
  }
  const { data } = await ask(employer, 'GET', 'dedozoda/task/enroll_list', { task_id: task.id })
  const [mother, father] = data.data
  expect([mother, father]).toMatchObject([
    { username: '李桂英', user: { nickname: '李桂英' } },
    { username: '王大山', mobile: '13700000002', user: { nickname: '王大山' } },
  ])
  const { id: enroll_id } = father
  await ask(employer, 'POST', 'dedozoda.task/handle_enroll', { enroll_id, action: 'hire' })
  await ask(employer, 'POST', 'dedozoda.task/confirm_arrival_single', { enroll_id })
  expect((await ask(employer, 'POST', 'dedozoda.task/get_enroll_info', { enroll_id })).data.worker_name).toBe('王大山')
  const company_vars = JSON.stringify({ gznr01: '分拣', gzdd02: '3号库', bc03: '190', lxdh04: '13900000001' })
  await ask(employer, 'POST', 'dedozoda.contract/gig_create_contract', { enroll_id, template_id: 4, company_vars })
  expect(enrolments.find(({ id }) => id === Number(enroll_id))!.worker).toBe(findAccount('13700000002', 1))
})

test('nobody invites themselves', () => expect(() => inviteWorker(task, employer)).toThrow('不能邀请自己'))
