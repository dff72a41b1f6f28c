import type { Area } from '@/api'

/** Where most of the platform's jobs are, from the province down; nothing when the tree lacks any of it. */
export function usualArea(tree: readonly Area[]): Area[] | undefined {
  const path: Area[] = []
  let among = tree
  for (const wanted of ['江苏', '淮安', '淮安区']) {
    const found = among.find(({ name }) => name === wanted) ?? among.find(({ name }) => name.includes(wanted))
    if (!found) return
    path.push(found)
    among = found.childlist ?? []
  }
  return path
}
