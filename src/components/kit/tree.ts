/** How a picker reads a tree of any records. */
import { text } from '@/api/values'

export type Entry = object
export interface Keys {
  id: string
  name: string
  children: string
}

export const field = (entry: Entry | undefined, key: string): unknown => (entry as Record<string, unknown> | undefined)?.[key]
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
