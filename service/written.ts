import type { Numeric } from '../src/api/index.ts'

/** What is given, as its sender writes it: any number may be text. */
export type Written<T> = T extends Numeric ? number | string : T extends object ? { [K in keyof T]: Written<T[K]> } : T
