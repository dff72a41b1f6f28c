/** The platform's own pictures in the storage: files of `stand-in/art/`, and pictures that are drawn on request. */
// Imported first, because its route for uploaded files has to come before the general one below.
import { pathOf } from './files.ts'
import { existsSync, readFileSync } from 'node:fs'
import type { Context } from 'hono'
import type { Route } from '../../src/routes/index.ts'
import { app } from '../service.ts'

/**
 * `rest` adds attributes to the root element. The width and height are given besides the `viewBox`
 * so that the picture has a size of its own when used as an image.
 */
const svg = (width: number, height: number, content: string, rest = '') =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}" ${rest}>${content}</svg>`
const art = (name: string) => {
  const path = `stand-in/art/${name}.svg`
  return existsSync(path) ? readFileSync(path, 'utf8') : undefined
}
/**
 * `y` is the baseline, not the top of the letters. The content goes into the markup as it is, so
 * it must not contain `<` or `&`; the general route removes both from the names it passes on.
 */
const line = (x: number, y: number, size: number, content: string, rest = '') =>
  `<text x="${x}" y="${y}" font-size="${size}" font-family="sans-serif" ${rest}>${content}</text>`

/**
 * Clients may keep a picture for a day, so a changed drawing can take that long to appear. The
 * last header lets pages of other origins read the picture's data too, for instance from a canvas.
 */
const sendPicture = (c: Context, picture: string) =>
  c.body(picture, 200, {
    'Content-Type': 'image/svg+xml',
    'Cache-Control': 'max-age=86400',
    'Access-Control-Allow-Origin': '*',
  })

/** A background, which can be stretched to any size. */
const backdrop = (height: number) =>
  svg(
    750,
    height,
    `<linearGradient id="g" x2="0" y2="1"><stop stop-color="#a9ccff"/><stop offset="1" stop-color="#f2f3f7"/></linearGradient><rect width="750" height="${height}" fill="url(#g)"/>`,
    'preserveAspectRatio="none"',
  )
/**
 * The group sets an outline and no fill, which suits the rings. The text would inherit both, so it
 * has to switch the stroke off and set its own fill.
 */
const stamp = (colour: string, text: string) =>
  svg(
    160,
    160,
    `<g transform="rotate(-16 80 80)" fill="none" stroke="${colour}" opacity=".75"><circle cx="80" cy="80" r="70" stroke-width="5"/><circle cx="80" cy="80" r="60" stroke-width="2"/>${line(80, 91, 32, text, `text-anchor="middle" stroke="none" font-weight="600" fill="${colour}"`)}</g>`,
  )
/**
 * `sign` is path markup on the same 96 by 96 square; the group around it supplies the white
 * outline.
 */
const bell = (colour: string, sign: string) =>
  svg(
    96,
    96,
    `<rect width="96" height="96" rx="28" fill="${colour}"/><g fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round" stroke-linejoin="round">${sign}</g>`,
  )

