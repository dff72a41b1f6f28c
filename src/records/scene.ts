/** What a scanned code or a shared card says about where the person comes from: `uid=12&group=2`. */
export const readScene = (scene = ''): Partial<Record<string, string>> =>
  Object.fromEntries(
    scene
      .split('&')
      .map((pair) => pair.split('='))
      .filter((pair) => pair.length === 2),
  )

/** The same where it is still encoded once; what can't be read says nothing. */
export function readCode(scene = ''): Partial<Record<string, string>> {
  try {
    const pairs = decodeURIComponent(scene).matchAll(/(?:^|&)([^&=]+)=([^&]*)/g)
    return Object.fromEntries(Array.from(pairs, ([, key, value]) => [key, value]))
  } catch {
    return {}
  }
}

/** The record that a screen was opened for. A scanned code names it in its scene, whatever the key there. */
export const sharedId = ({ scene = '', id = '' }: { scene?: string; id?: string }): string =>
  /^[^&=]*=([^&]+)/.exec(scene)?.[1] ?? id
