/**
 * For a form whose record may be loaded again: only a field that still says what the last record said takes what the next one
 * says. What the person has typed or chosen since stays.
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
