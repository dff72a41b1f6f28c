/*
 * Runs the licence scan from choosing a picture to the filled form, with reading, upload and
 * network replaced. Sizes queued for `base64Of` steer the compression attempts, and `answer`
 * releases the pending OCR reply at a moment the test picks. This allows the user to skip or
 * delete while recognition is still running. Each test gets its own effect scope, which is stopped
 * afterwards.
 */
import { createApp, effectScope, type EffectScope } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { notice, question, toast } from '@/platform/dialogs'
import { base64Of } from '@/platform/files'
import { relaunch, SCREEN, top } from '@/platform/screens'
import { pause } from '@/platform/tasks'
import { core } from '@/services/core'
import { emptyForm } from './cert-form'
import { useLicence } from './use-licence'

vi.mock('@/platform/pictures', () => ({ chooseImage: async () => ['photo'], compressImage: async (path: string) => `${path}+` }))
vi.mock('@/platform/files')

/**
 * Equal to the limit in `useLicence`: text of exactly this length is accepted, one character more
 * is not.
 */
const MOST = 4194304
/**
 * The null number must not overwrite the one already in the form, so `license_no` stays '1' in the
 * cases below.
 */
const licence = { code: 1, data: { company_name: '甲', license_no: null, register_address: '苏州' } }

let scope: EffectScope
let answer: (reply: object) => void
const asked = vi.fn()
const applyOcrCity = vi.fn()
const fillByHand = vi.fn()
/**
 * The composable runs inside an app context that provides the screen, and inside the scope, as it
 * would in a component's setup.
 */
function begin() {
  const form = { ...emptyForm(), company_name: '乙', license_no: '1' }
  relaunch('pages/company/improve_corporate_information')
  const app = createApp({}).provide(SCREEN, top()!)
  const owner = { form, shown: () => '', applyOcrCity, fillByHand }
  return { form, ...app.runWithContext(() => scope.run(() => useLicence(owner)))! }
}

beforeEach(() => {
  vi.clearAllMocks()
  toast('')
  scope = effectScope()
  vi.spyOn(console, 'error').mockImplementation(() => {})
  vi.spyOn(core, 'uploadFile').mockResolvedValue('stored.jpg')
  vi.mocked(base64Of).mockResolvedValue('x')
  vi.stubGlobal('fetch', (_: string, { body }: { body: string }) => {
    // Records just the length of the picture's text, which tells which attempt was sent.
    asked(JSON.parse(body).image_base64.length)
    return new Promise((resolve) => (answer = (reply) => resolve(new Response(JSON.stringify(reply)))))
  })
})
afterEach(async () => {
  // Answers a question that is still open, so that it can't leak into the next test.
  question.value?.answer(false)
  await pause(350)
  scope.stop()
})

// Each size is one attempt at reading. In the second row the original is too long and the first
// copy is empty, so the second copy with 5 characters is sent. Three oversized attempts end
// without a request.
test.each<[name: string, sizes: number[], reply: object | undefined, name: string, outcome: string]>([
  ['is read', [MOST], licence, '甲', ''],
  ['is read from its second copy', [MOST + 1, 0, 5], licence, '甲', ''],
  ['is too large', [MOST + 1, MOST + 1, MOST + 1], undefined, '乙', '图片超过3MB，请重新拍摄'],
  [
    'has no data that can be read',
    [5],
    { code: 1, msg: '', data: { company_name: '' } },
    '乙',
    '未识别出有效信息。照片已上传，可保留并手动填写。',
  ],
  ['is refused', [5], { code: 0, msg: '模糊' }, '乙', '模糊。照片已上传，可保留并手动填写。'],
  ['leads to no question when the session has expired', [5], { code: 401 }, '乙', ''],
])('a licence %s', async (_, sizes, reply, name, outcome) => {
  for (const size of sizes) vi.mocked(base64Of).mockResolvedValueOnce('x'.repeat(size))
  const { licence: picture, form, ocrDone, ocrLoading } = begin()
  // Not awaited here: after a failed recognition it stays pending until the question is answered.
  const end = picture.choose()
  if (reply) {
    await expect.poll(() => asked).toHaveBeenCalledExactlyOnceWith(sizes[sizes.length - 1])
    answer(reply)
  }
  await expect.poll(() => ocrLoading.value).toBe(false)
  await pause(5)
  expect([question.value?.content ?? notice.value?.message, ocrDone.value]).toEqual([outcome, name === '甲'])
  expect(form).toMatchObject({ license_img: 'stored.jpg', company_name: name, license_no: '1' })
  expect(applyOcrCity.mock.calls).toEqual(name === '甲' ? [['苏州']] : [])
  // Agreeing keeps the photo and leads to filling in by hand, which the last check counts.
  question.value?.answer(true)
  await end
  expect(fillByHand).toHaveBeenCalledTimes(outcome.includes('保留') ? 1 : 0)
})

// Skipping makes the running request outdated, so its reply is dropped. Deleting empties the
// picture but doesn't outdate the request, so the reply still fills in the name.
test.each([
  ['skipOcrAndFill', '乙', 'stored.jpg'],
  ['clearLicense', '甲', ''],
] as const)('after %s, a late response leaves the company name "%s"', async (leave, name, license_img) => {
  const { form, ...licensing } = begin()
  const end = licensing.licence.choose()
  await expect.poll(() => asked).toHaveBeenCalled()
  licensing[leave]()
  answer(licence)
  await end
  expect(form).toMatchObject({ company_name: name, license_img })
})

test('after a licence was deleted, a failed recognition leads to no question', async () => {
  const { licence: picture, clearLicense } = begin()
  void picture.choose()
  await expect.poll(() => asked).toHaveBeenCalled()
  clearLicense()
  answer({ code: 0, msg: '模糊' })
  // The absence of a question can't be polled for, so the test gives one time to appear.
  await pause(5)
  expect(question.value).toBeUndefined()
})
