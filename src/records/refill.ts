/**
 * For a form whose record may be reloaded: returns a function that fills the form from a record. It only updates fields that still
 * hold the last record's value, so that the user's changes are kept. If the whole form is sent, the latest record has to be filled in
 * first: old values would undo the changes of a colleague.
 */
export function refill<Form extends object>(form: Form): (record: { [Key in keyof Form]?: Form[Key] | null }) => void {
  const keys = Object.keys(form) as (keyof Form)[]
  /** The last record's values as JSON, because a form may replace a list by an equal one, or change it in place. */
  const last = new Map(keys.map((key) => [key, JSON.stringify(form[key])]))
  return (record) => {
    for (const key of keys) {
      const value = record[key]
      if (value == null || JSON.stringify(form[key]) !== last.get(key)) continue
      form[key] = value
      last.set(key, JSON.stringify(value))
    }
  }
}
