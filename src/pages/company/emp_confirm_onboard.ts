/** Signing progress of a new employee's contract, and its texts. */
import type { Contract, Employment } from '@/api'
import { isOneOf, listOf, num, text, whole } from '@/api/values'
import { ContractStatus, SignType } from '@/records/codes/contracts'
import { firstCode, isDispatched } from '@/records/employment'

interface ContractStep {
  isOffline: boolean
  /** A contract is in force. */
  isSigned: boolean
  /** The paper contract, and the address of its uploaded photo. */
  paper?: Contract
  /**
   * Empty if there is no paper contract or no photo yet.
   */
  storedFile: string
  /** The online contract that the company has signed, and the one that it still has to sign. */
  sealed?: Contract
  /**
   * Can be set together with `sealed` if there are several online contracts.
   */
  pending?: Contract
  /**
   * On paper the stored photo is enough, whatever the contract's status; online, a contract has to
   * be in force.
   */
  isDone: boolean
}

export function contractStepOf({ contracts, contract_sign_type, sign_type }: Employment): ContractStep {
  // Drafts and void contracts count as absent, so an employee with only a void one is asked to
  // create a contract.
  const live = listOf(contracts).filter(({ status }) => !isOneOf(status, ContractStatus.draft, ContractStatus.void))
  const online = live.filter((contract) => whole(contract.sign_type) === SignType.online)
  const paper = live.find((contract) => whole(contract.sign_type) === SignType.paper)
  // Ids may be numbers or strings, so they are compared as numbers.
  const newest = [...live].sort((a, b) => num(text(b.id)) - num(text(a.id)))[0]
  // The order sets the priority: the employment's own choice comes before the type of its newest
  // contract. If paper is chosen while an online contract has begun, the step is a paper one and
  // not uploaded.
  const signType = firstCode(contract_sign_type, sign_type, newest?.sign_type)
  // If the code names neither way, a live paper contract decides for paper; without one the step
  // is online.
  const isOffline = signType === SignType.paper || (signType !== SignType.online && !!paper)
  const isSigned = live.some(({ status }) => whole(status) === ContractStatus.inForce)
  const storedFile = paper?.offline_file ?? ''
  return {
    isOffline,
    isSigned,
    paper,
    storedFile,
    sealed: online.find(({ status }) => whole(status) === ContractStatus.signedByCompany),
    pending: online.find(({ status }) => whole(status) < ContractStatus.signedByCompany),
    isDone: isOffline ? !!storedFile : isSigned,
  }
}

/**
 * The order matters with several contracts: given one of status 0 and one of status 2, the text
 * says to wait for the employee, not to sign.
 */
export function onlineContractDesc({ isSigned, sealed, pending }: ContractStep): string {
  if (isSigned) return '线上合同已双方签署完成，请确认入职'
  if (sealed) return '企业已完成签署，等待员工签署合同；双方签署后才能确认入职'
  if (pending) return '线上签署合同，请点击下方按钮完成企业签署'
  return '线上签署合同，请先创建合同并填写签署参数'
}

/**
 * Dispatched employees get the mark that the step can't be skipped while it is open. For them a
 * contract signed by the company alone reads as plainly unfinished, without the hint about the
 * employee.
 */
export function contractConfirmText({ isOffline, isDone, sealed }: ContractStep, employment: Employment): string {
  const requiredMark = isDispatched(employment) ? '（不可跳过）' : ''
  if (isOffline) return isDone ? '线下签署，合同已上传' : `线下签署，未上传${requiredMark}`
  if (isDone) return '线上签署，已完成'
  return sealed && !requiredMark ? '线上签署，企业已签（等待员工签署）' : `线上签署，未完成${requiredMark}`
}
