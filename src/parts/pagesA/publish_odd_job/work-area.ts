import type { Area } from '@/api'
import { areaOf, usualArea, type AreaIds } from '@/records/area'

/** Where the work probably is: where the employer is now, else where they are registered, else where most of it is. */
export const likelyArea = (tree: readonly Area[], here?: AreaIds, registered?: AreaIds): Area[] | undefined =>
  areaOf(tree, here) ?? areaOf(tree, registered) ?? usualArea(tree)
