/** Screens that stay open while the user goes on with another phone. */
import { expect, test, vi } from 'vitest'
import { openScreen, replyTo } from './testing'
import ResumeFiles from './user/resume_files.vue'

vi.useFakeTimers()

const tap = (places: Element[], name: string) =>
  places
    .flatMap((place) => [...place.querySelectorAll('button')])
    .find(({ textContent }) => textContent?.trim() === name)!
    .click()

test('submitting attachments keeps those that another phone has added meanwhile', async () => {
  let stored = [{ name: '简历.pdf', file: '/a.pdf' }]
  const sent: string[] = []
  vi.stubGlobal('fetch', async (url: string, { method, body }: RequestInit) => {
    if (method === 'POST') sent.push(String(body))
    return replyTo(url, { resume_files: stored, add_files: stored })
  })
  const { places, close } = await openScreen('pages/user/resume_files', ResumeFiles)
  stored = [...stored, { name: '证书.pdf', file: '/b.pdf' }]
  tap(places, '确定上传')
  await vi.advanceTimersByTimeAsync(1000)
  expect(sent).toEqual([expect.stringMatching(/a\.pdf.*b\.pdf/)])
  close()
})
