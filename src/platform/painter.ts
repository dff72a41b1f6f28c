/** Paints a picture to save or share, such as a poster, from layers: later ones cover earlier ones. */
import { loadPicture, pictureFile } from './canvas'

interface Place {
  x: number
  y: number
  width: number
  height: number
  /** The corner radius. */
  round?: number
}
/** The picture fills its place, and is cropped to it. */
interface PictureLayer extends Place {
  picture: string
}
interface BlockLayer extends Place {
  color: string
}
/** One line of text, vertically centred; a text that is too long is cut. */
interface TextLayer extends Place {
  text: string
  color: string
  size: number
  bold?: boolean
  align?: 'left' | 'center'
}
export type Layer = PictureLayer | TextLayer | BlockLayer

export interface Painting {
  width: number
  height: number
  round?: number
  layers: readonly Layer[]
  /** The file's name; its ending decides between PNG and JPEG. */
  name: string
}

/** Pixels per unit of length. */
const DENSITY = 2
const FONT = "'Noto Sans CJK SC', system-ui, sans-serif"

/** Clips everything drawn afterwards to the place and its round corners. */
function clip(pen: CanvasRenderingContext2D, { x, y, width, height, round = 0 }: Place): void {
  pen.beginPath()
  pen.moveTo(x + round, y)
  pen.arcTo(x + width, y, x + width, y + height, round)
  pen.arcTo(x + width, y + height, x, y + height, round)
  pen.arcTo(x, y + height, x, y, round)
  pen.arcTo(x, y, x + width, y, round)
  pen.closePath()
  pen.clip()
}

function drawPicture(pen: CanvasRenderingContext2D, picture: HTMLImageElement, { x, y, width, height }: Place): void {
  // Some SVGs have no size of their own.
  const [wide, high] = [picture.naturalWidth || width, picture.naturalHeight || height]
  const scale = Math.max(width / wide, height / high)
  pen.drawImage(picture, x + (width - wide * scale) / 2, y + (height - high * scale) / 2, wide * scale, high * scale)
}

/** Cuts a text to a width, with an ellipsis at its end if it was too long. */
export function cutText(text: string, width: number, measure: (text: string) => number): string {
  if (measure(text) <= width) return text
  const letters = [...text]
  const cut = (count: number) => `${letters.slice(0, count).join('')}…`
  let [fitting, tooMany] = [0, letters.length]
  while (tooMany - fitting > 1) {
    const middle = (fitting + tooMany) >> 1
    if (measure(cut(middle)) > width) tooMany = middle
    else fitting = middle
  }
  return cut(fitting)
}

function write(pen: CanvasRenderingContext2D, layer: TextLayer): void {
  const { text, size, bold, align = 'left', x, y, width, height } = layer
  pen.font = `${bold ? 600 : 400} ${size}px ${FONT}`
  pen.textAlign = align
  pen.textBaseline = 'middle'
  const line = cutText(text, width, (part) => pen.measureText(part).width)
  pen.fillText(line, align === 'center' ? x + width / 2 : x, y + height / 2)
}

/** Resolves to the path of the painted picture. Rejects if a picture in one of the layers can't be loaded. */
export async function paint({ width, height, round, layers, name }: Painting): Promise<string> {
  const pictures = await Promise.all(layers.map((layer) => ('picture' in layer ? loadPicture(layer.picture) : undefined)))
  const canvas = document.createElement('canvas')
  Object.assign(canvas, { width: width * DENSITY, height: height * DENSITY })
  const pen = canvas.getContext('2d')!
  pen.scale(DENSITY, DENSITY)
  clip(pen, { x: 0, y: 0, width, height, round })
  for (const [i, layer] of layers.entries()) {
    pen.save()
    if ('color' in layer) pen.fillStyle = layer.color
    if ('text' in layer) write(pen, layer)
    else {
      clip(pen, layer)
      if ('picture' in layer) drawPicture(pen, pictures[i]!, layer)
      else pen.fillRect(layer.x, layer.y, layer.width, layer.height)
    }
    pen.restore()
  }
  return pictureFile(canvas, name)
}
