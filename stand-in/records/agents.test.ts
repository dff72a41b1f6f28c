// @vitest-environment node
import { expect, test } from 'vitest'
import { addAccount } from './accounts.ts'
import { activeAgent, agentOf, applyAsAgent, bindToAgent, companiesOf, earnAsAgent, moveAgent, refuseAgent } from './agents.ts'
import { addCompany } from './companies.ts'
import { balanceText } from './wallets.ts'

const form = { agent_name: '晓雨人力', contact_name: '陈晓雨', contact_phone: '13800000900', license_img: '' }

test('an archived agent whose new application is refused keeps their companies and their income', () => {
  const owner = addAccount({ group_id: 1, mobile: '' })
  const company = addCompany(addAccount({ group_id: 2, mobile: '' }))
  const agent = applyAsAgent(owner, form, '887')
  // Status 1 is active and 4 is archived. The approval has to come before the binding, because it
  // creates the invite code and `bindToAgent` looks only at active agents.
  moveAgent(agent, 1)
  bindToAgent(company, agent.invite_code)
  earnAsAgent(agent, 1, '20', '', company)
  moveAgent(agent, 4)
  // Refills the same record, so `agent` still refers to it in the lines below.
  applyAsAgent(owner, form, '887')
  refuseAgent(agent, '资料不全')
  expect([agentOf(owner)?.status, companiesOf(agent), balanceText(owner, 'agent')]).toEqual([4, [company], '20.00'])
  applyAsAgent(owner, form, '887')
  moveAgent(agent, 1)
  // `toBe` checks that the second approval brought back the same object and not a copy.
  expect(activeAgent(owner)).toBe(agent)
})

test('a refused first application is deleted, and companies can’t apply', () => {
  const owner = addAccount({ group_id: 1, mobile: '' })
  // This application was never approved, so it has no invite code and its refusal removes the
  // record.
  refuseAgent(applyAsAgent(owner, form, '887'), '')
  expect(agentOf(owner)).toBeUndefined()
  expect(() => applyAsAgent(addAccount({ group_id: 2, mobile: '' }), form, '887')).toThrow('请使用个人账号申请')
})
