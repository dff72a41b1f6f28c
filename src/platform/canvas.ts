/** Loads pictures to draw on a canvas, and saves the canvas as a picture. */
import { localFile } from './files'

/** Loads a picture so that it can be drawn. Rejects if it can't be decoded. */
export async function loadPicture(path: string): Promise<HTMLImageElement> {
  const picture = new Image()
  picture.src = path
  await picture.decode()
  return picture
}

/** Saves the canvas as PNG or JPEG, by the ending of `name`, and resolves to the path. Rejects if the canvas can't be read. */
export async function pictureFile(canvas: HTMLCanvasElement, name: string, quality = 0.92): Promise<string> {
  const type = name.endsWith('.png') ? 'image/png' : 'image/jpeg'
  const content = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, type, quality))
  if (!content) throw new Error('the canvas could not be saved as a picture')
  return localFile(content, name)
}
