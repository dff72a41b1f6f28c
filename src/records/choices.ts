/** Options that come from the service. The kit's fields take them as `items` and can reload them. */
export interface Choices<Entry> {
  /** Empty until loaded. */
  readonly list: readonly Entry[]
  /** Undefined while loading. */
  readonly hasFailed?: boolean
  readonly load: () => unknown
}
export type Items<Entry> = readonly Entry[] | Choices<Entry>

/** Wraps a plain list as options that have already loaded. */
export const asChoices = <Entry>(items: Items<Entry>): Choices<Entry> =>
  'load' in items ? items : { list: items, hasFailed: false, load() {} }

/** Whether the list has loaded and is empty. After a failed request this is false: there may be options. */
export const isEmpty = ({ list, hasFailed }: Choices<unknown>): boolean => hasFailed === false && !list.length
