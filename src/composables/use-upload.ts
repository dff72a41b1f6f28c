import { loading } from '@/platform/dialogs'
import { core } from '@/tamsi/core'
import { useLatest } from './use-latest'

/** Stores a file while the person sees that it is on its way. Resolves to its address, unless another was chosen meanwhile. */
export function useUpload() {
  const begin = useLatest()
  return async (filePath: string): Promise<string | undefined> => {
    const isLatest = begin()
    const url = await loading.during('上传中...', () => core.uploadFile({ filePath }))
    return isLatest() ? url : undefined
  }
}
