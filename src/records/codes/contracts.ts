export const SignType = { online: 1, paper: 2 } as const

/** On paper, nothing is stored yet while it is `unsigned`; either signature then says that a paper waits to be confirmed. */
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

/** What the employee has to fill in. */
export const VarsStatus = { none: 0, missing: 1, filled: 2 } as const
