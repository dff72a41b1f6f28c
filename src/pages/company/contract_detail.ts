/** How a contract stands for the company, and what it can do next. */
import type { Contract, Gives } from '@/api'
import { codeOf, IN_FORCE, isExpired, isPaper } from '@/records/contract'
import type { Tone } from '@/records/tone'

type Words = Record<number, readonly [text: string, tip: string]>
const either: Words = { [-1]: ['草稿', ''], 4: ['已作废', '合同已作废'], 5: ['已终止', '合同已终止'] }
const online: Words = {
  ...either,
  0: ['待签署', '合同已创建，请先进行企业签章'],
  1: ['待企业签', '员工已签署，请进行企业签章'],
  2: ['企业已签', '企业已签章，等待员工签署'],
  3: ['合同生效', '双方已签署，合同已生效'],
  6: ['终止中', '合同终止处理中，等待各方确认'],
}
const stored = ['待确认合同', '合同文件已上传，请确认合同'] as const
const onPaper: Words = {
  ...either,
  0: ['待上传合同', '尚未上传线下签署文件'],
  1: stored,
  2: stored,
  3: ['合同生效', '线下合同已确认'],
  6: ['终止中', '合同解约已发起，等待各方确认'],
}
const tones: Record<number, Tone> = { 0: 'wait', 1: 'wait', 2: 'busy', 3: 'good', 6: 'wait' }

/** For codes that no table knows. */
function otherText(contract: Contract): string {
  const isDone = codeOf(contract) >= IN_FORCE
  if (isPaper(contract)) return contract.offline_file ? (isDone ? '合同生效' : '待确认合同') : '待上传合同'
  return contract.status_text || (isDone ? '合同生效' : '待签署')
}

export function standingOf(contract: Contract, today?: string): { title: string; text: string; tone: Tone } {
  const tone = tones[codeOf(contract)] ?? 'none'
  if (isExpired(contract, today)) return { title: '已到期', text: '合同期限已结束', tone }
  const [title, text] = (isPaper(contract) ? onPaper : online)[codeOf(contract)] ?? [otherText(contract), '']
  return { title, text, tone }
}

export function signSteps(contract: Contract) {
  const code = codeOf(contract)
  return isPaper(contract)
    ? [
        { title: '上传合同文件', note: '上传线下已签署合同', done: !!contract.offline_file || code === IN_FORCE },
        { title: '确认合同', note: '确认线下签署完成', done: code === IN_FORCE },
      ]
    : [
        { title: '企业签章', note: '企业方盖章', done: [2, 3].includes(code) },
        { title: '员工签署', note: '员工签名确认', done: [1, 3].includes(code) },
      ]
}

export function nextStep(contract: Contract): 'upload' | 'confirm' | 'sign' | 'again' | undefined {
  const code = codeOf(contract)
  if (isPaper(contract) && [0, 1, 2].includes(code)) return contract.offline_file ? 'confirm' : 'upload'
  if (!isPaper(contract) && [0, 1].includes(code)) return 'sign'
  return code === 4 ? 'again' : undefined
}

/** Whether the e-signature service tells of more than the screen shows. */
export function hasMoved(shown: Contract, { status_changed, contract }: Gives<'dedozoda.contract/company_sync_status'>): boolean {
  const now = contract ? codeOf(contract) : -1
  return !!status_changed || (now >= 0 && now !== codeOf(shown))
}
