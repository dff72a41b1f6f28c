/** Parses the parameters of a scanned code or a shared card, such as `uid=12&group=2`. */
export const readScene = (scene = ''): Partial<Record<string, string>> =>
  Object.fromEntries(
    scene
      .split('&')
      .map((pair) => pair.split('='))
      .filter((pair) => pair.length === 2),
  )

/** Like `readScene`, for text that is still URL-encoded; returns no parameters if it can't be decoded. */
export function readEncodedScene(scene = ''): Partial<Record<string, string>> {
  try {
    const pairs = decodeURIComponent(scene).matchAll(/(?:^|&)([^&=]+)=([^&]*)/g)
    return Object.fromEntries(Array.from(pairs, ([, key, value]) => [key, value]))
  } catch {
    return {}
  }
}

/** Id of the record that a screen shows: the first value of a scanned code's scene, whatever its key, else `id`. */
export const sharedId = ({ scene = '', id = '' }: { scene?: string; id?: string }): string =>
  /^[^&=]*=([^&]+)/.exec(scene)?.[1] ?? id
