/*
 * Runs `uploadCompanyDocument` against a stubbed `fetch` that plays the phone's picture, the
 * object storage and the service. Requests with a body are logged in `sent`. Apart from the one
 * for upload parameters, which succeeds each time, they get their reply from `answers`, which has
 * one entry per step and is reset before each test. A test replaces the reply of one step if
 * needed, uploads with storage on or off, and compares the result with the log or the toast.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { notice, toast } from '@/platform/dialogs'
import { uploadCompanyDocument } from './company-documents'
import { globalData } from './global-data'

/**
 * An object becomes a JSON body, a number an empty response with that status, and an Error a
 * request that gets no response.
 */
type Answer = object | number | Error
let answers: Record<string, Answer>
const sent: [to: string, body: Record<string, unknown>][] = []
const ok = { code: 1, msg: '', data: {} }

beforeEach(() => {
  sent.length = 0
  toast('')
  // Starts at zero for each test, so the first stored picture is `uploads/1.jpg` whatever ran
  // before.
  let stored = 0
  answers = { storage: 200, saving: ok, service: ok }
  vi.spyOn(console, 'error').mockReturnValue()
  vi.stubGlobal('fetch', async (url: string, { body }: { body?: string | FormData } = {}) => {
    if (!body) return new Response('picture')
    const isStorage = url === globalData.alioss.endpoint
    const to = isStorage ? 'storage' : url.replace(/.*dedozoda\./, '')
    // JSON keeps numbers, while a form turns them into strings: the same id is logged as 7 or as
    // '7'. The file is taken out, so the log compares as plain data.
    const { file, ...fields } = typeof body === 'string' ? JSON.parse(body) : Object.fromEntries(body.entries())
    sent.push([to, isStorage ? { key: fields.key } : fields])
    if (to === 'common/params') return Response.json({ ...ok, data: { key: `uploads/${++stored}.jpg`, policy: 'p' } })
    // Outside storage, a request with a file is the upload in one step; one without a file saves
    // the address of a stored picture.
    const answer = answers[isStorage ? 'storage' : file ? 'service' : 'saving']!
    if (answer instanceof Error) throw answer
    // The body has to be null, because `Response` throws if a status such as 204 comes with any
    // other body, even an empty one.
    return typeof answer === 'number' ? new Response(null, { status: answer }) : Response.json(answer)
  })
})
const send = (isStored: boolean, after?: string) => {
  globalData.uploadOssStatus = isStored
  const tell = after ? (reason: string) => after + reason : undefined
  return uploadCompanyDocument('https://phone/a.png', 'contract', 7, { fields: { title: '合同', contract_no: '' }, tell })
}

test('a picture is stored and saved with its contract, or both in one step', async () => {
  expect([await send(true), await send(false)]).toEqual([true, true])
  expect(sent).toEqual([
    ['common/params', { md5: '', name: 'contract.jpg' }],
    ['storage', { key: 'uploads/1.jpg' }],
    ['contract/update_offline_file', { contract_id: 7, offline_file: '/uploads/1.jpg', title: '合同', contract_no: '' }],
    ['contract/upload_file', { contract_id: '7', title: '合同', contract_no: '' }],
  ])
})

// Without `tell`, the service's own message is shown. With it, the text is the given beginning
// plus '上传失败', so '文件' becomes '文件上传失败' and '文件过大' is dropped.
test.each<[string, boolean, Record<string, Answer>, string | undefined, string]>([
  ['storage answers otherwise', true, { storage: 204 }, undefined, '上传OSS失败'],
  ['storage is out of reach', true, { storage: Error() }, '合同已创建，文件', '合同已创建，文件上传失败'],
  ['it cannot be saved', true, { saving: { code: 0, msg: '合同状态已变化' } }, undefined, '合同状态已变化'],
  ['it cannot be saved after something else', true, { saving: Error() }, '合同已创建，文件', '合同已创建，文件上传失败'],
  ['the service refuses', false, { service: { code: 0, msg: '文件过大' } }, undefined, '文件过大'],
  ['the service refuses after something else', false, { service: { code: 0, msg: '文件过大' } }, '文件', '文件上传失败'],
  ['the service answers nothing', false, { service: 502 }, undefined, '上传失败'],
])('%s', async (_, isStored, given, after, said) => {
  Object.assign(answers, given)
  expect([await send(isStored, after), notice.value?.message]).toEqual([false, said])
})

// A string saves only `policy_image`, hence the undefined. A list of one also saves
// `policy_images`, with key 2 because the string's upload took key 1.
test('a list replaces all pictures, even if it holds only one', async () => {
  globalData.uploadOssStatus = true
  for (const picture of ['https://phone/a.png', ['https://phone/a.png']]) await uploadCompanyDocument(picture, 'policy', 3)
  const saved = sent.filter(([to]) => to === 'insurance/update_policy_image').map(([, { policy_images }]) => policy_images)
  expect(saved).toEqual([undefined, '/uploads/2.jpg'])
})

test('several pictures are saved once all are stored', async () => {
  globalData.uploadOssStatus = true
  const pictures = ['https://phone/a.png', 'https://phone/b.jpg']
  const upload = () => uploadCompanyDocument(pictures, 'policy', 3, { fields: { policy_no: 'P1' } })
  // The empty list resolves to true without a request, so `sent[0]` below belongs to the second
  // call.
  expect([await uploadCompanyDocument([], 'policy', 3), await upload()]).toEqual([true, true])
  expect([sent[0], sent.pop()]).toEqual([
    ['common/params', { md5: '', name: 'policy.png' }],
    [
      'insurance/update_policy_image',
      { id: 3, policy_image: '/uploads/1.jpg', policy_images: '/uploads/1.jpg,/uploads/2.jpg', policy_no: 'P1' },
    ],
  ])
  answers.storage = 403
  sent.length = 0
  // The two requests are the parameters and the storage of the first picture. After the 403, the
  // second picture isn't tried and nothing is saved with the policy.
  expect([await upload(), sent.length]).toEqual([false, 2])
})
