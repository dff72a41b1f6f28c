/*
 * Registers one desk that lists the agents and moves them between statuses. The list isn't
 * filtered, so an agent stays open to further decisions whatever its status, and the desk itself
 * leaves checking a move to moveAgent and refuseAgent.
 */
import { AgentStatus } from '../../src/records/codes/money.ts'
import { agents, moveAgent, refuseAgent } from '../records/agents.ts'
import { desk } from '../operator.ts'
import { find } from '../service.ts'

/**
 * The case text looks its label up here by status, so a new status needs an entry too.
 */
const states = {
  [AgentStatus.underReview]: '待审核',
  [AgentStatus.active]: '有效',
  [AgentStatus.frozen]: '已冻结',
  [AgentStatus.expired]: '已到期',
  [AgentStatus.archived]: '已归档',
}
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
