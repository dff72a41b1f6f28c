/*
 * Registers the desks for companies, their certifications, authorisation letters, jobs and temp
 * workers' attendance corrections. Companies are identified by the owner's mobile number, which
 * the helpers turn back into a company, while jobs and corrections go by their own ids. On the
 * companies desk the text field holds a person's number, a name or an amount, depending on the
 * button. Its employment buttons stop at different points of one sequence: created without terms,
 * offer accepted, or started.
 */
import type { Code } from '../../src/api/index.ts'
import { AuditStatus, Group, LetterStatus } from '../../src/records/codes/accounts.ts'
import { MessageType } from '../../src/records/codes/chat.ts'
import { EmploymentStatus, EmploymentType } from '../../src/records/codes/employments.ts'
import { JobStatus } from '../../src/records/codes/hiring.ts'
import { accounts, findAccount } from '../records/accounts.ts'
import { companies, companyOf, decideCompany, decideLetter, nameOf, type Company } from '../records/companies.ts'
import {
  acceptStart,
  addEmployment,
  confirmStart,
  employmentsAt,
  endEmployment,
  inviteToStart,
  type Employment,
} from '../records/employments.ts'
import { dateText, seconds } from '../records/clock.ts'
import { decideJob, jobs, jobsOf } from '../records/jobs.ts'
import { decideTransfer } from '../records/orders.ts'
import { orderRecharge } from '../records/recharges.ts'
import { resumeOf } from '../records/resumes.ts'
import { jobsIn, openTalk, peerIn, sendMessage } from '../records/talks.ts'
import { decideMakeUp, openMakeUps } from '../records/temp-workers.ts'
import { agree, inviteTo } from '../samples/hiring.ts'
import { desk } from '../operator.ts'
import { Refusal } from '../refusal.ts'
import { find } from '../service.ts'

/**
 * Finds the company by its owner's number within the company group, so a person with the same
 * number isn't matched. The number has to belong to a registered company account, which holds for
 * ids taken from a desk's cases.
 */
const of = (mobile: string) => companyOf(findAccount(mobile, Group.company)!)
/**
 * Turns the number typed into the text field into that person's resume. Unlike a case id, this
 * input is unchecked, so an unknown or empty number has to be expected here.
 */
function resumeWith(mobile: string) {
  const person = findAccount(mobile, Group.person)
  // The Refusal reaches the operator as a 409 with this text. Callers evaluate this before they
  // create an employment, so a mistyped number leaves nothing behind.
  if (!person) throw new Refusal('请在说明栏填写已注册的个人手机号')
  return resumeOf(person)
}
/** Companies of deleted accounts are left out: their phone number may belong to another account. */
const present = () => companies.filter(({ owner }) => accounts.includes(owner))
/**
 * The id must stay the bare mobile number, since of() searches by it; additions such as the audit
 * status go into the text only.
 */
const listed = (company: Company, text = '') => ({
  id: company.owner.mobile,
  text: `${nameOf(company)} ${company.owner.mobile}${text}`,
})

/**
 * Invites the person with fixed sample terms and accepts on their behalf, then returns the same
 * employment so that start() can carry it on. The type is full-time unless given; the dispatch
 * button passes its own.
 */
function accepted(mobile: string, person: string, type: Code<typeof EmploymentType> = EmploymentType.fullTime) {
  // The entry date is the current day of the platform's clock, so it follows a time set on the
  // clock desk.
  const terms = { type, entry_date: dateText(seconds()), salary_amount: '6500.00', probation_months: 3, position: '仓库管理员' }
  const employment = inviteToStart(of(mobile), resumeWith(person), terms)
  acceptStart(employment)
  return employment
}

/**
 * Expects an employment fresh from accepted(), which still waits for its contract. That is why
 * agree() has to run before confirmStart().
 */
function start(employment: Employment) {
  agree(employment)
  confirmStart(employment)
}

