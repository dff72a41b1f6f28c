let kinds = 0
/** Creates the id generator for a kind of record. Each has its own ten thousand, so that ids of another kind find nothing. */
export function newIds(): () => number {
  let next = ++kinds * 10_000
  return () => ++next
}

/** Finds a record by its id, which can be text, as in requests. */
export { byId } from '../../src/api/values.ts'

/** A filter by id: whether one of a record's ids is the wanted one. Everything matches if the wanted id is empty, 0 or -1. */
export const matchesFilter = (wanted: unknown, ...ids: unknown[]) =>
  !(Number(wanted) > 0) || ids.some((id) => Number(id) === Number(wanted))

/** The first record that matches; if there is none, adds a new one. */
export function findOrAdd<T>(list: T[], matches: (record: T) => boolean, make: () => T): T {
  const known = list.find(matches)
  if (known) return known
  const made = make()
  list.push(made)
  return made
}

/** The item at an index; begins again after the end of the list. */
export const pick = <T>(list: readonly T[], i: number): T => list[i % list.length]!
