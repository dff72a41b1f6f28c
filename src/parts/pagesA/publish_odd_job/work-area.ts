import type { Area } from '@/api'
import { areaOf, defaultArea, type AreaIds } from '@/records/area'

/** Guesses the place of work: the employer's position, else their registered address, else the default area. */
export const likelyArea = (tree: readonly Area[], here?: AreaIds, registered?: AreaIds): Area[] | undefined =>
  areaOf(tree, here) ?? areaOf(tree, registered) ?? defaultArea(tree)
