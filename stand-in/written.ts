import type { Numeric, Switch } from '../src/api/index.ts'

/** A type of `src/api/` as the service may write it: numbers also as text, and switches in any of their forms. */
export type Written<T> = T extends Numeric
  ? number | string
  : T extends Switch
    ? boolean | number | string | null
    : T extends object
      ? { [K in keyof T]: Written<T[K]> }
      : T
