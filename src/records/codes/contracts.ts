export const SignType = { online: 1, paper: 2 } as const

/** On paper, `unsigned` means that no file is stored yet, and both `signedBy…` that a stored file waits for confirmation. */
export const ContractStatus = {
  draft: -1,
  unsigned: 0,
  signedByEmployee: 1,
  signedByCompany: 2,
  inForce: 3,
  void: 4,
  ended: 5,
  ending: 6,
} as const

/** Whether the employee has filled in their part of the contract's variables. */
export const VarsStatus = { none: 0, missing: 1, filled: 2 } as const
