/*
 * Checks when a form is sent, and with which values, while uploads, validation, reloads and the
 * closing of its screen get in the way. Before each test the screens are reset to a single one and
 * a fresh effect scope is made. The composables are then created through `onTop`, so an upload and
 * a form belong together only by the screen that was on top at that moment. Pending uploads are
 * mocked promises that the test settles itself, which fixes the order of events without real
 * requests.
 */
import { createApp, effectScope, nextTick, reactive, type EffectScope } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import { notice } from '@/platform/dialogs'
import { compressImage } from '@/platform/pictures'
import { open, relaunch, SCREEN, top } from '@/platform/screens'
import { pause } from '@/platform/tasks'
import { requiredField } from '@/records/form-check'
import { OUTDATED, refill } from '@/records/refill'
import { core } from '@/services/core'
import { useForm } from './use-form'
import { useUpload } from './use-upload'

let scope: EffectScope
/**
 * Runs `work` as if in the setup of the top screen: the app context provides the screen to inject,
 * and the scope collects the dispose hooks. `top()` is read at each call, so a screen has to be
 * opened before the composables that belong to it are created.
 */
const onTop = <Result>(work: () => Result) =>
  createApp({})
    .provide(SCREEN, top()!)
    .runWithContext(() => scope.run(work)!)
beforeEach(() => {
  relaunch('pages/public/index')
  scope = effectScope()
})

test('an error is shown as a toast, and marks its field until that is changed', async () => {
  const send = vi.fn()
  const form = reactive({ name: '', tags: [] as string[] })
  // The rules put `tags` first, so its error is the one shown although `name` is empty as well.
  const rules = [requiredField('tags', '请选择'), requiredField('name', '请填写')]
  const { field, submit } = onTop(() => useForm(form, rules, send))
  const marked = () => [field('name'), field('tags')].map(({ refusal }) => refusal?.text)
  await submit()
  expect([notice.value?.message, ...marked()]).toEqual(['请选择', undefined, '请选择'])
  field('name')['onUpdate:modelValue']('甲')
  await nextTick()
  expect(marked()).toEqual([undefined, '请选择'])
  // A change inside the array has to clear the mark too, which needs a deep watcher. The watcher
  // runs asynchronously, hence the wait for the next tick.
  form.tags.push('a')
  await nextTick()
  expect(marked()).toEqual([undefined, undefined])
  await submit()
  expect(send).toHaveBeenCalledOnce()
})

test('a form waits for its uploads, also for those of a screen opened from it, and is not sent if one fails', async () => {
  const send = vi.fn()
  // Holds the resolvers in the order of the uploads: `stored[1]` ends the second one, and a call
  // without an address makes it fail. They are used without waiting first, so `upload` must call
  // `core.uploadFile` synchronously.
  const stored: ((url?: string) => void)[] = []
  vi.spyOn(core, 'uploadFile').mockImplementation(() => new Promise((done) => stored.push(done)))
  const upload = () => void onTop(useUpload).upload('picture')

  // This upload belongs to the screen below the form and never ends. If the form waited for it,
  // both submits would hang.
  upload()
  open('pagesA/feedback')
  const { submit } = onTop(() => useForm({}, [], send))
  upload()
  open('pages/user/settings')
  upload()
  const first = submit()
  stored[1]!('a.png')
  stored[2]!()
  await first
  expect(send).not.toHaveBeenCalled()
  // The failed upload stops only the submit that waited for it; the next tap sends the form.
  await submit()
  expect(send).toHaveBeenCalledOnce()
})

test('a form waits for a picture that is still being compressed before its upload', async () => {
  const steps: string[] = []
  vi.spyOn(core, 'uploadFile').mockImplementation(async () => (steps.push('uploaded'), 'a.png'))
  // Fails after 50 ms, so that at the tap no upload has begun yet and only the compression is
  // pending. The upload is still expected to follow.
  vi.stubGlobal('fetch', () => pause(50).then(() => Promise.reject(new Error('no picture'))))
  const { submit } = onTop(() => useForm({}, [], () => steps.push('sent')))
  const { upload } = onTop(useUpload)
  void compressImage('photo').then((path) => upload(path))
  await submit()
  // Comes before the assertion, so that a failing one doesn't leave the stub to later tests.
  vi.unstubAllGlobals()
  expect(steps).toEqual(['uploaded', 'sent'])
})

