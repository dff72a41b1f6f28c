/**
 * For a form whose record may be reloaded: returns a function that fills the form from a record. It only updates fields that still
 * hold the last record's value, so that the user's changes are kept.
 */
export function refill<Form extends object>(form: Form): (record: { [Key in keyof Form]?: Form[Key] | null }) => void {
  const last = { ...form }
  return (record) => {
    for (const key of Object.keys(last) as (keyof Form)[]) {
      const value = record[key]
      if (value != null && form[key] === last[key]) form[key] = last[key] = value
    }
  }
}
