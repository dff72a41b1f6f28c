/*
 * Registers two desks for human-resources companies: one decides their qualification papers, the
 * other marks candidates who wait for an interview as lapsed. Papers are identified by the company
 * owner's mobile number, candidates by their own id.
 */
import { Group } from '../../src/records/codes/accounts.ts'
import { HrCandidateStatus } from '../../src/records/codes/human-resources.ts'
import { accounts, findAccount } from '../records/accounts.ts'
import { companyOf, nameOf } from '../records/companies.ts'
import { candidates, decidePapers, moveCandidate, papersToDecide, qualificationOf } from '../records/human-resources.ts'
import { desk } from '../operator.ts'
import { find } from '../service.ts'

/**
 * Goes from number to account to company to qualification. Both assertions hold only for a number
 * taken from the open cases.
 */
const papersOf = (mobile: string) => qualificationOf(companyOf(findAccount(mobile, Group.company)!))!

desk({
  name: 'hr-papers',
  title: '人力资源资质审核',
  // Checks the owner's account itself and not the number, which a new company may have taken over;
  // papersOf() would then reach the wrong company.
  cases: () =>
    papersToDecide()
      .filter(({ company }) => accounts.includes(company.owner))
      .map(({ company, change }) => ({
        id: company.owner.mobile,
        text: `${nameOf(company)} ${company.owner.mobile}${change ? '（资料变更）' : ''}`,
      })),
  decisions: {
    approve: ['通过', (mobile) => decidePapers(papersOf(mobile), true)],
    refuse: ['驳回', (mobile, reason) => decidePapers(papersOf(mobile), false, reason), 'text'],
  },
})

desk({
  name: 'hr-candidates',
  title: '代理人录入的待面试人员',
  cases: () =>
    candidates
      .filter(({ status }) => status === HrCandidateStatus.toInterview)
      .map(({ id, name, project }) => ({ id: String(id), text: `${name} ${project.name} ${nameOf(project.company)}` })),
  decisions: { expire: ['置为失效', (id) => moveCandidate(find(candidates, id), HrCandidateStatus.lapsed)] },
})
