/**
 * Uploads pictures of paper documents, and saves them with their contract or insurance policy. With object storage, these are two
 * steps; without it, one request to the service does both.
 */
import type { Id, UploadPolicy } from '@/api'
import { toast } from '@/platform/dialogs'
import { readFile, upload } from '@/platform/files'
import { ask, post } from './core/request'
import { owning } from './core/login'
import { extensionOf, formFields, uploadToService } from './core/uploads'
import { globalData } from './global-data'

type Fields = Record<string, string>
type RequestOptions = { loading: boolean; fail: () => boolean }
interface Kind {
  /** The file name for the upload to object storage. */
  nameOf: (path: string) => string
  /** Saves the address of the stored picture, or of all pictures, with the record. */
  save: (id: Id, stored: string | string[], fields: Fields, options: RequestOptions) => Promise<unknown>
  /** Stores and saves a picture in one request, which has the record's id in the field `idName`. */
  endpoint: string
  idName: string
}

const kinds = {
  contract: {
    nameOf: () => 'contract.jpg',
    save: (contract_id, stored, fields, options) => {
      const data = { contract_id, offline_file: String(stored), ...fields }
      return post({ url: 'dedozoda.contract/update_offline_file', data, ...options })
    },
    endpoint: 'contract/upload_file',
    idName: 'contract_id',
  },
  policy: {
    nameOf: (path) => `policy.${extensionOf(path)}`,
    save: (id, stored, { policy_no = '' }, options) => {
      const pictures =
        typeof stored === 'string' ? { policy_image: stored } : { policy_image: stored[0]!, policy_images: stored.join() }
      return post({ url: 'dedozoda.insurance/update_policy_image', data: { id, ...pictures, policy_no }, ...options })
    },
    endpoint: 'insurance/upload_policy_mobile',
    idName: 'id',
  },
} satisfies Record<string, Kind>

interface Settings {
  /** Sent along with the picture. */
  fields?: Fields
  /** Replaces `fields` when a picture in object storage is saved. */
  saved?: Fields
  /** Changes the error text, to mention an earlier step that has succeeded. */
  tell?: (reason: string) => string
}

/**
 * Resolves to whether the document is stored and saved; if not, a toast has said why. A list of pictures replaces all that the
 * document had: they are saved once all are stored. Without object storage, only the first is sent.
 */
export async function uploadCompanyDocument(
  paths: string | readonly string[],
  kind: keyof typeof kinds,
  id: Id,
  { fields = {}, saved = fields, tell }: Settings = {},
): Promise<boolean> {
  // If another account signs in meanwhile, nothing more is sent or shown.
  const isOwn = owning()
  const fail = (reason: string) => {
    if (isOwn()) toast(tell ? tell(reason) : reason)
    return false
  }
  const { nameOf, save, endpoint, idName }: Kind = kinds[kind]
  const files = await Promise.all([paths].flat().map(readFile)).catch(() => undefined)
  if (!files || !isOwn()) return fail('上传失败')
  if (!files.length) return true

  const options = { loading: false, fail: () => !tell || fail('上传失败') }
  if (!globalData.uploadOssStatus) {
    const answer = await uploadToService(endpoint, files[0]!, { [idName]: String(id), ...fields }).catch(() => undefined)
    const { code, msg } = Object(answer?.data) as { code?: unknown; msg?: string }
    return Number(code) === 1 || fail((!tell && msg) || '上传失败')
  }

  const stored: string[] = []
  for (const [i, file] of files.entries()) {
    const name = nameOf([paths].flat()[i]!)
    const policy = (await ask({ url: 'dedozoda.common/params', data: { md5: '', name }, ...options }))?.data
    if (!policy) return false
    const answer = await upload(globalData.alioss.endpoint, file, formFields(policy as UploadPolicy)).catch(() => undefined)
    if (answer?.statusCode !== 200) return fail(answer ? '上传OSS失败' : '上传失败')
    if (!isOwn()) return false
    stored.push(`/${policy.key}`)
  }
  return !!(await save(id, typeof paths === 'string' ? stored[0]! : stored, saved, options))
}
