/** Conditions that decide about the texts of the screen. */
export interface ContractFlags {
  /** The contract is a resignation agreement. */
  isLeave?: boolean
  isGig?: boolean
  /** Updates an existing contract that nobody has signed yet. */
  isUpdate?: boolean
  isPaper?: boolean
  /** A photo of the signed paper has been chosen. */
  hasPaper?: boolean
  /** The employee has already started work. */
  isEmployed?: boolean
  /** The company has switched between online and paper on this screen. */
  hasSwitched?: boolean
}

export function titleOf({ isLeave, isGig, isUpdate, isPaper, isEmployed, hasSwitched }: ContractFlags): string {
  if (isUpdate) return '更新合同并签署'
  if (isGig) return '创建零工合同'
  if (isPaper && hasSwitched) return '线下签署合同'
  if (isLeave) return '发起离职协议'
  return isEmployed ? '签署合同' : '创建合同'
}

export function submitBtnText({ isLeave, isGig, isUpdate, isPaper, hasPaper }: ContractFlags): string {
  if (isUpdate) return '下一步：更新合同'
  if (isGig) return '下一步：创建零工合同'
  if (isPaper) return isLeave ? '创建线下离职协议' : hasPaper ? '创建并进入确认入职' : '下一步：上传纸质合同'
  return isLeave ? '发起离职协议' : '下一步：创建合同'
}

export function signTypeHint({ isLeave, isPaper }: ContractFlags): string {
  if (isPaper)
    return isLeave
      ? '线下签署无需选择模板。请在本页上传已签离职协议，创建后只需核对并确认。'
      : '线下签署无需选择模板。请在本页上传双方已签字的合同图片，随后进入确认入职。'
  return isLeave ? '线上签署将按离职协议模板发起电子签，员工可在小程序合同管理中签署。' : '线上签署将按所选模板发起电子签。'
}

export const paperWords = ({ isLeave }: ContractFlags) => ({
  kinds: '仅支持图片文件',
  ...(isLeave
    ? {
        label: '上传已签离职协议',
        addText: '点击上传离职协议图片',
        hint: '请上传双方已签字的离职协议。创建后可直接预览、重新上传或确认，无需再次上传。',
      }
    : {
        label: '上传已签纸质合同',
        addText: '点击上传合同图片',
        hint: '线下签署无需选择模板和电子签。请上传双方已签字的合同图片，随后进入确认入职。',
      }),
})
