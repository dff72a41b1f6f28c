/*
 * Puts the city agents on the operator's desk with their current state. Each decision finds the
 * agent by id and passes it to the agent records, which carry out the change.
 */
import { AgentStatus } from '../../src/records/codes/money.ts'
import { agents, moveAgent, refuseAgent } from '../records/agents.ts'
import { desk } from '../operator.ts'
import { find } from '../service.ts'

/**
 * Indexed by the status number, so the order must follow those codes.
 */
const states = ['待审核', '有效', '已冻结', '已到期', '已归档']
desk({
  name: 'agents',
  title: '城市代理商（说明栏：驳回原因）',
  cases: () => agents.map(({ id, agent_name, status }) => ({ id: String(id), text: `${agent_name}（${states[status]}）` })),
  decisions: {
    approve: ['通过', (id) => moveAgent(find(agents, id), AgentStatus.active)],
    refuse: ['驳回', (id, reason) => refuseAgent(find(agents, id), reason), 'text'],
    freeze: ['冻结', (id) => moveAgent(find(agents, id), AgentStatus.frozen)],
    expire: ['到期', (id) => moveAgent(find(agents, id), AgentStatus.expired)],
    archive: ['归档', (id) => moveAgent(find(agents, id), AgentStatus.archived)],
  },
})