/** Pictures whose names are fixed in the app. */
const named: Record<string, () => string | undefined> = {
  // The entries are functions, so a picture is read or drawn only when it is requested. The
  // general route looks up a key by the last part of the address, without the extension, so the
  // folder before it doesn't matter unless it is one of `drawn`.
  avatar: () => art('people/unknown'),
  icon_nothing: () => art('states/nothing-here'),
  homebg: () => backdrop(440),
  bg_profile: () => backdrop(440),
  // Without `preserveAspectRatio="none"`, unlike `backdrop`, because stretching would turn the
  // circles into ellipses.
  bg1: () =>
    svg(
      750,
      560,
      '<linearGradient id="g" x2="0" y2="1"><stop stop-color="#5b9bf8"/><stop offset="1" stop-color="#1d68e0"/></linearGradient><rect width="750" height="560" fill="url(#g)"/><circle cx="650" cy="90" r="220" fill="#fff" opacity=".1"/><circle cx="60" cy="420" r="200" fill="#fff" opacity=".06"/>',
    ),
  z_bg1: () =>
    svg(
      750,
      300,
      `<linearGradient id="g" x2="1" y2="1"><stop stop-color="#3f3f3f"/><stop offset="1" stop-color="#57493a"/></linearGradient><rect width="750" height="300" fill="url(#g)"/><g fill="none" stroke="#e8c48a" stroke-width="2" opacity=".35"><circle cx="660" cy="70" r="90"/><circle cx="660" cy="70" r="130"/><circle cx="660" cy="70" r="170"/></g>${line(44, 104, 44, '招聘套餐', 'fill="#f3dcb4" font-weight="700"')}${line(44, 152, 24, '发布、查看、邀请，一次买齐', 'fill="#e8d6ba"')}`,
    ),
  // This one is a plain vertical gradient, so it may be stretched to any shape.
  z_bg2: () =>
    svg(
      750,
      100,
      '<linearGradient id="g" x2="0" y2="1"><stop stop-color="#fbf0dc"/><stop offset="1" stop-color="#fff"/></linearGradient><rect width="750" height="100" fill="url(#g)"/>',
      'preserveAspectRatio="none"',
    ),
  posters: () =>
    svg(
      750,
      1334,
      '<linearGradient id="g" x2="1" y2="1"><stop stop-color="#2a79f2"/><stop offset="1" stop-color="#6fb1ff"/></linearGradient><rect width="750" height="1334" fill="url(#g)"/><circle cx="640" cy="120" r="230" fill="#fff" opacity=".1"/><circle cx="70" cy="1230" r="260" fill="#fff" opacity=".08"/>',
    ),
  status_img0: () => stamp('#2a79f2', '待面试'),
  status_img8: () => stamp('#2a79f2', '已处理'),
  icon41: () => bell('#2a79f2', '<path d="M32 60V46a16 16 0 0132 0v14l5 6H27zM43 73h10"/>'),
  icon42: () => bell('#18a37a', '<path d="M30 32h36v28H46L36 70V60h-6zM40 46h16"/>'),
  icon43: () => bell('#f08c2e', '<path d="M28 42v14h9l21 12V30L37 42zM66 42v14"/>'),
}

/** A banner. Its texts are part of the address. */
const banner = (picture = '', title = '', text = '') =>
  art(`banners/${picture}`)?.replace(
    /<\/svg>\s*$/,
    `${line(40, 98, 42, title, 'fill="#fff" font-weight="700"')}${line(40, 146, 26, text, 'fill="#fff"')}</svg>`,
  )
/**
 * The name is the part of the address after the folder and becomes the heading, centred on 300,
 * the middle of the sheet.
 */
const letter = (name: string) =>
  svg(
    600,
    840,
    `<rect width="600" height="840" fill="#fff"/><g fill="#333">${line(300, 110, 40, name, 'text-anchor="middle"')}${line(70, 220, 24, '兹授权 ________ 代表本公司办理平台企业认证')}${line(70, 270, 24, '及招聘相关事宜。')}${line(330, 680, 24, '公司（盖章）：')}${line(330, 730, 24, '法定代表人：')}</g>`,
  )
/**
 * `sealed` prints these rows 44 apart, at 240, 284 and 328. A fourth would still fit at 372, but a
 * fifth at 416 would run into the line for the issuer at 410.
 */
const permit = ['编号：320801200036', '经营范围：职业介绍、人力资源供求信息、劳务派遣', '有效期限：2024年3月1日至2029年2月28日']
const policy = ['保障范围：意外身故、伤残和意外医疗', '被保险人和保障期限：以投保记录为准', '出险后请在 48 小时内报案']
/** A document with a seal. */
const sealed = (lines: readonly string[]) => (title: string) =>
  svg(
    720,
    500,
    `<rect width="720" height="500" fill="#fdf9ee"/><rect x="18" y="18" width="684" height="464" fill="none" stroke="#b8860b" stroke-width="6"/><rect x="30" y="30" width="660" height="440" fill="none" stroke="#d9b95c" stroke-width="2"/><circle cx="360" cy="92" r="30" fill="#c8321e"/><g fill="#333">${line(360, 178, 38, title, 'text-anchor="middle" font-weight="700"')}${lines.map((text, i) => line(90, 240 + 44 * i, 22, text)).join('')}${line(400, 410, 22, '签发单位（盖章）')}</g><circle cx="560" cy="390" r="54" fill="none" stroke="#c8321e" stroke-width="4" opacity=".7"/>`,
  )