test('pictures keep the order in which they were chosen, although a later one is uploaded sooner', async () => {
  const stored: ((url?: string) => void)[] = []
  vi.spyOn(core, 'uploadFile').mockImplementation(() => new Promise((done) => stored.push(done)))
  const { upload, uploadsDone } = onTop(useUpload)
  const pages: (string | undefined)[] = []
  // Each promise must hold its result back until the earlier ones have ended: the requests finish
  // as 3, 1, 2, but the addresses arrive as 1, 2, 3.
  for (const path of ['1', '2', '3']) void upload(path).then((url) => pages.push(url))
  stored[2]!('3.png')
  stored[0]!('1.png')
  stored[1]!('2.png')
  await uploadsDone()
  expect(pages).toEqual(['1.png', '2.png', '3.png'])
})

test('a form that is closed during its uploads is not sent', async () => {
  const send = vi.fn()
  let store: (url: string) => void = () => {}
  vi.spyOn(core, 'uploadFile').mockReturnValue(new Promise((done) => (store = done)))
  const { submit } = onTop(() => useForm({}, [], send))
  const { upload, uploadsDone } = onTop(useUpload)
  void upload('picture')
  const [sending, payable] = [submit(), uploadsDone()]
  // Stopping the scope stands for closing the screen. Both waits began before it, and must still
  // end, with false, once the upload is stored.
  scope.stop()
  store('a.png')
  await sending
  expect(await payable).toBe(false)
  expect(send).not.toHaveBeenCalled()
})

test('a form is sent once, as it was at the tap, even if the user types on or leaves and comes back', async () => {
  const sent: string[] = []
  let pass = () => {}
  const form = reactive({ reason: '请假' })
  // Creates the form's composable anew around the same form object, as a reopened screen does. The
  // busy state is kept by that object, so the second instance finds it set.
  const open = () =>
    onTop(() =>
      useForm(form, [], async ({ reason }) => {
        await new Promise<void>((resolve) => (pass = resolve))
        sent.push(reason)
      }),
    )
  const first = open().submit()
  await nextTick()
  form.reason = ''
  scope.stop()
  scope = effectScope()
  const again = open()
  expect(again.busy.value).toBe(true)
  // Has to resolve at once without sending: if it waited for the first submit, `pass` would never
  // be reached.
  await again.submit()
  pass()
  await first
  expect([sent, again.busy.value]).toEqual([['请假'], false])
})

test('a form that sends a whole record is not sent before the user has seen what somebody else has changed in it', async () => {
  const sent: object[] = []
  const form = reactive({ name: '早班', days: ['1'] })
  const fillForm = refill(form)
  let stored: typeof form | undefined = { name: '早班', days: ['1', '2'] }
  // Resolves to undefined even when nothing was loaded. Only false would stop the submit, so a
  // failed reload lets the form through.
  const reload = async () => void (stored && fillForm(stored))
  const { submit } = onTop(() => useForm(form, [], (checked) => sent.push(checked), reload))
  form.name = '晚班'
  await submit()
  expect([notice.value?.message, sent]).toEqual([OUTDATED, []])
  await submit()
  // The second tap sends the user's own 晚班 together with the days that the reload brought in, not
  // the stored 早班.
  expect(sent).toEqual([{ name: '晚班', days: ['1', '2'] }])
  // If the record can't be loaded again, the service decides.
  stored = undefined
  await submit()
  expect(sent).toHaveLength(2)
})

test('a value that differs in each response doesn’t keep the user from saving', async () => {
  const sent: object[] = []
  const form = reactive({ name: '早班', picture: 'a.png?signature=0' })
  const fillForm = refill(form)
  let count = 0
  const reload = async () => {
    // Each reload changes the address, so the first tap asks the user to check. The second tap
    // sees a change again, from signature 1 to 2, but sends because the tap before it has already
    // asked.
    fillForm({ picture: `a.png?signature=${++count}` })
    return true
  }
  const { submit } = onTop(() => useForm(form, [], (checked) => sent.push(checked), reload))
  await submit()
  expect(sent).toEqual([])
  await submit()
  expect(sent).toEqual([{ name: '早班', picture: 'a.png?signature=2' }])
})

test('what the user types while the record is loaded again is validated and sent, and is no change by somebody else', async () => {
  const sent: object[] = []
  const form = reactive({ name: '早班', hours: ['9:00'] })
  let typed = ''
  // Writes to the form directly instead of through `refill`, as typing does, so it doesn't count
  // as a change by somebody else.
  const reload = async () => void (form.name = typed)
  const { submit } = onTop(() => useForm(form, [requiredField('name', '请填写')], (checked) => sent.push(checked), reload))
  // The name is valid at the tap and empty after the reload, so only the second validation can
  // refuse it.
  await submit()
  expect([notice.value?.message, sent]).toEqual(['请填写', []])
  form.name = '早'
  typed = '早班二'
  await submit()
  expect(sent).toEqual([{ name: '早班二', hours: ['9:00'] }])
})
