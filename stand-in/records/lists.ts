let kinds = 0
/** The next id of a kind of record. Each kind has ten thousand of its own, so that an id of the wrong kind finds nothing. */
export function newIds(): () => number {
  let next = ++kinds * 10_000
  return () => ++next
}

/** The record with an id, as callers send it. */
export { byId } from '../../src/api/values.ts'

/** Whether a record has the id that is asked for; without one, every record has it. */
export const isAsked = (wanted: unknown, ...ids: unknown[]) =>
  !(Number(wanted) > 0) || ids.some((id) => Number(id) === Number(wanted))

/** The record that `isIt`; made and kept when there is none. */
export function findOrAdd<T>(list: T[], isIt: (record: T) => boolean, make: () => T): T {
  const known = list.find(isIt)
  if (known) return known
  const made = make()
  list.push(made)
  return made
}

/** One of a list for each number, over and over. */
export const pick = <T>(list: readonly T[], i: number): T => list[i % list.length]!
