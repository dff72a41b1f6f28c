// @vitest-environment node
import { expect, test } from 'vitest'
import { ask } from '../asking.ts'
import { addAccount, findAccount, sendCode } from '../records/accounts.ts'
import { askForDeletion, completeDeletion } from '../records/deletions.ts'
import { gigWorkers, saveGigWorker, shownGigWorker } from '../records/gig-workers.ts'
import { resumeOf } from '../records/resumes.ts'
import { answerInvitation, enrolments, inviteWorker, lifecycleOf, tasks } from '../records/tasks.ts'

/**
 * Found by name in the prepared records, which the tests here change in place; what one test adds
 * is still there for the next.
 */
const task = tasks.find(({ name }) => name === '双旦大促包裹分拣')!
const { employer } = task

test('workers whom somebody else has enrolled appear, sign and clock in under their own name', async () => {
  const daughter = addAccount({ group_id: 1, mobile: '13700000001', nickname: '王小明' })
  const profile = { username: '王小明', gender: 1, mobile: '13700000001', idcard: '320801199001011234', address: '1号' }
  // The daughter needs a worker profile of her own; her relatives have none and are known just by
  // the forms she sends. The cast lets the test leave out fields that the type asks for.
  saveGigWorker(daughter, { ...profile, category_id: 1, fav_district_id: 8871 } as never)
  const relatives = [
    ['王大山', '13700000002'],
    ['李桂英', '13700000003'],
  ] as const
  for (const [username, mobile] of relatives) {
    // The code has to be sent to the relative's number first, because the form is submitted with a
    // code for that number.
    sendCode(mobile)
    const form = { username, mobile, code: '1234', type: 'other', task_id: task.id, experience: '盘过仓库' }
    expect(await ask(daughter, 'POST', 'dedozoda.task/enroll', form)).toMatchObject({ code: 1 })
  }
  const { data } = await ask(employer, 'GET', 'dedozoda/task/enroll_list', { task_id: task.id })
  // The latest enrolment comes first in the list, so the mother, enrolled second, precedes the
  // father.
  const [mother, father] = data.data
  expect([mother, father]).toMatchObject([
    { username: '李桂英', user: { nickname: '李桂英' } },
    { username: '王大山', mobile: '13700000002', user: { nickname: '王大山' } },
  ])
  const { id: enroll_id } = father
  await ask(employer, 'POST', 'dedozoda.task/handle_enroll', { enroll_id, action: 'hire' })
  await ask(employer, 'POST', 'dedozoda.task/confirm_arrival_single', { enroll_id })
  expect((await ask(employer, 'POST', 'dedozoda.task/get_enroll_info', { enroll_id })).data.worker_name).toBe('王大山')
  const asked = await ask(employer, 'POST', 'dedozoda.contract/gig_get_template_vars', { enroll_id, template_id: 4 })
  const known = asked.data.vars.map(({ var_key, value }: Record<string, string>) => [var_key, value])
  // The order follows the template's fields: requirement, address, pay and the employer's phone
  // number, all filled in without input from the employer.
  expect(Object.values(Object.fromEntries(known))).toEqual([task.requirement, task.address, '950.00', employer.mobile])
  const company_vars = JSON.stringify(Object.fromEntries(known))
  await ask(employer, 'POST', 'dedozoda.contract/gig_create_contract', { enroll_id, template_id: 4, company_vars })
  // The enrolment must belong to the account with the father's number, not to the daughter who
  // sent the form.
  expect(enrolments.find(({ id }) => id === Number(enroll_id))!.worker).toBe(findAccount('13700000002', 1))
})

test('employers see neither a hidden phone number nor the profile of a deleted account', async () => {
  const person = addAccount({ group_id: 1, mobile: '13700000004' })
  const profile = { username: '王小明', gender: 1, mobile: '13700000004', idcard: '320801199001011234', address: '1号' }
  const worker = saveGigWorker(person, { ...profile, category_id: 1, fav_district_id: 8871, education_id: 3 } as never)
  // Sorting by newest puts the profile that was just saved in first place.
  expect((await ask(employer, 'GET', 'dedozoda.task/resume', { sort: 'new' })).data.data[0].id).toBe(worker.id)
  const call = () => ask(employer, 'POST', 'dedozoda.task/resume_contact', { id: worker.id })
  expect((await call()).data).toEqual({ mobile: '13700000004' })
  // Changes the privacy settings directly on the resume. The same request that returned the number
  // a moment ago must now be refused.
  Object.assign(resumeOf(person).privacy, { hide_mobile: 1, hide_education: 1 })
  expect(await call()).toMatchObject({ code: 0, msg: '对方已隐藏手机号码' })
  expect(shownGigWorker(worker).education).toBeUndefined()

  const unloading = tasks.find(({ name }) => name === '夜班卸车')!
  const invitation = inviteWorker(unloading, person)
  // Reads the first row, which is the invitation just made. It is a function because the number
  // has to be fetched again after the answer.
  const reads = async () =>
    (await ask(employer, 'GET', 'dedozoda/task/enroll_list', { task_id: unloading.id })).data.data[0].mobile
  expect(await reads()).toBe('137****0004')
  // Accepting the invitation reveals the full number to this employer, although the worker still
  // hides it from others.
  answerInvitation(invitation, true)
  expect(await reads()).toBe('13700000004')

  completeDeletion(askForDeletion(person))
  // Completing the deletion must take the profile out of the shared list, not merely hide its
  // fields.
  expect(gigWorkers).not.toContain(worker)
})

test('an employer can’t invite themselves', () => expect(() => inviteWorker(task, employer)).toThrow('不能邀请自己'))

test('an employer who changes an unpaid task is asked to pay', async () => {
  // The id goes into the path and the categories are sent as text, so both are split from the
  // fields that are sent back unchanged.
  const { id, category_ids, ...form } = tasks.find((one) => lifecycleOf(one) === '待支付')!
  const change = { ...form, category_ids: String(category_ids), work_start_date: '', work_end_date: '' }
  expect((await ask(form.employer, 'POST', `dedozoda.task/edit/id/${id}`, change)).msg).toBe('修改成功，请完成预付款')
})
