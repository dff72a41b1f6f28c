import { computed, reactive, ref } from 'vue'
import { chooseImage } from '@/platform/pictures'
import { cdnurl } from '@/tamsi/view'
import { useLatest } from './use-latest'
import { useUpload } from './use-upload'

/** What `picture-box` shows, and lets the person choose. */
export interface Picture {
  readonly src: string
  readonly isRunning: boolean
  choose(): unknown
}

interface Options {
  compress?: Parameters<typeof chooseImage>[0] extends { compress?: infer Compress } | undefined ? Compress : never
  /** Where the stored picture can be seen, if its address alone doesn't show it. */
  shown?: () => string | undefined
}

/** One picture of a form: in sight as soon as it is chosen. The field takes its address once it is stored. */
export function usePicture<Field extends string>(form: Record<Field, string>, field: Field, { compress, shown }: Options = {}) {
  const { upload } = useUpload()
  const begin = useLatest()
  const chosen = ref<{ path: string; url?: string }>()
  const isRunning = computed(() => !!chosen.value && !chosen.value.url)

  const src = computed(() => {
    if (chosen.value && (isRunning.value || chosen.value.url === form[field])) return chosen.value.path
    return form[field] && (shown?.() || cdnurl(form[field]))
  })

  /** Resolves to the path of the picture that is stored now. */
  async function choose(): Promise<string | undefined> {
    const [path] = await chooseImage({ compress })
    if (!path) return
    const isLatest = begin()
    chosen.value = { path }
    const url = await upload(path)
    if (!isLatest()) return
    chosen.value = url ? { path, url } : undefined
    if (!url) return
    form[field] = url
    return path
  }
  return reactive({ src, isRunning, choose })
}
