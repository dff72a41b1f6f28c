/** Reads the tags that a person types, separated by commas or blanks. */
const MAX_LENGTH = 8

interface Typed {
  /** The text that stays in the input field. */
  rest: string
  tags: string[]
  refusal?: string
}

/** Splits the text of the input field into tags. Unless `isLast`, the last word stays in the field, as it may be unfinished. */
export function readTags(text: string, isLast: boolean): Typed {
  const words = text.split(/[\s,，、]+/)
  const unfinished = isLast ? '' : words.pop()!
  const tags = words.filter(Boolean)
  if (!tags.length) return { rest: text, tags }
  const long = tags.find(({ length }) => length > MAX_LENGTH)
  if (!long) return { rest: unfinished, tags }
  const fitting = [...tags, unfinished].filter(({ length }) => length && length <= MAX_LENGTH)
  return { rest: long.slice(0, MAX_LENGTH), tags: fitting, refusal: '标签最长8个字符' }
}
