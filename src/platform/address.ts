/** The full address of a path below another one, whichever of them has the slash; an address on the web stays as it is. */
export const addressBelow = (base: string, path: string): string =>
  /^https?:/i.test(path) ? path : `${base.replace(/\/$/, '')}/${path.replace(/^\//, '')}`

/** What the address of a screen says. Every value is written once and read once; what cannot be decoded stays as it is. */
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

/** The record that a value holds as JSON, perhaps encoded once more; of what cannot be read nothing is known. */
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
