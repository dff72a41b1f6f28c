/*
 * Serves a fixed list of feedback reasons and accepts feedback without storing it.
 */
import { answer } from '../service.ts'

const reasons = ['功能建议', '使用问题', '虚假信息', '账号问题', '其他']
answer('GET open', 'dedozoda.feedback/feedback_reasons', () => ({ feedback_reasons: reasons.map((name) => ({ name })) }))
answer('POST open', 'dedozoda.feedback/feedback', () => {})
