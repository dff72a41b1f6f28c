import type { Numeric, Switch } from '../src/api/index.ts'

/** What is given, as its sender writes it: any number may be text, and a switch any of the ways to say it. */
export type Written<T> = T extends Numeric
  ? number | string
  : T extends Switch
    ? boolean | number | string | null
    : T extends object
      ? { [K in keyof T]: Written<T[K]> }
      : T
