/*
 * Builds the help articles from pairs of title and text, with ids from 1 in list order. The
 * summary is the text up to its first “。”, so a text without one would get an empty summary.
 */
import type { HelpArticle } from '../../src/api/index.ts'

const texts: [title: string, text: string][] = [
  [
    '如何投递简历？',
    '完成实名认证和求职资料后，在职位详情页点击“投递简历”即可。企业查看、邀请面试或标记不合适时，您都会收到通知。',
  ],
  ['联系客服', '工作日 9:00-18:00 可在聊天中联系平台客服，或拨打 400-000-0000。'],
  ['什么是零工？', '零工是短期的临时工作，报名后由雇主确认。报酬按整个任务计算，完工后进入您的钱包，结算期满即可申请提现。'],
  ['企业如何认证？', '在“我的企业”中提交营业执照，审核通过后即可发布职位。经办人不是法人时，还需上传盖章的授权书。'],
  ['工资单有疑问怎么办？', '在工资单中点击“有异议”，说明原因后由企业处理。发放后 72 小时内仍可提出。'],
]
export const articles: (HelpArticle & { id: number; title: string })[] = texts.map(([title, text], i) => ({
  id: i + 1,
  title,
  summary: text.slice(0, text.indexOf('。') + 1),
  content: `<p>${text}</p><p>仍有疑问？请联系客服。</p>`,
}))
