/** Joins a base address and a path with one slash between them; a full web address stays as it is. */
export const addressBelow = (base: string, path: string): string =>
  /^https?:/i.test(path) ? path : `${base.replace(/\/$/, '')}/${path.replace(/^\//, '')}`

/** The query of a screen's address. Values are encoded once and decoded once; text that can't be decoded stays as it is. */
export type Values = Record<string, string | number | undefined>

const decode = (text: string): string => {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

export const writeQuery = (values: Values): string =>
  Object.entries(values)
    .flatMap(([key, value]) => (value === undefined ? [] : [`${encodeURIComponent(key)}=${encodeURIComponent(value)}`]))
    .join('&')

export const readQuery = (query: string): Record<string, string> =>
  Object.fromEntries(
    query
      .split('&')
      .filter(Boolean)
      .map((pair) => {
        const at = pair.includes('=') ? pair.indexOf('=') : pair.length
        return [decode(pair.slice(0, at)), decode(pair.slice(at + 1))]
      }),
  )

/** Parses a record from JSON, which may be URL-encoded; text that can't be parsed gives an empty record. */
export function readRecord(text = ''): Record<string, unknown> {
  for (const read of [String, decodeURIComponent]) {
    try {
      return Object(JSON.parse(read(text)))
    } catch {
      continue
    }
  }
  return {}
}
