import { computed, reactive, ref, type Ref } from 'vue'
import { toast } from '@/platform/dialogs'
import { chooseImage, type Choice } from '@/platform/pictures'
import { cdnurl } from '@/services/view'
import { useLatest } from './use-latest'
import { useUpload } from './use-upload'

/** The picture that `picture-box` shows, and lets the user choose. */
export interface Picture {
  readonly src: string
  readonly isRunning: boolean
  choose: () => unknown
}

interface Options extends Pick<Choice, 'compress'> {
  /** Returns the picture to show until the user has chosen one, if that can't be derived from `address`. */
  shown?: () => string
  /** Toast in place of the reason if the upload fails. */
  failed?: string
}

/** Uploads a picture, which is shown as soon as it is chosen: `usePicture(toRef(form, 'image'))`. `address` is set after the upload. */
export function usePicture(address: Ref<string | undefined>, { compress, shown, failed }: Options = {}) {
  const { upload } = useUpload()
  const begin = useLatest()
  const chosen = ref<{ path: string; url?: string }>()
  const isRunning = computed(() => !!chosen.value && !chosen.value.url)
  const src = computed(() => {
    if (chosen.value && (isRunning.value || chosen.value.url === address.value)) return chosen.value.path
    return shown ? shown() : address.value ? cdnurl(address.value) : ''
  })

  /** Lets the user choose a picture. Resolves to its local path once it is uploaded. */
  async function choose(): Promise<string | undefined> {
    const [path] = await chooseImage({ compress })
    if (!path) return
    const isLatest = begin()
    chosen.value = { path }
    const url = await upload(path, failed ? () => toast(failed) : undefined)
    if (!isLatest()) return
    chosen.value = url ? { path, url } : undefined
    if (!url) return
    address.value = url
    return path
  }

  /** Removes the picture, even while it is being uploaded. */
  function clear() {
    begin()
    chosen.value = undefined
    address.value = ''
  }
  return reactive({ src, isRunning, choose, clear })
}
