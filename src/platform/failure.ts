interface Failure {
  /** The service's reason; missing after a network error. */
  reason?: string
  /** The button to show where a retry doesn't help. */
  way?: { name: string; go: () => unknown }
  /** Illustrates that the record doesn't exist; there is nothing to retry. */
  picture?: string
}
interface TimedFailure extends Failure {
  at: number
}
let last: TimedFailure | undefined

/** Remembers why a request failed, for the error view that is mounted next. */
export const setFailure = (failure: Failure) => void (last = { ...failure, at: performance.now() })

/** The failure of the last second; an older one has nothing to do with an error view that is mounted now. */
export const lastFailure = (): TimedFailure | undefined => (last && performance.now() - last.at < 1000 ? last : undefined)
