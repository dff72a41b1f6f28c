/*
 * Connects companies with agents who bring them candidates for their projects. A company hands in
 * licences and, once they are approved, manages projects, agents and candidates; every such call
 * passes through `firmOf`. An account on the agent's side names a company by the id from its QR
 * code, which `firmWith` checks, then applies and enters candidates. Both sides work on the same
 * records, and the `shown...` functions cut these down to the fields that are sent.
 */
import type { Code } from '../../src/api/index.ts'
import { Group } from '../../src/records/codes/accounts.ts'
import { HrAgentStatus, HrCandidateStatus } from '../../src/records/codes/human-resources.ts'
import { codeFor } from '../outside/pictures.ts'
import { companies, companyOf, nameOf } from '../records/companies.ts'
import type { Account } from '../records/accounts.ts'
import * as record from '../records/human-resources.ts'
import { Refusal } from '../refusal.ts'
import { answer, find, page } from '../service.ts'
import { byId } from '../records/lists.ts'

const { hrAgentsAt, projectsOf, projectsFor, candidatesBy } = record

/* The company's side */

answer('ASK', 'dedozoda.human_resource/qualification_info', (_, { me }) => {
  // Before the first submission there may be no record; the empty object then leaves every field
  // undefined and both parts of the reply null.
  const { change, status, license_image, dispatch_license_image, audit_remark } = record.qualificationOf(companyOf(me)) ?? {}
  return {
    qualification: status ? { status, license_image, dispatch_license_image, audit_remark } : null,
    change_application: change ?? null,
  }
})
// Uses `companyOf` and not `firmOf`, which would turn away the very companies that still have to
// hand in their licences.
answer('POST', 'dedozoda.human_resource/qualification_submit', ({ license_image, dispatch_license_image }, { me }) => {
  record.submitPapers(companyOf(me), { license_image, dispatch_license_image })
})

/** The company of the account. Refuses without approved licences, which all other endpoints need. */
function firmOf(me: Account) {
  const company = companyOf(me)
  if (!record.isQualified(company)) throw new Refusal('请先通过人力资源资质审核')
  return company
}
/**
 * Picks the fields by name because a project also refers to its company, which must not end up in
 * the reply.
 */
const shownProject = ({ id, name, remark, status }: record.Project) => ({ id, name, remark, status })
answer('ASK', 'dedozoda.human_resource/projects', (_, { me }) => ({ list: projectsOf(firmOf(me)).map(shownProject) }))
answer('POST', 'dedozoda.human_resource/project_save', ({ id, name, remark, status }, { me }) => {
  const company = firmOf(me)
  // An id that is missing, empty or '0' means a new project. Another id is looked up among the
  // company's own projects only, so it can't reach those of others.
  const known = Number(id) ? find(projectsOf(company), id) : undefined
  // Only '1' switches the project on; any other value is stored as 0.
  record.saveProject(company, { name, remark, status: Number(status === '1') }, known)
})

const shownAgent = (agent: record.HrAgent) => {
  const { id, name, mobile, id_card, bank_account, bank_name, status, audit_remark } = agent
  return { id, name, mobile, id_card, bank_account, bank_name, status, audit_remark }
}
// `pagesize` just cuts the list: '5' gives the first five agents, and without it `slice(0,
// undefined)` returns them all. There is no page number or total.
answer('ASK', 'dedozoda.human_resource/company_agents', ({ pagesize }, { me }) => ({
  list: hrAgentsAt(firmOf(me))
    .slice(0, pagesize === undefined ? undefined : Number(pagesize))
    .map(shownAgent),
}))
answer('POST', 'dedozoda.human_resource/company_agent_audit', ({ id, passed, remark }, { me }) =>
  record.auditHrAgent(find(hrAgentsAt(firmOf(me)), id), passed === '1', remark),
)
// Accepts a status code but passes on a yes or no: the code for accepted enables the agent, every
// other value disables.
answer('POST', 'dedozoda.human_resource/company_agent_status', ({ id, status }, { me }) =>
  record.enableHrAgent(find(hrAgentsAt(firmOf(me)), id), Number(status) === HrAgentStatus.accepted),
)

/**
 * The candidate holds the whole project record, so it is replaced by its short form, with the id
 * beside it.
 */
