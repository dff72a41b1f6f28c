import { contentOf } from '@/api/values'

/** The message in place of a change or a consent that was based on an outdated record. */
export const OUTDATED = '信息刚刚有更新，请核对后再操作'

let count = 0
/** How many fields `refill` has changed so far. What the user types doesn't count. */
export const refilledFields = () => count

/**
 * For a form whose record may be reloaded: returns a function that fills the form from a record. It only updates fields that still
 * hold the last record's value, so that the user's changes are kept.
 */
export function refill<Form extends object>(form: Form): (record: { [Key in keyof Form]?: Form[Key] | null }) => void {
  const keys = Object.keys(form) as (keyof Form)[]
  /** The content of the last record's values, because a form may replace a list by an equal one, or change it in place. */
  const last = new Map(keys.map((key) => [key, contentOf(form[key])]))
  return (record) => {
    for (const key of keys) {
      const value = record[key]
      const [stored, before] = [contentOf(value), last.get(key)]
      if (value == null || stored === before) continue
      if (contentOf(form[key]) === before) {
        form[key] = value
        count++
      }
      last.set(key, stored)
    }
  }
}