desk({
  name: 'companies',
  title: '企业（说明栏：认证时填企业名称，邀请、录用和离职时填个人手机号，充值时填金额）',
  // Every company whose account still exists is listed, whatever its audit status, so the
  // decisions can be tried in any state.
  cases: () =>
    present().map((company) =>
      listed(
        company,
        `（${{ [AuditStatus.none]: '未认证', [AuditStatus.certified]: '已认证', [AuditStatus.underReview]: '审核中', [AuditStatus.refused]: '未通过' }[company.audit_status]}）`,
      ),
    ),
  decisions: {
    /** Invites the person for the job discussed in their chat, else the company's first one, and sends a card there. */
    invite: [
      '邀请面试',
      (mobile, person) => {
        const company = of(mobile)
        const talk = openTalk(company.owner, findAccount(person, Group.person))
        // The first job of the chat wins, and the default applies only if there is none: with jobs
        // A and B in the chat A is taken, with an empty list the company's first job.
        const [job = jobsOf(company)[0]] = jobsIn(talk)
        // With no job in the chat and none at the company, this stops before an interview is
        // created, though the chat has been opened by then.
        if (!job) throw new Refusal('该企业尚未发布职位')
        // The interview has to exist first, because the card's content is nothing but its id as a
        // string.
        sendMessage(talk, company.owner, String(inviteTo(job, peerIn(talk, company.owner), 0).id), MessageType.interview)
      },
      'text',
    ],
    certify: [
      '直接认证',
      (mobile, name) => {
        const company = of(mobile)
        // Both name fields and the owner's nickname change together, so the company shows one name
        // throughout. With an empty text they all keep their values.
        if (name) Object.assign(company.info, { company_name: name, full_name: name })
        if (name) company.owner.nickname = name
        // Comes last, so that the decision is made on a company that already has its new name.
        decideCompany(company, true)
      },
      'text',
    ],
    fund: ['钱包充值', (mobile, amount) => decideTransfer(orderRecharge(of(mobile).owner, amount, 'offline'), true), 'text'],
    /** Creates an employment without terms, as after a passed interview. */
    pass: [
      '面试通过',
      (mobile, person) => void addEmployment(of(mobile), resumeWith(person), { position: '仓库管理员' }),
      'text',
    ],
    /** Creates an employment with an accepted offer, which waits for its contract. */
    accept: ['录用，等待签合同', (mobile, person) => void accepted(mobile, person), 'text'],
    /** Creates an employment that has started, to try out what follows. */
    employ: ['直接录用', (mobile, person) => start(accepted(mobile, person)), 'text'],
    dispatch: ['直接派遣', (mobile, person) => start(accepted(mobile, person, EmploymentType.dispatched)), 'text'],
    /** Ends the person's employment at once. */
    dismiss: [
      '直接离职',
      (mobile, person) =>
        employmentsAt(of(mobile))
          .filter(({ resume, status }) => resume.owner.mobile === person && status !== EmploymentStatus.gone)
          .forEach(endEmployment),
      'text',
    ],
  },
})

desk({
  name: 'certifications',
  title: '企业认证审核',
  cases: () => companies.filter(({ audit_status }) => audit_status === AuditStatus.underReview).map((company) => listed(company)),
  decisions: {
    approve: ['通过', (mobile) => decideCompany(of(mobile), true)],
    refuse: ['驳回', (mobile, reason) => decideCompany(of(mobile), false, reason), 'text'],
  },
})

desk({
  name: 'letters',
  title: '授权书审核',
  // A letter under review is held back while the company's certification is under review as well,
  // so the two aren't open at the same time. It can be decided once the audit status has changed.
  cases: () =>
    present()
      .filter(
        ({ letter, audit_status }) => letter.status === LetterStatus.underReview && audit_status !== AuditStatus.underReview,
      )
      .map((company) => listed(company)),
  decisions: {
    approve: ['通过', (mobile) => decideLetter(of(mobile), true)],
    refuse: ['驳回', (mobile, reason) => decideLetter(of(mobile), false, reason), 'text'],
  },
})

desk({
  name: 'jobs',
  title: '职位审核',
  // The decisions search by job id, so several jobs of one company are separate cases.
  cases: () =>
    jobs
      .filter(({ status }) => status === JobStatus.underReview)
      .map(({ id, job_name, company }) => ({ id: String(id), text: `${job_name} ${nameOf(company)}` })),
  decisions: {
    approve: ['通过', (id) => decideJob(find(jobs, id), true)],
    refuse: ['驳回', (id, reason) => decideJob(find(jobs, id), false, reason), 'text'],
  },
})

desk({
  name: 'temp-makeups',
  title: '临时工补卡',
  // The decisions call openMakeUps() again and search the fresh list, not the one from which the
  // page was drawn.
  cases: () =>
    openMakeUps().map(({ id, worker: { application }, day, side }) => {
      // The side selects the field: 'in' reads makeup_in, and the other side its own field in the
      // same way. The assertion relies on an open correction having its request stored on that
      // day.
      const { time, reason } = day[`makeup_${side}`]!
      const what = `${day.date} ${side === 'in' ? '上班' : '下班'} ${time}：${reason}`
      return { id: String(id), text: `${application.name} ${nameOf(application.company)} ${what}` }
    }),
  decisions: {
    approve: ['通过', (id) => decideMakeUp(find(openMakeUps(), id), true)],
    refuse: ['驳回', (id, reason) => decideMakeUp(find(openMakeUps(), id), false, reason), 'text'],
  },
})
