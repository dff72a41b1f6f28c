/*
 * Passes refusals to `handlePublishFail`, accepts the question that appears, and checks its words
 * and the screen on top afterwards.
 */
import { afterEach, expect, test } from 'vitest'
import { question } from '@/platform/dialogs'
import { relaunch, top } from '@/platform/screens'
import { handlePublishFail } from './enterprise-audit'

afterEach(() => void question.value?.answer(false))

// A block type goes before the code, so `quota` with 403 isn't treated as an audit matter. The
// last row has neither, and stays on the first screen.
test.each<[object, string, string | undefined, string | undefined]>([
  [{ code: 403, data: { block_type: 'quota' } }, '职位发布次数已用完', undefined, 'pages/company/taocan'],
  [{ data: { block_type: 'auth_letter', status: '1' }, msg: '审核中' }, '审核中', '查看进度', 'pages/company/job_auth_letter'],
  [
    { code: 403, data: { audit_status: 3, refuse_reason: '证件模糊' } },
    '企业资料未通过审核，请修改后重新提交（证件模糊）',
    '去完善',
    'pages/company/enterprise_auth',
  ],
  [{}, '操作失败', undefined, 'pages/public/index'],
])('a job is not published: %o', async (reply, content, confirmText, route) => {
  relaunch('pages/public/index')
  // Not awaited, as it ends only after the answer below.
  void handlePublishFail(reply)
  await expect.poll(() => [question.value?.content, question.value?.confirmText]).toEqual([content, confirmText])
  question.value!.answer(true)
  await expect.poll(() => top()?.route).toBe(route)
})
