/*
 * Checks how subscribe template ids are read, refreshed and merged, with `fetch` stubbed to return
 * whatever `answer` holds. The settings are put back before each test, because both the merge and
 * the first test replace the templates.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { globalData } from '../global-data'
import { getCache } from './cache'
import * as templates from './subscribe-templates'

let answer: object
const sent = vi.fn()
beforeEach(() => {
  sent.mockClear()
  vi.spyOn(console, 'error').mockImplementation(() => {})
  vi.stubGlobal('fetch', async (url: string) => {
    // Only the query string is recorded, so a test can tell which keys were asked for, or that no
    // request went out.
    sent(new URL(url).search)
    return new Response(JSON.stringify(answer))
  })
  globalData.settinginfo = {
    subscribe_templates: { task_audit: { template_id: ' 7 ' }, task_hire: { template_id: 7 }, old: null } as never,
  }
})

// `' 7 '` is trimmed and the number 7 becomes text, so both keys give `'7'` and the set keeps one.
test('an id is listed once, and what is empty not at all', () => {
  expect(templates.getSubscribeTemplateIds(['task_audit', '', 'task_hire', 'old', 'none'])).toEqual(['7'])
  globalData.settinginfo = { subscribe_templates: [] as never }
  expect(templates.hasSubscribeTemplateIds('task_audit')).toBe(false)
})

// Columns: the case, the reply, the ids returned and the keys left in the settings. With others on
// offer but not `task_audit`, the ids fall back to all that were offered, here `'9'`.
test.each([
  ['nothing', { code: 1, data: {} }, [], ['task_hire', 'old']],
  ['others', { code: 1, data: { task_start: { template_id: 9 } } }, ['9'], ['task_hire', 'old', 'task_start']],
  ['a failure', { code: 0 }, ['7'], ['task_audit', 'task_hire', 'old']],
])('a forced refresh that brings %s', async (_, given, ids, kept) => {
  answer = given
  expect(await templates.refreshSubscribeTemplates()).toEqual(['7'])
  expect(sent).not.toHaveBeenCalled()
  expect(await templates.refreshSubscribeTemplates(['task_audit'], true)).toEqual(ids)
  expect(sent).toHaveBeenCalledWith('?keys=task_audit')
  expect(Object.keys(globalData.settinginfo.subscribe_templates!)).toEqual(kept)
})

test('answers to subscriptions are kept, the skipped question is not', async () => {
  templates.saveSubscribeStatus({ task_start: 'accept', task_hire: '', errMsg: 'ok' })
  expect(await templates.requestSubscribe('task_start')).toEqual({ skipped: true })
  expect(getCache('wx_subscribe_status')).toEqual({ task_start: 'accept' })
})