const shownCandidate = (candidate: record.Candidate) => {
  const { id, project, name, mobile, id_card, interview_time, status, createtime } = candidate
  const shown = { id, name, mobile, id_card, interview_time, status, createtime }
  return { ...shown, project_id: project.id, project: shownProject(project) }
}
// The company also sees who brought the candidate. `agent` is null if none was given when the
// candidate was entered.
answer('ASK', 'dedozoda.human_resource/company_candidates', (_, { me }) => ({
  list: record.candidatesAt(firmOf(me)).map((candidate) => ({
    ...shownCandidate(candidate),
    agent: candidate.agent ? { id: candidate.agent.id, name: candidate.agent.name } : null,
  })),
}))
answer('POST', 'dedozoda.human_resource/company_candidate_add', ({ project_id, agent_id, ...form }, { me }) => {
  const company = firmOf(me)
  // The agent is optional, but one that is named must belong to this company, just like the
  // project below.
  const agent = Number(agent_id) ? find(hrAgentsAt(company), agent_id) : undefined
  record.enterCandidate(find(projectsOf(company), project_id), form, agent)
})
answer('POST', 'dedozoda.human_resource/company_candidate_status', ({ ids, status }, { me }) => {
  // Makes the cast below hold: exactly one digit from 1 to 4 gets through, so '12' or an empty
  // status is refused.
  if (!/^[1-4]$/.test(status)) throw new Refusal('请选择人员状态')
  const own = record.candidatesAt(firmOf(me))
  // Looks up every id before the first change. If one of '3,4,9' can't be found and the lookup
  // throws, candidates 3 and 4 haven't been moved yet.
  const chosen = ids.split(',').map((id) => find(own, id))
  for (const candidate of chosen) record.moveCandidate(candidate, Number(status) as Code<typeof HrCandidateStatus>)
})

/** Counts the QR codes. It is part of their address, so that a new code isn't hidden by the cached old one. */
let codeCount = 0
answer('ASK', 'dedozoda.human_resource/agent_qrcode', ({ regenerate }, { me, origin }) => {
  const company = firmOf(me)
  // One counter serves all companies and lives in memory, so it starts at 0 again with the
  // program. After one regeneration the address ends in `v=1`, while the company id in the code
  // stays the same.
  if (regenerate) codeCount++
  const qrcode = `${codeFor(origin, 'pages/user/hr_agent_apply', company.id, 'h')}&v=${codeCount}`
  return { qrcode, company_name: nameOf(company) }
})

/* The agent's side */

function firmWith(company_id: string) {
  const company = byId(companies, company_id)
  if (!company || !record.isQualified(company)) throw new Refusal('二维码已失效，请联系企业重新获取')
  return company
}
answer('ASK', 'dedozoda.human_resource/scan_info', ({ company_id }, { me }) => {
  if (me.group_id === Group.company) throw new Refusal('请使用个人账号申请')
  return { company_name: nameOf(firmWith(company_id)) }
})
// A null agent means that this account has not applied at the company; otherwise the status tells
// how far the application is.
answer('ASK', 'dedozoda.human_resource/agent_status', ({ company_id }, { me }) => {
  const agent = record.hrAgentOf(me, firmWith(company_id))
  return { agent: agent ? shownAgent(agent) : null }
})
answer('POST', 'dedozoda.human_resource/agent_apply', ({ company_id, ...form }, { me }) => {
  // Names the fields one by one so that nothing else from the request gets into the application.
  const { name, mobile, id_card, bank_account, bank_name } = form
  record.applyAsHrAgent(me, firmWith(company_id), { name, mobile, id_card, bank_account, bank_name })
})
// One accepted application at any company is enough for 1; otherwise the reply is 0.
answer('ASK', 'dedozoda.human_resource/agent_my_status', (_, { me }) => ({
  is_passed: Number(record.hrAgents.some(({ account, status }) => account === me && status === HrAgentStatus.accepted)),
}))

answer('ASK', 'dedozoda.human_resource/agent_projects', (_, { me }) => ({ list: projectsFor(me).map(shownProject) }))
answer('ASK', 'dedozoda.human_resource/agent_candidates', ({ status, ...query }, { me }) => {
  // Compares as text since the query holds strings. A missing or empty status keeps all
  // candidates, whereas '0' is a real filter because a non-empty string counts as true.
  const found = candidatesBy(me).filter((one) => !status || String(one.status) === status)
  // Filters before paging, so `total` counts the matching candidates and not all of the agent's.
  const { data, total } = page(found.map(shownCandidate), query)
  return { list: data, total }
})
answer('ASK', 'dedozoda.human_resource/candidate_detail', ({ id }, { me }) => ({
  candidate: shownCandidate(find(candidatesBy(me), id)),
}))
/** A project of a company at which the account is or was an agent. */
const projectWith = (me: Account, id: string) => find(record.projects, id, ({ company }) => !!record.hrAgentOf(me, company))
answer('POST', 'dedozoda.human_resource/candidate_add', ({ project_id, ...form }, { me }) => {
  const project = projectWith(me, project_id)
  // `projectWith` has already found the agent record by the same call, so the candidate is entered
  // with an agent here.
  record.enterCandidate(project, form, record.hrAgentOf(me, project.company))
})
answer('POST', 'dedozoda.human_resource/candidate_edit', ({ id, project_id, ...form }, { me }) => {
  // Checks both ends of the change: the candidate must be one of the account's own, and the new
  // project must be at a company where it has an agent record.
  record.editCandidate(find(candidatesBy(me), id), projectWith(me, project_id), form)
})
