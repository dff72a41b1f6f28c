interface Failure {
  /** Without one it was the network. */
  reason?: string
  /** What helps, where asking again does not. */
  way?: { name: string; go: () => unknown }
  /** Says that there is nothing to ask for. */
  picture?: string
}
interface Told extends Failure {
  at: number
}
let last: Told | undefined

/** Why something did not come, in the words of the service. */
export const tellFailure = (failure: Failure) => void (last = { ...failure, at: performance.now() })

/** The reason for an error view that is mounted right after the failure; an older one belongs to something else. */
export const lastFailure = (): Told | undefined => (last && performance.now() - last.at < 1000 ? last : undefined)
