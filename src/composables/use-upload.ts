import { loading } from '@/platform/dialogs'
import { picturesCompressed } from '@/platform/pictures'
import { core } from '@/services/core'
import { useLatest } from './use-latest'
import { useScreen } from './use-screen'

type Upload = Promise<string | undefined>
/** The running uploads, each with the key of the screen on which its picture was chosen. */
const running = new Map<Upload, number>()

/** Uploads pictures for a form, which is not sent before they are uploaded, nor after the user has left it. */
export function useUpload() {
  const { screen } = useScreen()
  const isOpen = useLatest()()
  let latest: Upload = Promise.resolve(undefined)

  /**
   * Resolves to the picture's address on the server, or to undefined if the upload fails; `fail` can show an error of its own.
   * Pictures upload in parallel, but their promises resolve in the order of the calls, so that a list keeps the user's order.
   */
  function upload(filePath: string, fail?: () => void): Upload {
    const [earlier, own] = [latest, core.uploadFile({ filePath, fail })]
    const started = (latest = earlier.then(() => own))
    running.set(started, screen.key)
    return started.finally(() => running.delete(started))
  }

  /**
   * Waits for the uploads of this screen and of those opened from it. Resolves to whether all have succeeded and the form is still
   * open.
   */
  async function uploadsDone(): Promise<boolean> {
    const compressing = picturesCompressed()
    if (compressing) await compressing
    const own = [...running].flatMap(([started, key]) => (key >= screen.key ? [started] : []))
    if (!own.length) return isOpen()
    const urls = await loading.during('图片上传中...', () => Promise.all(own))
    return urls.every(Boolean) && uploadsDone()
  }
  return { upload, uploadsDone }
}
