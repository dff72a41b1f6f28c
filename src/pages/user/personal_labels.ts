/** Tags that a person types: each ends with a comma or a blank. */
const LONGEST = 8

interface Typed {
  /** What stays in the field. */
  rest: string
  tag?: string
  refusal?: string
}

/** What a change of the field means. At the end, what has been typed counts as it is. */
export function readTag(text: string, isLast = false): Typed {
  const begun = text.replace(/^[\s,，]+/, '')
  const tag = begun.replace(/[\s,，]+$/, '')
  if (!begun || (begun === tag && !isLast)) return { rest: text }
  return tag.length > LONGEST ? { rest: tag.slice(0, LONGEST), refusal: '标签最长8个字符' } : { rest: '', tag }
}
