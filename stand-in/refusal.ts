/** What the caller is told instead of an answer. Records throw it when a step is out of order. */
export class Refusal extends Error {
  constructor(
    readonly msg: string,
    readonly code = 0,
    readonly data: unknown = null,
  ) {
    super(msg)
  }
}
