/** A list to choose from, which comes from the service. The kit's fields take it as their `items`, and can ask for it again. */
export interface Choices<Entry> {
  /** Empty until it has come. */
  readonly list: readonly Entry[]
  /** Nobody knows while it is on its way. */
  readonly hasFailed?: boolean
  readonly load: () => unknown
}
export type Items<Entry> = readonly Entry[] | Choices<Entry>

/** What a screen has at hand is a list that has come. */
export const choicesIn = <Entry>(items: Items<Entry>): Choices<Entry> =>
  'load' in items ? items : { list: items, hasFailed: false, load() {} }

/** Whether there is really nothing to choose from: a list that did not come may still hold something. */
export const isEmpty = ({ list, hasFailed }: Choices<unknown>): boolean => hasFailed === false && !list.length
