/*
 * Serves a fixed set of help articles, found by text or by id, along with the reasons offered for
 * feedback.
 */
import { answer, Refusal } from './service.ts'

/**
 * Ids start at 1, in this order. The second and fourth articles have an empty summary, so clients
 * must cope with that.
 */
const articles = [
  ['如何投递简历？', '完成实名认证和求职资料后，在职位详情页点击“立即投递”即可。'],
  ['联系客服', '工作日 9:00-18:00 可在聊天中联系平台客服，或拨打 400-000-0000。'],
  ['什么是零工？', '零工是按天或按小时结算的临时工作，报名后由雇主确认。'],
  ['企业如何认证？', '在“我的企业”中提交营业执照，审核通过后即可发布职位。'],
  ['工资单有疑问怎么办？', '在工资单中点击“提出异议”，说明原因后由企业处理。'],
].map(([title, text], i) => ({
  id: i + 1,
  title,
  summary: i % 2 ? '' : text,
  content: `<p>${text}</p><p>仍有疑问？请联系客服。</p>`,
}))

// An empty search matches every article.
answer('dedozoda.user/help_list', ({ q = '' }) =>
  articles.filter(({ title, content }) => `${title}${content}`.includes(q.trim())),
)
// The id comes from the path as text.
answer('dedozoda.user/help_detail/id/:id', ({ id }) => {
  const article = articles.find((one) => String(one.id) === id)
  if (!article) throw new Refusal('文章不存在')
  return article
})

answer('dedozoda.feedback/feedback_reasons', () => ({
  feedback_reasons: ['功能建议', '使用问题', '虚假信息', '账号问题', '其他'].map((name) => ({ name })),
}))
answer('dedozoda.feedback/feedback', () => {})
