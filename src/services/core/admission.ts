/** Checks what an action requires, such as a verified name, before the user may go on. */
import { contentOf } from '@/api/values'
import { toast, type Question } from '@/platform/dialogs'
import { createScreenCheck } from '@/platform/screens'
import { OUTDATED } from '@/records/refill'
import { showModalSafe } from './dialogs'

/** A requirement that the user doesn't meet yet: a question, and what runs after a yes (`lead`) or a no (`leave`). */
export interface Requirement extends Question {
  lead?: () => unknown
  leave?: () => unknown
}
/** Resolves to undefined if the requirement is met. If the check itself fails, to the error text; '' if that has been shown. */
export type Check = () => Promise<Requirement | string | undefined>

/**
 * Returns a check for a payment, a signature or another consent: the terms must still be those that the user sees now, although the
 * other party or a colleague may change them. `reload` loads them again, and resolves to whether that has succeeded.
 */
export function unchanged(terms: () => unknown, reload: () => Promise<boolean>) {
  const seen = contentOf(terms())
  return async (): Promise<string | undefined> => {
    if (!(await reload())) return ''
    return contentOf(terms()) === seen ? undefined : OUTDATED
  }
}

/**
 * Runs the checks one after the other, and resolves to whether all requirements are met. At the first that isn't, a dialog leads
 * the user to where it can be met. If the user has left the screen meanwhile, the result is false, without a dialog.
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
