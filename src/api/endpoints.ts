/**
 * The contract with the platform's service. Each endpoint stands in the file of its controller (`job/lists` in `job.ts`), which
 * adds it to `Endpoints`. None of this ships with the app.
 */
/** `ASK` is sent as a POST, but twice does no more than once: after a lost answer it is asked once more. */
export type Verb = 'GET' | 'POST' | 'ASK'

export interface Endpoint {
  verb: Verb | 'GET, ASK'
  /** Guests may ask; without it the service wants a session. */
  open?: true
  /** What is sent; a `:name` in the endpoint's own name is filled from it. */
  takes?: object
  gives?: unknown
  /** What the refusals carry, where that means something. */
  refuses?: unknown
}

/** By name. One that does two things has a union: `{ verb: 'GET'; … } | { verb: 'POST'; … }`. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type -- the controllers fill it
export interface Endpoints {}

/** An endpoint as it answers one verb, and the names of all that do; what only asks is none to post. */
type Asked<U extends keyof Endpoints, V extends Verb> = Extract<Endpoints[U], { verb: V | 'GET, ASK' }>
export type Url<V extends Verb = Verb> = {
  [U in keyof Endpoints]: [Extract<Endpoints[U], { verb: V | (V extends 'POST' ? never : 'GET, ASK') }>] extends [never]
    ? never
    : U
}[keyof Endpoints]

type Part<E, Name extends keyof Endpoint, Missing> = E extends Record<Name, infer Value> ? Value : Missing
export type Takes<U extends Url, V extends Verb = Verb> = Part<Asked<U, V>, 'takes', Record<never, never>>
export type Gives<U extends Url, V extends Verb = Verb> = Part<Asked<U, V>, 'gives', unknown>
export type Refuses<U extends Url, V extends Verb = Verb> = Part<Asked<U, V>, 'refuses', unknown>

/** The one envelope: `code` 1 is success, 401 an ended session, anything else a failure. */
export interface Reply<T = unknown> {
  code: number
  msg: string
  data: T
}
