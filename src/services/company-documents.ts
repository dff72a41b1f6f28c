/**
 * Pictures of paper documents, kept with the contract or the policy that they belong to. They take one road and never the other
 * one: by way of the object storage, or to the service in one step.
 */
import type { Id, UploadPolicy } from '@/api'
import { toast } from '@/platform/dialogs'
import { readFile, upload } from '@/platform/files'
import { ask, post } from './core/request'
import { owning } from './core/login'
import { extensionOf, formFields, send } from './core/uploads'
import { globalData } from './global-data'

type Fields = Record<string, string>
type Way = { loading: boolean; fail: () => boolean }
interface Kind {
  /** By what name the storage is asked for a place. */
  nameOf: (path: string) => string
  /** Records where the picture is stored, or where all of them are. */
  save: (id: Id, stored: string | string[], fields: Fields, way: Way) => Promise<unknown>
  /** Takes a picture and all the rest at once, and the record's id under this name. */
  endpoint: string
  idName: string
}

const kinds = {
  contract: {
    nameOf: () => 'contract.jpg',
    save: (contract_id, stored, fields, way) => {
      const data = { contract_id, offline_file: String(stored), ...fields }
      return post({ url: 'dedozoda.contract/update_offline_file', data, ...way })
    },
    endpoint: 'contract/upload_file',
    idName: 'contract_id',
  },
  policy: {
    nameOf: (path) => `policy.${extensionOf(path)}`,
    save: (id, stored, { policy_no = '' }, way) => {
      const pictures =
        typeof stored === 'string' ? { policy_image: stored } : { policy_image: stored[0]!, policy_images: stored.join() }
      return post({ url: 'dedozoda.insurance/update_policy_image', data: { id, ...pictures, policy_no }, ...way })
    },
    endpoint: 'insurance/upload_policy_mobile',
    idName: 'id',
  },
} satisfies Record<string, Kind>

interface Settings {
  /** Sent along with the picture. */
  fields?: Fields
  /** Saved with a picture from the object storage, where that is not the same. */
  saved?: Fields
  /** What is said of a failure, where something before it has succeeded. */
  tell?: (reason: string) => string
}

/**
 * Resolves to whether the document is stored and saved; of a failure the person has been told. A list of pictures is all that the
 * document has: they are stored one after the other, and saved once all are; without the object storage only the first is sent.
 */
export async function uploadCompanyDocument(
  paths: string | readonly string[],
  kind: keyof typeof kinds,
  id: Id,
  { fields = {}, saved = fields, tell }: Settings = {},
): Promise<boolean> {
  // What a company has begun is not for the next one to send, nor to hear of.
  const isOwn = owning()
  const fail = (reason: string) => {
    if (isOwn()) toast(tell ? tell(reason) : reason)
    return false
  }
  const { nameOf, save, endpoint, idName }: Kind = kinds[kind]
  const files = await Promise.all([paths].flat().map(readFile)).catch(() => undefined)
  if (!files || !isOwn()) return fail('上传失败')
  if (!files.length) return true

  const way = { loading: false, fail: () => !tell || fail('上传失败') }
  if (!globalData.uploadOssStatus) {
    const answer = await send(endpoint, files[0]!, { [idName]: String(id), ...fields }).catch(() => undefined)
    const { code, msg } = Object(answer?.data) as { code?: unknown; msg?: string }
    return Number(code) === 1 || fail((!tell && msg) || '上传失败')
  }

  const stored: string[] = []
  for (const [i, file] of files.entries()) {
    const name = nameOf([paths].flat()[i]!)
    const policy = (await ask({ url: 'dedozoda.common/params', data: { md5: '', name }, ...way }))?.data
    if (!policy) return false
    const answer = await upload(globalData.alioss.endpoint, file, formFields(policy as UploadPolicy)).catch(() => undefined)
    if (answer?.statusCode !== 200) return fail(answer ? '上传OSS失败' : '上传失败')
    if (!isOwn()) return false
    stored.push(`/${policy.key}`)
  }
  return !!(await save(id, typeof paths === 'string' ? stored[0]! : stored, saved, way))
}
