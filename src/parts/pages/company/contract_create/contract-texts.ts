/** The texts of the screen that depend on the contract's purpose. */
export const contractTexts = {
  title: '创建合同',
  created: '合同已创建',
  onlineHint: '线上签署将按所选模板发起电子签。',
  paperHint: '线下签署无需选择模板。请在本页上传双方已签字的合同图片，随后进入确认入职。',
  startDate: '合同开始日期',
  missingDate: '请选择合同起止日期',
  picture: {
    label: '上传已签纸质合同',
    addText: '点击上传合同图片',
    hint: '线下签署无需选择模板和电子签。请上传双方已签字的合同图片，随后进入确认入职。',
  },
  submit: '下一步：创建合同',
  /** For a contract on paper, without and with a picture. */
  submitPaper: '下一步：上传纸质合同',
  submitPicture: '创建并进入确认入职',
}

export const leaveTexts: typeof contractTexts = {
  title: '发起离职协议',
  created: '离职协议已创建',
  onlineHint: '线上签署将按离职协议模板发起电子签，员工可在小程序合同管理中签署。',
  paperHint: '线下签署无需选择模板。请在本页上传已签离职协议，创建后只需核对并确认。',
  startDate: '离职日期',
  missingDate: '请选择离职日期',
  picture: {
    label: '上传已签离职协议',
    addText: '点击上传离职协议图片',
    hint: '请上传双方已签字的离职协议。创建后可直接预览、重新上传或确认，无需再次上传。',
  },
  submit: '发起离职协议',
  submitPaper: '创建线下离职协议',
  submitPicture: '创建线下离职协议',
}
