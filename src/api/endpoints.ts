/**
 * How the contract describes an endpoint. Each controller has a file that adds its endpoints to `Endpoints`: `job/lists` is in
 * `job.ts`. These are types only: none of this ships with the app.
 */
/** `ASK` is a POST that is idempotent. Like a GET, it is sent again if its response is lost. */
export type Verb = 'GET' | 'POST' | 'ASK'

interface Endpoint {
  /** `'GET, ASK'`: the endpoint accepts both. */
  verb: Verb | 'GET, ASK'
  /** The endpoint works without a session. */
  open?: true
  /** The parameters of the request. Those that the endpoint's name contains (`id/:id`) go into the path. */
  takes?: object
  /** The `data` of a successful response. */
  gives?: unknown
  /** The `data` of a failed response, if the client reads it. */
  refuses?: unknown
}

/** All endpoints by name. One that differs by verb is a union: `{ verb: 'GET'; … } | { verb: 'POST'; … }`. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type -- the controllers fill it
export interface Endpoints {}

/** The description of an endpoint for one verb. */
type EndpointFor<U extends keyof Endpoints, V extends Verb> = Extract<Endpoints[U], { verb: V | 'GET, ASK' }>
/** The names of the endpoints that accept a verb. */
export type Url<V extends Verb = Verb> = {
  [U in keyof Endpoints]: [Extract<Endpoints[U], { verb: V | (V extends 'POST' ? never : 'GET, ASK') }>] extends [never]
    ? never
    : U
}[keyof Endpoints]

/** A field of an endpoint's description, or `Missing` if it is left out. */
type FieldOf<E, Name extends keyof Endpoint, Missing> = E extends Record<Name, infer Value> ? Value : Missing
export type Takes<U extends Url, V extends Verb = Verb> = FieldOf<EndpointFor<U, V>, 'takes', Record<never, never>>
export type Gives<U extends Url, V extends Verb = Verb> = FieldOf<EndpointFor<U, V>, 'gives', unknown>
export type Refuses<U extends Url, V extends Verb = Verb> = FieldOf<EndpointFor<U, V>, 'refuses', unknown>

/** The JSON body of every response. */
export interface Reply<T = unknown> {
  /** 1 success, 401 expired session, anything else a failure */
  code: number
  /** A message for the user. */
  msg: string
  data: T
}