/** A bank's receipt for a transfer. */
const transferReceipt = (amount: string) =>
  svg(
    600,
    380,
    `<rect width="600" height="380" fill="#fff"/><rect width="600" height="64" fill="#c8321e"/><g fill="#333">${line(300, 44, 28, '网上银行电子回单', 'text-anchor="middle" fill="#fff"')}${line(40, 130, 24, '收款人：淮安智聘人力资源有限公司')}${line(40, 190, 24, '用途：平台服务费')}${line(40, 270, 40, `¥${amount}.00`, 'font-weight="700"')}${line(40, 330, 22, '交易成功', 'fill="#0f7a4d"')}</g>`,
  )
/** Functions that draw pictures, by their folder in the storage. */
const drawn: Partial<Record<string, (...names: string[]) => string | undefined>> = {
  banners: banner,
  letter,
  licences: sealed(permit),
  policies: sealed(policy),
  slips: transferReceipt,
}

/** The full address of a stored picture. */
export const pictureAt = (origin: string, path = '') => path && `${origin}/storage/${pathOf(path)}`

/** The address of a QR code that opens a page of the app. */
export const codeAt = (origin: string, address: string) =>
  `${origin}/storage/code.svg?text=${encodeURIComponent(`${origin}/#/${address}`)}`
/** The address of a QR code that opens the screen of a record. */
export const codeFor = (origin: string, route: Route, id: number, key = 'id') => codeAt(origin, `${route}?scene=${key}%3D${id}`)
// This has to be registered before the general route below, which also matches the address and
// would look for a picture called `code`. Hono tries handlers in the order of their registration.
app.get('/storage/code.svg', async (c) => {
  // The library is loaded with the first code that is requested; later imports get the same module
  // from the cache.
  const { encodeQR } = await import('qr')
  const rows = encodeQR(c.req.query('text') ?? '', 'raw')
  // The raw form is a matrix of booleans. Each dark cell adds a unit square to one path, so a dark
  // cell in column 3 of row 2 becomes `M3 2h1v1h-1z`.
  const dots = rows.flatMap((row, y) => row.flatMap((isDark, x) => (isDark ? `M${x} ${y}h1v1h-1z` : []))).join('')
  // A cell is 20 units wide, the same factor as in the path's `scale`, so 25 rows give a side of
  // 500. The two numbers have to change together.
  const side = rows.length * 20
  const code = `<rect width="${side}" height="${side}" fill="#fff"/><path transform="scale(20)" d="${dots}" shape-rendering="crispEdges"/>`
  return sendPicture(c, svg(side, side, code))
})

/** The default profile picture. */
app.get('/assets/img/avatar.png', (c) => sendPicture(c, art('people/unknown')!))

// Looks for a picture in three places: a drawing function for the first folder, a fixed name for
// the last part, and then a file of `art` for the whole path. For example,
// `/storage/banners/a/B/C.svg` calls `banner` with `a`, `B` and `C`, which are the picture, the
// title and the text.
app.get('/storage/*', (c) => {
  // The `g` flag lets one expression remove both the prefix and the extension. Afterwards `<` and
  // `&` are dropped from each part, because they would break the markup that the names are put
  // into, and dots, so that `..` can't lead out of the art folder.
  const parts = decodeURIComponent(c.req.path)
    .replace(/^\/storage\/|\.\w+$/g, '')
    .split('/')
    .map((part) => part.replace(/[<&.]/g, ''))
  const [folder = '', ...names] = parts
  // A folder with a drawing function doesn't fall back to the other two places: a banner whose art
  // is missing gives a 404. The last part exists even for an empty path, because `split` returns
  // at least one element.
  const picture = drawn[folder] ? drawn[folder](...names) : (named[parts.at(-1)!]?.() ?? art(parts.join('/')))
  if (!picture) return c.notFound()
  return sendPicture(c, picture)
})
