import { contentOf } from '@/api/values'

/** The message in place of a change or a consent that was based on an outdated record. */
export const OUTDATED = '信息刚刚有更新，请核对后再操作'

/**
 * For a form whose record may be reloaded: returns a function that fills the form from a record, except for the fields that the user
 * has changed. It returns whether the record now has other values than the user has seen, because somebody else has edited it. If the
 * whole form is sent, the latest record has to be filled in first: old values would undo that edit.
 */
export function refill<Form extends object>(form: Form): (record: { [Key in keyof Form]?: Form[Key] | null }) => boolean {
  const keys = Object.keys(form) as (keyof Form)[]
  /** The content of the last record's values, because a form may replace a list by an equal one, or change it in place. */
  const last = new Map(keys.map((key) => [key, contentOf(form[key])]))
  return (record) => {
    let hasNews = false
    for (const key of keys) {
      const value = record[key]
      const [stored, shown, before] = [contentOf(value), contentOf(form[key]), last.get(key)]
      if (value == null || stored === before) continue
      hasNews ||= stored !== shown
      if (shown === before) form[key] = value
      last.set(key, stored)
    }
    return hasNews
  }
}
