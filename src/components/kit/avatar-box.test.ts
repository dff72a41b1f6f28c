/*
 * Mounts the avatar field twice with a mocked upload that the test finishes by hand: once after
 * the user has left, once while the form is still open. Only the second run may show a message and
 * emit a value.
 */
import { createApp } from 'vue'
import { expect, test, vi } from 'vitest'
import { notice } from '@/platform/dialogs'
import { core } from '@/services/core'
import AvatarBox from './avatar-box.vue'

vi.mock('@/platform/pictures', () => ({ chooseImage: async () => ['/face.png'] }))

test('a user who has left the form gets no messages about the picture that is being checked', async () => {
  let finish = () => {}
  const upload = vi.spyOn(core, 'uploadAvatar').mockImplementation(
    ({ onStage }) =>
      new Promise((done) => {
        finish = () => {
          onStage!('checking')
          done({ url: '/face.png', avatar_token: 'seen' })
        }
      }),
  )
  const hear = vi.fn()
  const box = { text: '更换照片', modelValue: '', token: '', 'onUpdate:modelValue': hear }
  // The run that expects no message comes first, since `notice` is shared and could still hold the
  // other run's message.
  for (const [leaves, heard] of [
    [true, undefined],
    [false, '检测通过'],
  ] as const) {
    const root = document.createElement('div')
    const app = createApp(AvatarBox, box)
    app.mount(root)
    root.querySelector('button')!.click()
    await expect.poll(() => upload).toHaveBeenCalled()
    // Forgets the call but keeps the mocked upload, so that the next run's poll waits for its own
    // call.
    upload.mockClear()
    if (leaves) app.unmount()
    finish()
    await new Promise((settle) => setTimeout(settle))
    expect([notice.value?.message, hear.mock.calls.length]).toEqual([heard, Number(!leaves)])
  }
})
