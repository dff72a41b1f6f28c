/** Draws a document as a picture: text on white paper, and a signature. */
import { loadPicture, pictureFile } from './canvas'

/** Phones can't draw on a larger canvas. */
const MOST_PIXELS = 4096 * 4096
const MOST_LINES = 16384

/** Pixels per unit of length: two, or fewer if the canvas would get too large. */
export const densityOf = (width: number, height: number): number =>
  Math.min(2, Math.sqrt(MOST_PIXELS / (width * height)), MOST_LINES / height)

/** The space that texts leave free at both sides. */
const MARGIN = 40

const fontOf = (size: number) => `${size}px sans-serif`

/**
 * The drawing functions. For a text, `y` is the baseline, and `x` its start, end or centre, depending on `align`; a text that would
 * leave the paper is condensed.
 */
interface Pen {
  fill(colour: string, x: number, y: number, width: number, height: number): void
  write(text: string, x: number, y: number, size: number, colour: string, align?: 'left' | 'right' | 'center'): void
  sign(x: number, y: number, width: number, height: number): void
}
interface Paper {
  width: number
  height: number
  /** The path of the signature. */
  signature: string
  name: string
}

/** Returns a function that measures how wide a text of this size gets. */
export function ruler(size: number): (text: string) => number {
  const pen = document.createElement('canvas').getContext('2d')!
  pen.font = fontOf(size)
  return (text) => pen.measureText(text).width
}

/** Resolves to the path of the picture. Rejects if the signature can't be loaded or the picture can't be saved. */
export async function drawPaper({ width, height, signature, name }: Paper, draw: (pen: Pen) => void): Promise<string> {
  const signaturePicture = await loadPicture(signature)
  const canvas = document.createElement('canvas')
  const density = densityOf(width, height)
  Object.assign(canvas, { width: Math.round(width * density), height: Math.round(height * density) })
  const context = canvas.getContext('2d')!
  context.scale(density, density)
  const pen: Pen = {
    fill(colour, x, y, width, height) {
      context.fillStyle = colour
      context.fillRect(x, y, width, height)
    },
    write(text, x, y, size, colour, align = 'left') {
      Object.assign(context, { font: fontOf(size), fillStyle: colour, textAlign: align })
      const room = { left: width - x, right: x, center: 2 * Math.min(x, width - x) - MARGIN }[align] - MARGIN
      context.fillText(text, x, y, room)
    },
    sign: (x, y, width, height) => context.drawImage(signaturePicture, x, y, width, height),
  }
  pen.fill('#fff', 0, 0, width, height)
  draw(pen)
  return pictureFile(canvas, name)
}
