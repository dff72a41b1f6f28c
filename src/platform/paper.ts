/** A document as a picture: lines of text on white paper, and a signature. */
import { loadPicture, pictureFile } from './canvas'

/** Phones draw nothing on a larger canvas. */
const MOST_PIXELS = 4096 * 4096
const MOST_LINES = 16384

/** How many dots there are to a unit: two, while the phone can draw them. */
export const densityOf = (width: number, height: number): number =>
  Math.min(2, Math.sqrt(MOST_PIXELS / (width * height)), MOST_LINES / height)

/** Nothing is written nearer to the sides. */
const MARGIN = 40

const fontOf = (size: number) => `${size}px sans-serif`

/** What is drawn with; a text stands on `y`, and begins, ends or has its middle at `x`. It gets narrower where it would leave the paper. */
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

/** How wide texts of a size get. */
export function ruler(size: number): (text: string) => number {
  const pen = document.createElement('canvas').getContext('2d')!
  pen.font = fontOf(size)
  return (text) => pen.measureText(text).width
}

/** Resolves to the path of the picture. Rejects when the signature cannot be read or the picture not be drawn. */
export async function drawPaper({ width, height, signature, name }: Paper, draw: (pen: Pen) => void): Promise<string> {
  const hand = await loadPicture(signature)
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
    sign: (x, y, width, height) => context.drawImage(hand, x, y, width, height),
  }
  pen.fill('#fff', 0, 0, width, height)
  draw(pen)
  return pictureFile(canvas, name)
}
