interface Failure {
  reason: string
  /** What helps, where asking again does not. */
  way?: { name: string; go: () => unknown }
}
interface Told extends Failure {
  at: number
}
let last: Told | undefined

/** Why something did not come, in the words of the service. */
export const tellFailure = (failure: Failure) => void (last = { ...failure, at: performance.now() })

/** For what stands in its place a moment later; what comes after that has other reasons. */
export const lastFailure = (): Told | undefined => (last && performance.now() - last.at < 1000 ? last : undefined)
