/** Addresses of screens as text. Every value is written once and read once; what cannot be decoded stays as it is. */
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
