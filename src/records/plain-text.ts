const BLANK = /&nbsp;|&#160;|&amp;nbsp;/gi
const entities = { '&amp;': '&', '&lt;': '<', '&gt;': '>', '&quot;': '"' }

/** Converts HTML to one line of plain text, cut off after `limit` characters. The result is not safe to use as HTML. */
export function toPlainText(html: unknown, limit = 0): string {
  let text = String(html ?? '')
    .replace(/<[^>]+>/g, ' ')
    .replace(BLANK, ' ')
  for (const [entity, letter] of Object.entries(entities)) text = text.split(entity).join(letter)
  text = text.replace(/\s+/g, ' ').trim()
  return limit && text.length > limit ? `${text.slice(0, limit)}...` : text
}
