/** The descriptions in the catalogue, read from the comments in the source files. */
const files = import.meta.glob<string>(['../src/components/kit/*.vue', '../src/static/css/*.css', './groups/*.vue'], {
  query: '?raw',
  import: 'default',
  eager: true,
})
const textsIn = (folder: string) => Object.entries(files).filter(([path]) => path.includes(folder))
const kit = textsIn('/kit/')

const nameOf = (path: string) => path.replace(/^.*\/|\.vue$/g, '')
const plain = (comment = '') => comment.replace(/\s*\n\s*\*?\s*/g, ' ').trim()

export const components = kit.map(([path]) => nameOf(path))

/** Descriptions by component name, or by class name with its dot. */
export const lines = new Map<string, string>()
for (const [path, text] of kit)
  lines.set(nameOf(path), plain(/(?:<script setup[^>]*>\s*\/\*\*|<!--)([^]*?)(?:\*\/|-->)/.exec(text)?.[1]))

/** Every CSS selector, with the comment right above its rule. */
const rules = textsIn('/css/').flatMap(([, text]) =>
  [...text.matchAll(/(?:\/\*((?:(?!\*\/)[^])*)\*\/\n(?=\S))?([^{}/;]+)\{/g)].flatMap(([, comment, selectors = '']) =>
    selectors.split(',').map((selector, _, { length }) => ({ selector: selector.trim(), comment, isAlone: length === 1 })),
  ),
)
for (const { selector, comment, isAlone } of rules) {
  const own = /^(?:\.[\w-]+)*(\.[\w-]+)$/.exec(selector)?.[1]
  if (own && comment && (isAlone || !lines.has(own))) lines.set(own, plain(comment))
}

const names = [...new Set(rules.flatMap(({ selector }) => selector.match(/\.(?!van-)[a-z][\w-]*/g) ?? []))]
const isIcon = (name: string) => name.startsWith('.i-')
/** Icon classes, which the page renders without a file of their own. */
export const icons = names.filter(isIcon).map((name) => name.slice(1))
export const classes = names.filter((name) => !isIcon(name))

export interface Piece {
  /** The components or classes that the example shows. */
  names: string[]
  markup: string
}

/** The groups, in the order of the page. */
export const groups = [
  'colours-and-text',
  'buttons',
  'tags-and-marks',
  'cards',
  'rows',
  'lists',
  'records',
  'money-and-figures',
  'forms',
  'time',
  'overlays',
  'loading-and-empty-states',
  'public-pages',
].map((name) => ({ name, pieces: piecesIn(files[`./groups/${name}.vue`] ?? '') }))

function piecesIn(text: string): Piece[] {
  return [...text.matchAll(/^( *)<piece name="([^"]+)">\s*([^]*?)\s*<\/piece>/gm)].map(
    ([, indent = '', names = '', markup = '']) => ({
      names: names.split(' '),
      markup: markup.replaceAll(`\n${indent}  `, '\n'),
    }),
  )
}
export const pieces = groups.flatMap((group) => group.pieces)
