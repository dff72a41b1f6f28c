// @vitest-environment node
import { expect, test } from 'vitest'
import { addAccount } from './accounts.ts'
import { addCompany } from './companies.ts'
import * as hr from './human-resources.ts'

/**
 * Runs the licence, project, agent and candidate functions through two long scenarios, with
 * records that the functions change in place. The steps build on each other, so their order
 * matters: each refusal is expected in the state that the lines before it have produced. Licences
 * are told apart by one-letter image names, which shows whose pictures are in force.
 */
const papers = (name: string) => ({ license_image: name, dispatch_license_image: name })
const firm = () => addCompany(addAccount({ group_id: 2, mobile: '' }), { company_name: '同行人力' })

test('an approved company keeps its approval and old licences until the new ones are approved', () => {
  const company = firm()
  expect(() => hr.submitPapers(company, { ...papers('a'), dispatch_license_image: '' })).toThrow('请上传两张许可证图片')
  // Later submissions return to this same record, so the test can go on reading and deciding it
  // through this variable.
  const held = hr.submitPapers(company, papers('a'))
  expect(() => hr.submitPapers(company, papers('b'))).toThrow('资质正在审核中')
  hr.decidePapers(held, false, '看不清')
  // The first papers were refused, so these replace them directly instead of waiting as a change.
  hr.submitPapers(company, papers('b'))
  hr.decidePapers(held, true)
  hr.submitPapers(company, papers('c'))
  expect(() => hr.submitPapers(company, papers('d'))).toThrow('资质变更正在审核中')
  hr.decidePapers(held, false, '过期')
  // The refused change keeps its own status of 2, while the company stays qualified with the
  // licences "b".
  expect([hr.isQualified(company), held.license_image, held.change?.status]).toEqual([true, 'b', 2])
  hr.submitPapers(company, papers('d'))
  hr.decidePapers(held, true)
  expect([hr.isQualified(company), held.license_image, held.change]).toEqual([true, 'd', undefined])
})

test('an agent can enter each person once in an open project, and edit them until they are employed', () => {
  const company = firm()
  hr.decidePapers(hr.submitPapers(company, papers('a')), true)
  // The first project is on and the second is off; the cast turns the mapped array into a pair.
  const [on, off] = [1, 0].map((status) => hr.saveProject(company, { name: '分拣', remark: '', status })) as [
    hr.Project,
    hr.Project,
  ]
  const me = addAccount({ group_id: 1, mobile: '13800000901' })
  const known = { name: '王小明', mobile: me.mobile, id_card: '320801199001011234' }
  const agent = hr.applyAsHrAgent(me, company, { ...known, bank_account: '6222021108001234567', bank_name: '工商银行' })
  // The agent is still waiting for a decision, so no project is open to them yet.
  expect(hr.projectsFor(me)).toEqual([])
  hr.auditHrAgent(agent, true)
  expect(() => hr.auditHrAgent(agent, false)).toThrow('代理人状态已变化')
  expect(hr.projectsFor(me)).toEqual([on])

  const form = { name: '李秀英', mobile: '13812345678', id_card: '32080119850505234X', interview_time: '2026-11-02 09:00:00' }
  const candidate = hr.enterCandidate(on, form, agent)
  // The small x at the end must count as the same card number, even though the company enters the
  // person this time.
  expect(() => hr.enterCandidate(on, { ...form, id_card: '32080119850505234x' })).toThrow('请勿重复录入')
  expect(() => hr.enterCandidate(off, form, agent)).toThrow('该项目已停用')
  expect(() => hr.editCandidate(candidate, off, form)).toThrow('该项目已停用')
  // Switching off the project still allows edits of the people in it, as the next line shows.
  hr.saveProject(company, { ...on, status: 0 }, on)
  hr.editCandidate(candidate, on, { ...form, name: '李秀兰' })
  hr.moveCandidate(candidate, 3)
  // Status 3 lies past the last one that allows edits, so the name from the previous edit must
  // remain.
  expect(() => hr.editCandidate(candidate, on, form)).toThrow('不能再修改')
  expect(candidate.name).toBe('李秀兰')

  hr.saveProject(company, { ...on, status: 1 }, on)
  hr.enableHrAgent(agent, false)
  expect(hr.projectsFor(me)).toEqual([])
  // The project is on again, so the disabled agent is the reason for the refusal.
  expect(() => hr.enterCandidate(on, { ...form, id_card: known.id_card }, agent)).toThrow('代理人已停用')
})
