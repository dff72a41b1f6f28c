/** Tags that a person types: each ends with a comma or a blank. */
const LONGEST = 8

interface Typed {
  /** What stays in the field. */
  rest: string
  tags: string[]
  refusal?: string
}

/** What a change of the field means. The last word may go on, unless it is the end; several at once were pasted or dictated. */
export function readTags(text: string, isLast: boolean): Typed {
  const words = text.split(/[\s,，、]+/)
  const begun = isLast ? '' : words.pop()!
  const tags = words.filter(Boolean)
  if (!tags.length) return { rest: text, tags }
  const long = tags.find(({ length }) => length > LONGEST)
  if (!long) return { rest: begun, tags }
  const fitting = [...tags, begun].filter(({ length }) => length && length <= LONGEST)
  return { rest: long.slice(0, LONGEST), tags: fitting, refusal: '标签最长8个字符' }
}
