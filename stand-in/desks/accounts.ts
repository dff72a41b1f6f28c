/*
 * Registers desks with the operator page for login sessions, people without a ready resume, manual
 * real-name checks and account deletions. Each desk works out its cases from the shared records
 * whenever the page or a decision asks for them, so a decided record drops out once it no longer
 * passes the desk's filter. The id of a case comes back as the first argument of the decision,
 * which uses it to find the record again.
 */
import { Group, RealNameStatus } from '../../src/records/codes/accounts.ts'
import { accounts, findAccount, sessions } from '../records/accounts.ts'
import { completeDeletion, deletions, refuseDeletion } from '../records/deletions.ts'
import { decideRealName, realNames } from '../records/real-names.ts'
import { isReady, resumeOf } from '../records/resumes.ts'
import { fillIn } from '../samples/people.ts'
import { desk } from '../operator.ts'
import { find } from '../service.ts'

desk({
  name: 'sessions',
  title: '登录会话',
  // The case id is the session's token, the map's key, so ending a session takes one delete.
  cases: () => [...sessions].map(([id, { nickname, mobile }]) => ({ id, text: `${nickname || '未命名企业'} ${mobile}` })),
  decisions: { end: ['结束会话', (token) => void sessions.delete(token)] },
})

desk({
  name: 'people',
  title: '尚未填好简历的个人',
  cases: () =>
    accounts
      .filter((account) => account.group_id === Group.person && !isReady(resumeOf(account)))
      .map(({ mobile, nickname }) => ({ id: mobile, text: `${nickname} ${mobile}` })),
  decisions: {
    /** Skips verification and resume, to try out what follows them. */
    prepare: [
      '直接实名并填好简历',
      (mobile, name) => {
        const about = '做事细心，能吃苦，希望长期稳定工作。'
        // The assertion relies on the route having just found this id among the cases, which hold
        // person accounts only. Without text the name is 王小明.
        fillIn(findAccount(mobile, Group.person)!, 887, ['', name || '王小明', 30, '仓库管理员', '大专', '1-3年', about])
      },
      'text',
    ],
  },
})

desk({
  name: 'real-names',
  title: '实名认证人工审核',
  // The account must still be listed, because the decisions look it up again by mobile number and
  // not through the record's owner.
  cases: () =>
    realNames
      .filter(
        ({ status, stage, owner }) => status === RealNameStatus.underReview && stage === 'MANUAL' && accounts.includes(owner),
      )
      .map(({ owner, form }) => ({ id: owner.mobile, text: `${form!.username} ${owner.mobile}` })),
  decisions: {
    approve: ['通过', (mobile) => decideRealName(findAccount(mobile, Group.person)!, true)],
    refuse: ['驳回', (mobile, reason) => decideRealName(findAccount(mobile, Group.person)!, false, reason), 'text'],
  },
})

desk({
  name: 'deletions',
  title: '账号注销申请',
  // Ids are numbers in the records but strings in the URL, and the route compares them strictly,
  // hence String(id).
  cases: () =>
    deletions.filter(({ status }) => status === 'pending').map(({ id, owner }) => ({ id: String(id), text: owner.mobile })),
  decisions: {
    complete: ['完成注销', (id) => completeDeletion(find(deletions, id))],
    reject: ['驳回', (id, reason) => void refuseDeletion(find(deletions, id), reason), 'text'],
  },
})
