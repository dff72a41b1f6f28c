/** Takes pictures from the camera and the album, scales them, and saves pictures to the album. */
import { pictureFile } from './canvas'
import { actionSheet, confirm, loading } from './dialogs'
import { localFile, readFile, saveFile } from './files'
import { runtime } from './runtime'
import { pause } from './tasks'

type PictureSource = 'album' | 'camera'

const uses = '头像、实名认证材料、合同资料、考勤照片、聊天图片和付款凭证。'
const purposeOf = (sources: readonly PictureSource[]) =>
  sources.length > 1
    ? `相机：用于拍摄${uses}\n相册：用于选择并上传上述业务图片。`
    : sources[0] === 'camera'
      ? `用于拍摄${uses}`
      : `用于从系统相册选择并上传${uses}`

/** On Android, explains what the permission is for before the system asks; resolves to false if the user declines. */
const isAccepted = async (content: string): Promise<boolean> =>
  runtime.platform !== 'android' || confirm({ title: '权限使用说明', content, confirmText: '继续' })

export interface Choice {
  count?: number
  sourceType?: readonly PictureSource[]
  /** Large pictures are scaled down; false keeps them as they are, where every detail counts. */
  compress?: { width: number; quality: number } | false
}

/** Lets the user take or choose pictures. Resolves to their paths, or to an empty list if the user cancels. */
export async function chooseImage({ count = 1, sourceType = ['album', 'camera'], compress }: Choice = {}): Promise<string[]> {
  if (!(await isAccepted(purposeOf(sourceType)))) return []
  const source = sourceType.length > 1 ? await chooseSource() : sourceType[0]
  if (!source) return []
  const files = await pick('image/*', count, source === 'camera')
  const paths = files.map((file) => localFile(file, file.name))
  if (compress === false || !paths.length) return paths
  const compressed = Promise.all(paths.map((path) => compressImage(path, compress)))
  // The camera may have hidden the app, whose return clears all loading indicators.
  while (document.hidden) await pause(50)
  return loading.during('图片处理中...', () => compressed)
}

/** The file chooser of an Android web view offers either the album or the camera, so the app asks first; all others offer both. */
async function chooseSource(): Promise<PictureSource | undefined> {
  if (runtime.platform !== 'android') return 'album'
  const index = await actionSheet(['拍照', '从相册选择'])
  return index === undefined ? undefined : index ? 'album' : 'camera'
}

/** How long (ms) a phone may take to open the file chooser: until then, a touch of the app is an impatient second tap. */
const OPENING = 2000
/** How long (ms) a phone may take to hand over a chosen photo: iPhones first close the chooser, then convert or download it. */
const HAND_OVER = 5000

/**
 * Opens the phone's file chooser. Not all browsers report that it was cancelled: the next touch of the app ends the wait, too, once
 * the phone has had time to hand over a photo.
 */
function pick(accept: string, count: number, fromCamera: boolean): Promise<File[]> {
  const input = Object.assign(document.createElement('input'), { type: 'file', accept, multiple: count > 1 })
  if (fromCamera) input.capture = 'environment'
  return new Promise((resolve) => {
    const done = () => resolve([...(input.files ?? [])].slice(0, count))
    input.onchange = input.oncancel = done
    input.click()
    const awaitTouch = () => addEventListener('pointerdown', () => setTimeout(done, HAND_OVER), { capture: true, once: true })
    setTimeout(awaitTouch, OPENING)
  })
}

/** Lets the user choose documents with these file endings. Resolves to their paths, or to an empty list if the user cancels. */
export async function chooseDocuments(kinds: readonly string[], count: number): Promise<string[]> {
  const files = await pick(kinds.map((kind) => `.${kind}`).join(), count, false)
  // Not every file chooser respects `accept`.
  const fitting = files.filter(({ name }) => kinds.some((kind) => name.toLowerCase().endsWith(`.${kind}`)))
  return fitting.map((file) => localFile(file, file.name))
}

interface Size {
  width?: number
  height?: number
  quality?: number
}

/**
 * The latest picture that is being compressed. Only one is at a time: while a photo of 48 megapixels is decoded, it takes 200 MB of
 * memory.
 */
let latest: Promise<string> | undefined
/** The longest that one picture may take (ms), since the others, and the forms, wait for it. */
const MAX_TIME = 30_000

/** Resolves to the path of a smaller copy, if the picture is large; a file that can't be drawn stays as it is. */
export async function compressImage(path: string, { width = 1600, quality = 80 }: Size = {}): Promise<string> {
  async function compress() {
    const file = await readFile(path)
    return file.size < 500_000 && (await widthOf(file)) <= width ? path : shrinkImage(path, { width, quality })
  }
  const compressed = Promise.resolve(latest)
    .then(() => Promise.race([compress(), pause(MAX_TIME).then(() => path)]))
    .catch(() => path)
  latest = compressed
  await compressed
  if (latest === compressed) latest = undefined
  return compressed
}

/** Resolves once the pictures chosen so far are compressed, and their uploads have begun; undefined if none is being compressed. */
export const picturesCompressed = (): Promise<void> | undefined => latest?.then(() => pause(0))

async function widthOf(file: File): Promise<number> {
  const picture = await createImageBitmap(file)
  const { width } = picture
  picture.close()
  return width
}

/** Resolves to the path of a JPEG copy that fits into the size. Rejects if the file can't be drawn. */
export async function shrinkImage(path: string, { width = Infinity, height = Infinity, quality = 80 }: Size): Promise<string> {
  const file = await readFile(path)
  const picture = await createImageBitmap(file)
  const scale = Math.min(1, width / picture.width, height / picture.height)
  const canvas = document.createElement('canvas')
  Object.assign(canvas, { width: picture.width * scale, height: picture.height * scale })
  const pen = canvas.getContext('2d')!
  pen.fillStyle = '#fff'
  pen.fillRect(0, 0, canvas.width, canvas.height)
  pen.drawImage(picture, 0, 0, canvas.width, canvas.height)
  // Otherwise its memory would be held until the next garbage collection.
  picture.close()
  return pictureFile(canvas, `${file.name.replace(/\.\w+$/, '')}.jpg`, quality / 100)
}

/** Saves a picture to the phone's album; a browser downloads it. */
export async function saveToAlbum(path: string): Promise<'saved' | 'denied' | 'failed'> {
  if (!(await isAccepted('用于保存合同图片、邀请海报等业务图片到系统相册。'))) return 'denied'
  try {
    if (runtime.savePicture) await runtime.savePicture(path)
    else saveFile(await readFile(path))
    return 'saved'
  } catch (error) {
    return /denied|not allowed/.test((error as Error).message) ? 'denied' : 'failed'
  }
}
