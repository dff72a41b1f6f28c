import { computed, reactive, ref, type Ref } from 'vue'
import { toast } from '@/platform/dialogs'
import { chooseImage, type Choice } from '@/platform/pictures'
import { cdnurl } from '@/services/view'
import { useLatest } from './use-latest'
import { useUpload } from './use-upload'

/** What `picture-box` shows, and lets the person choose. */
export interface Picture {
  readonly src: string
  readonly isRunning: boolean
  choose: () => unknown
}

interface Options extends Pick<Choice, 'compress'> {
  /** What is in sight while none has been chosen here, where its address alone doesn't show it. */
  shown?: () => string
  /** What is said when it can't be stored, where the reason is not. */
  failed?: string
}

/** One picture, in sight as soon as it is chosen: `usePicture(toRef(form, 'image'))`. `address` takes its address once it is stored. */
export function usePicture(address: Ref<string | undefined>, { compress, shown, failed }: Options = {}) {
  const { upload } = useUpload()
  const begin = useLatest()
  const chosen = ref<{ path: string; url?: string }>()
  const isRunning = computed(() => !!chosen.value && !chosen.value.url)
  const src = computed(() => {
    if (chosen.value && (isRunning.value || chosen.value.url === address.value)) return chosen.value.path
    return shown ? shown() : address.value ? cdnurl(address.value) : ''
  })

  /** Resolves to the path of the picture once it is stored. */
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

  /** Drops the picture, also one that is still on its way. */
  function clear() {
    begin()
    chosen.value = undefined
    address.value = ''
  }
  return reactive({ src, isRunning, choose, clear })
}
