/** How a picker reads a tree of any records; a plain text is an entry, too, and its own id. */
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

/** How many levels a list has, itself included. */
export const depthOf = (items: readonly Entry[], keys: Keys): number =>
  1 + Math.max(0, ...items.map((item) => childrenOf(item, keys)).map((list) => (list.length ? depthOf(list, keys) : 0)))

/** The indexes that lead from the top down to the first entry with this id; nothing when no entry has it. */
export function pathOf(items: readonly Entry[], id: unknown, keys: Keys, levels: number): number[] | undefined {
  for (const [index, item] of items.entries()) {
    if (text(field(item, keys.id)) === text(id)) return [index]
    const below = levels > 1 ? pathOf(childrenOf(item, keys), id, keys, levels - 1) : undefined
    if (below) return [index, ...below]
  }
}

/** The entries on the way that indexes lead from the top down. */
export function entriesAt<Item extends Entry>(items: readonly Item[], path: readonly number[], keys: Keys): Item[] {
  const [index, ...below] = path
  const entry = index === undefined ? undefined : items[index]
  return entry ? [entry, ...entriesAt(childrenOf(entry, keys) as Item[], below, keys)] : []
}

/** An entry's id as a form takes it: a number where it holds one, else text. */
export const idLike = (held: Id, id: unknown): Id => (typeof held === 'number' ? whole(text(id)) : text(id))
