/** Writes plain text as a PDF. It relies on a font of the reader's device, because a Chinese one is larger than the app. */
export interface Line {
  text: string
  /**
   * In points; 11 if it is left out.
   */
  size?: number
  /**
   * When the text wraps, each row is centred by itself.
   */
  centred?: true
}
interface Look {
  /** Text across each page, for drafts. */
  watermark?: string
  /** Red stamp below the text. */
  seal?: string
}

/**
 * An A4 page in points, the margin on its sides, and the default size of letters.
 */
const [WIDTH, HEIGHT, MARGIN, LETTER] = [595, 842, 64, 11]
/**
 * Counts ASCII as half a letter wide and the rest as a full one. This mirrors `/W [1 95 500]` and
 * `/DW 1000` in the font object below; if they differed, wrapping and centring would be off.
 */
const isNarrow = (letter: string) => letter.charCodeAt(0) < 128
const widthOf = (text: string, size: number) =>
  Array.from(text).reduce((width, letter) => width + (isNarrow(letter) ? size / 2 : size), 0)

/**
 * Breaks between any two characters, not between words. A row holds up to 467 points, which is 42
 * Chinese letters at size 11. An empty text gives one empty row, so it still takes up space.
 */
function wrap({ text, size = LETTER, centred }: Line): Line[] {
  const rows = ['']
  for (const letter of text) {
    if (widthOf(rows.at(-1) + letter, size) > WIDTH - 2 * MARGIN) rows.push('')
    rows[rows.length - 1] += letter
  }
  return rows.map((row) => ({ text: row, size, centred }))
}

/**
 * Writes each UTF-16 unit as four digits, as the font's encoding `UniGB-UTF16-H` expects: `A`
 * becomes `0041`. It also keeps the whole file in ASCII, which the offsets in `pdf` depend on.
 */
const hex = (text: string) =>
  Array.from({ length: text.length }, (_, i) => text.charCodeAt(i).toString(16).padStart(4, '0')).join('')
const write = (text: string, size: number, matrix: string) => `BT /F ${size} Tf ${matrix} Tm <${hex(text)}> Tj ET`

function pagesOf(lines: Line[], { watermark, seal }: Look): string[] {
  const pages: string[][] = []
  // The height of the current baseline, measured from the bottom of the page. Starting at 0 makes
  // the first call of `room` open the first page.
  let y = 0
  // Moves `y` down by the height and returns the page to write on, a new one if the bottom margin
  // would be crossed. Rows of size 11 take 19.8 each, so 36 of them fit on a page.
  const room = (height: number) => {
    if (y - height < MARGIN) {
      // The watermark is painted first, in light grey, so that the text lies on top of it; `0 g`
      // then returns to black.
      pages.push(watermark ? ['0.88 g', write(watermark, 48, '0.8 0.6 -0.6 0.8 130 260'), '0 g'] : [])
      y = HEIGHT - MARGIN
    }
    y -= height
    return pages.at(-1)!
  }
  for (const { text, size = LETTER, centred } of lines.flatMap(wrap)) {
    const x = centred ? (WIDTH - widthOf(text, size)) / 2 : MARGIN
    // `room` is evaluated before the arguments of `push`, so `y` is already the new baseline here.
    // Calling it later would print the row at the old height.
    room(size * 1.8).push(write(text, size, `1 0 0 1 ${x.toFixed(1)} ${y.toFixed(1)}`))
  }
  if (seal) {
    const page = room(48)
    // The frame is 32 high out of the 48 reserved, which keeps it clear of the row above. The red
    // fill colour stays set and also colours the text written next.
    page.push(`0.8 0.1 0.1 rg 0.8 0.1 0.1 RG 2 w ${MARGIN} ${y} ${widthOf(seal, 14) + 20} 32 re S`)
    page.push(write(seal, 14, `1 0 0 1 ${MARGIN + 10} ${y + 11}`))
  }
  return pages.map((page) => page.join('\n'))
}

export function pdf(lines: Line[], look: Look = {}): string {
  const pages = pagesOf(lines, look)
  // The number of the first page object. Five objects come before it, and each page takes two
  // numbers, so the second page is 8 and its content 9. Another object in front of the pages would
  // have to raise this.
  const FIRST = 6
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    `<< /Type /Pages /Count ${pages.length} /Kids [${pages.map((_, i) => `${FIRST + 2 * i} 0 R`).join(' ')}] >>`,
    '<< /Type /Font /Subtype /Type0 /BaseFont /STSong-Light /Encoding /UniGB-UTF16-H /DescendantFonts [4 0 R] >>',
    `<< /Type /Font /Subtype /CIDFontType0 /BaseFont /STSong-Light /DW 1000 /W [1 95 500] /FontDescriptor 5 0 R
      /CIDSystemInfo << /Registry (Adobe) /Ordering (GB1) /Supplement 4 >> >>`,
    `<< /Type /FontDescriptor /FontName /STSong-Light /Flags 6 /FontBBox [-25 -254 1000 880] /ItalicAngle 0
      /Ascent 880 /Descent -120 /CapHeight 880 /StemV 93 >>`,
    ...pages.flatMap((page, i) => [
      `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 ${WIDTH} ${HEIGHT}] /Resources << /Font << /F 3 0 R >> >>
        /Contents ${FIRST + 2 * i + 1} 0 R >>`,
      `<< /Length ${page.length} >>\nstream\n${page}\nendstream`,
    ]),
  ]
  let file = '%PDF-1.5\n'
  // Takes each object's offset before appending it. Lengths in characters equal lengths in bytes
  // because the file is ASCII. An entry of the table must be exactly 20 bytes, hence the space
  // before the line break.
  const starts = objects.map((object, i) => {
    const start = file.length
    file += `${i + 1} 0 obj\n${object}\nendobj\n`
    return `${String(start).padStart(10, '0')} 00000 n \n`
  })
  // Counts the free entry 0, with which the table has to begin.
  const size = objects.length + 1
  return `${file}xref\n0 ${size}\n0000000000 65535 f \n${starts.join('')}trailer\n<< /Size ${size} /Root 1 0 R >>\nstartxref\n${file.length}\n%%EOF\n`
}
