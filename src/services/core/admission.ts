/** What has to be so before a person goes on. */
import { toast, type Question } from '@/platform/dialogs'
import { createScreenCheck } from '@/platform/screens'
import { showModalSafe } from './dialogs'

/** What somebody lacks: what they are asked, where a yes leads, and what a no does. */
export interface Lack extends Question {
  lead?: () => unknown
  leave?: () => unknown
}
/** Resolves to nothing when all is well, and to a text when nobody can tell; an empty one when the person knows by then. */
export type Check = () => Promise<Lack | string | undefined>

/**
 * Makes one check after the other. Whoever lacks something is asked, and led to where they get it. Whoever has left the screen
 * meanwhile is asked nothing, and does not go on.
 */
export async function mayGoOn(...checks: Check[]): Promise<boolean> {
  const isHere = createScreenCheck()
  for (const check of checks) {
    const found = await check()
    if (!isHere()) return false
    if (found === undefined) continue
    if (typeof found !== 'string') {
      const { lead, leave, ...question } = found
      const isSure = await showModalSafe(question)
      if (isHere()) (isSure ? lead : leave)?.()
    } else if (found) toast(found, { ms: 2500 })
    return false
  }
  return true
}
