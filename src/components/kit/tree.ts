/** Reads trees of any records for the pickers. An entry may also be a string, which is its own id. */
import type { Id } from '@/api'
import { text, whole } from '@/api/values'

type Entry = object | string
export interface Keys {
  id: string
  name: string
  children: string
}

export const field = (entry: Entry | undefined, key: string): unknown =>
  typeof entry === 'string' ? entry : (entry as Record<string, unknown> | undefined)?.[key]
export const childrenOf = (entry: Entry | undefined, { children }: Keys): Entry[] => {
  const list = field(entry, children)
  return Array.isArray(list) ? list : []
}

/** The number of levels of a tree; a plain list has one. */
export const depthOf = (items: readonly Entry[], keys: Keys): number =>
  1 + Math.max(0, ...items.map((item) => childrenOf(item, keys)).map((list) => (list.length ? depthOf(list, keys) : 0)))

/** The index on each level that leads to the first entry with this id; undefined if there is none within `levels`. */
export function pathOf(items: readonly Entry[], id: unknown, keys: Keys, levels: number): number[] | undefined {
  for (const [index, item] of items.entries()) {
    if (text(field(item, keys.id)) === text(id)) return [index]
    const below = levels > 1 ? pathOf(childrenOf(item, keys), id, keys, levels - 1) : undefined
    if (below) return [index, ...below]
  }
}

/** The entries that a path of indexes leads through, from the top level down. */
export function entriesAt<Item extends Entry>(items: readonly Item[], path: readonly number[], keys: Keys): Item[] {
  const [index, ...below] = path
  const entry = index === undefined ? undefined : items[index]
  return entry ? [entry, ...entriesAt(childrenOf(entry, keys) as Item[], below, keys)] : []
}

/** An entry's id in the type of the form's current value: a number or a string. */
export const idLike = (current: Id, id: unknown): Id => (typeof current === 'number' ? whole(text(id)) : text(id))
