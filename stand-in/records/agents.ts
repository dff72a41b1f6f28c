/** City agents, who bring companies to the platform and earn a share of what those companies pay. */
import type { Code } from '../../src/api/index.ts'
import { Group } from '../../src/records/codes/accounts.ts'
import { AgentIncomeType, AgentStatus } from '../../src/records/codes/money.ts'
import { Refusal } from '../refusal.ts'
import type { Account } from './accounts.ts'
import { seconds } from './clock.ts'
import { companies, type Company } from './companies.ts'
import { cities } from './dictionaries.ts'
import { newIds } from './lists.ts'
import { notify } from './notices.ts'
import { isMobile } from './numbers.ts'
import { centsOf, addEntry, yuanOf } from './wallets.ts'

/**
 * An account has at most one record, because `applyAsAgent` refills an archived one instead of
 * adding another.
 */
export interface Agent {
  id: number
  owner: Account
  agent_name: string
  contact_name: string
  contact_phone: string
  license_img: string
  cities: typeof cities
  status: Code<typeof AgentStatus>
  /**
   * Empty until the first approval and then kept, so `refuseAgent` can tell a former agent from a
   * new applicant.
   */
  invite_code: string
  createtime: number
}
export interface Income {
  id: number
  agent: Agent
  /** An `AgentIncomeType`. */
  type: number
  company?: Company
  remark: string
  amount: string
  createtime: number
}
export const agents: Agent[] = []
/**
 * The newest come first, because `earnAsAgent` adds at the front.
 */
export const incomes: Income[] = []
const [newId, newIncomeId] = [newIds(), newIds()]
/**
 * Keyed by the company object: a company has one agent at most, and a later binding replaces the
 * earlier one. Freezing or archiving the agent leaves the entry in place.
 */
const agentByCompany = new Map<Company, Agent>()

export const agentOf = (owner: Account) => agents.find((agent) => agent.owner === owner)
/** The account's agent record; refuses unless it is active, as the agent centre requires. */
export function activeAgent(owner: Account): Agent {
  const agent = agentOf(owner)
  // A missing record gives undefined here, which isn't active either, so one check covers both
  // cases.
  if (agent?.status !== AgentStatus.active) throw new Refusal('您不是代理商，或代理资格已失效')
  return agent
}
export const companiesOf = (agent: Agent) => companies.filter((company) => agentByCompany.get(company) === agent)

type Form = Pick<Agent, 'agent_name' | 'contact_name' | 'contact_phone' | 'license_img'>
export function applyAsAgent(owner: Account, form: Form, city_ids: string): Agent {
  if (owner.group_id === Group.company) throw new Refusal('请使用个人账号申请')
  const known = agentOf(owner)
  if (known && known.status !== AgentStatus.archived) throw new Refusal('您已提交过申请')
  // Compares whole ids, so `88` doesn't select city 887. Unknown ids are ignored, and the
  // application is refused only if no city remains.
  const wanted = cities.filter(({ id }) => city_ids.split(',').includes(String(id)))
  if (!form.agent_name || !form.contact_name || !isMobile(form.contact_phone) || !wanted.length)
    throw new Refusal('请填写完整的申请信息')
  // Picks the fields one by one, so that other properties which the form may carry at run time,
  // such as a status, don't reach the record.
  const { agent_name, contact_name, contact_phone, license_img } = form
  const filled = {
    agent_name,
    contact_name,
    contact_phone,
    license_img,
    cities: wanted,
    status: AgentStatus.underReview,
    createtime: seconds(),
  }
  // Changes the archived record in place. `agentByCompany` and `incomes` refer to this very
  // object, so a new one would lose the companies, the income and the invite code.
  if (known) return Object.assign(known, filled)
  const agent = { id: newId(), owner, invite_code: '', ...filled }
  agents.push(agent)
  return agent
}

const noticeTitles = {
  [AgentStatus.active]: '代理商申请已通过',
  [AgentStatus.frozen]: '代理商账号已冻结',
  [AgentStatus.expired]: '代理商资格已到期',
  [AgentStatus.archived]: '代理商资格已归档',
}
/**
 * An application under review can only become active here, and an archived agent can't be moved at
 * all: the way back is a new application. Active, frozen and expired agents can change between
 * these states or be archived.
 */
export function moveAgent(agent: Agent, status: keyof typeof noticeTitles): void {
  if (
    agent.status === status ||
    agent.status === AgentStatus.archived ||
    (agent.status === AgentStatus.underReview && status !== AgentStatus.active)
  )
    throw new Refusal('代理商状态已变化')
  agent.status = status
  // Gives agent 7 the code `AG7` on the first approval; `||=` leaves an existing code alone.
  agent.invite_code ||= `AG${agent.id}`
  notify(agent.owner, noticeTitles[status])
}
/** Deletes a refused application. A former agent, who has an invite code, becomes archived again instead. */
export function refuseAgent(agent: Agent, reason: string): void {
  if (agent.status !== AgentStatus.underReview) throw new Refusal('该申请已审核')
  if (agent.invite_code) agent.status = AgentStatus.archived
  else agents.splice(agents.indexOf(agent), 1)
  notify(agent.owner, '代理商申请未通过', { content: reason })
}

export function bindToAgent(company: Company, invite_code = ''): void {
  // An unknown code, or that of an agent who isn't active, is ignored without an error.
  // `moveAgent` gives a code to each agent it activates, so the empty default finds none of them.
  const agent = agents.find((agent) => agent.status === AgentStatus.active && agent.invite_code === invite_code)
  if (agent) agentByCompany.set(company, agent)
}
export function earnAsAgent(agent: Agent, type: number, amount: string, remark: string, company?: Company): void {
  // The income list and the owner's `agent` wallet are written together, so that the list explains
  // the balance.
  incomes.unshift({ id: newIncomeId(), agent, type, company, remark, amount, createtime: seconds() })
  addEntry(agent.owner, amount, remark, 'agent')
}
/**
 * Serves as the divisor below and is also printed as a percentage. The two agree only at 10, so
 * another share needs two separate numbers.
 */
const SHARE = 10
/** Credits the company's agent with a tenth of what it has paid for a package. */
export function shareWithAgent(payer: Account, amount: string): void {
  const company = companies.find(({ owner }) => owner === payer)
  const agent = company && agentByCompany.get(company)
  // Rounds down to whole cents: 19.99 is 1999 cents and gives 199, or 1.99. An amount below 0.10
  // gives 0, and then nothing is entered. An agent who isn't active at this moment gets nothing
  // either.
  const share = Math.floor(centsOf(amount) / SHARE)
  if (agent?.status === AgentStatus.active && share)
    earnAsAgent(agent, AgentIncomeType.packages, yuanOf(share), `套餐订单分成 ${SHARE}%`, company)
}
