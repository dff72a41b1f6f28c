/** Dialogs for a company that may not publish a job, or not look for people yet. */
import type { Numeric, PublishRefusal, Reply } from '@/api'
import { whole } from '@/api/values'
import { confirm, tell } from '@/platform/dialogs'
import { open } from '@/platform/screens'
import { AuditStatus, LetterStatus } from '@/records/codes/accounts'
import { getAuditBlockMessage, getAuditNavigateUrl, getAuditStatus, isEnterpriseAuditPassed } from '@/records/enterprise-audit'
import type { PlainRoute } from '@/routes/hand-overs'
import { requireUserLogin } from './core/login'

interface Block {
  auditStatus?: Numeric | number
  refuseReason?: string
  /** Replaces the default text. */
  content?: string
}

const ask = async (title: string, content: string, confirmText: string | undefined, target: PlainRoute) => {
  if (await confirm({ title, content, confirmText })) open(target)
}

/** Explains why a company isn't certified, and offers to open the screen where it can continue. */
const showAuditBlockModal = ({ auditStatus, refuseReason = '', content }: Block = {}): Promise<void> =>
  ask(
    '提示',
    content || getAuditBlockMessage(auditStatus, refuseReason),
    whole(auditStatus) === AuditStatus.underReview ? '查看进度' : '去完善',
    getAuditNavigateUrl(auditStatus),
  )

/** Whether the user is a certified company. If not, a dialog explains why, or offers the login to a guest. */
export function requireCertification(): boolean {
  const user = requireUserLogin()
  const isPassed = isEnterpriseAuditPassed(user)
  if (user && !isPassed)
    void showAuditBlockModal({ auditStatus: getAuditStatus(user), refuseReason: user.group_model?.refuse_reason })
  return isPassed
}

/** Explains why a job was not published. */
export async function handlePublishFail({ code, msg, data }: Partial<Reply<PublishRefusal | null>>): Promise<void> {
  switch (data?.block_type) {
    case 'quota':
      return ask('提示', msg || '职位发布次数已用完', undefined, 'pages/company/taocan')
    case 'auth_letter': {
      const confirmText = whole(data.status) === LetterStatus.underReview ? '查看进度' : '去上传'
      return ask('需要授权书', msg || '负责人和企业法人不是同一人，请先上传授权书', confirmText, 'pages/company/job_auth_letter')
    }
  }
  if (data?.block_type === 'audit' || code === 403)
    return showAuditBlockModal({ auditStatus: data?.audit_status, refuseReason: data?.refuse_reason, content: msg })
  await tell(msg || '操作失败')
}
