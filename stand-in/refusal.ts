/** An error that the client receives as the response, such as for a step that the record's status doesn't allow. */
export class Refusal extends Error {
  constructor(
    readonly msg: string,
    readonly code = 0,
    readonly data: unknown = null,
  ) {
    super(msg)
  }
}
