import { loading } from '@/platform/dialogs'
import { core } from '@/services/core'
import { useLatest } from './use-latest'
import { useScreen } from './use-screen'

type Arrival = Promise<string | undefined>
/** The pictures on their way, each with the screen on which it was chosen. */
const running = new Map<Arrival, number>()

/** Pictures that belong to a form: it doesn't go out before they have arrived, nor once the person has left it. */
export function useUpload() {
  const { screen } = useScreen()
  const isOpen = useLatest()()

  /** Resolves to the address under which the picture is stored; to nothing when it is not, which `fail` may tell in its own words. */
  function upload(filePath: string, fail?: () => void): Arrival {
    const arrival = core.uploadFile({ filePath, fail })
    running.set(arrival, screen.key)
    return arrival.finally(() => running.delete(arrival))
  }

  /** Waits for what was chosen here, or on a screen that was opened from here. Resolves to whether all of it is stored, and still wanted. */
  async function arrived(): Promise<boolean> {
    const own = [...running].flatMap(([arrival, key]) => (key >= screen.key ? [arrival] : []))
    if (!own.length) return isOpen()
    const urls = await loading.during('图片上传中...', () => Promise.all(own))
    return urls.every(Boolean) && arrived()
  }
  return { upload, arrived }
}
