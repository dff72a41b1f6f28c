/** What is drawn here: the pictures in it, and the one that it becomes. */
import { localFile } from './files'

/** A picture that can be drawn. Rejects when it can't be shown. */
export async function loadPicture(path: string): Promise<HTMLImageElement> {
  const picture = new Image()
  picture.src = path
  await picture.decode()
  return picture
}

/** The canvas as a picture, of the kind that its name says. Rejects when it cannot be read. */
export async function pictureFile(canvas: HTMLCanvasElement, name: string, quality = 0.92): Promise<string> {
  const type = name.endsWith('.png') ? 'image/png' : 'image/jpeg'
  const content = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, type, quality))
  if (!content) throw new Error('the canvas gives no picture')
  return localFile(content, name)
}
