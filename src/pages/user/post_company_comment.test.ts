/*
 * Mounts the two rating screens, clicks their buttons and checks what they send. A stub in place
 * of `fetch` answers requests for tags with three names and keeps the body of any other request in
 * `sent`. A test has to open a route before it calls `show`, which hands the screen on top to the
 * component.
 */
import { createApp, type Component } from 'vue'
import { afterEach, expect, test, vi } from 'vitest'
import { notice } from '@/platform/dialogs'
import { open, relaunch, SCREEN, top } from '@/platform/screens'
import Appraise from './appraise.vue'
import PostCompanyComment from './post_company_comment.vue'

const sent: object[] = []
vi.stubGlobal('fetch', async (url: string, { body }: RequestInit) => {
  if (url.includes('comment_tags')) return Response.json({ code: 1, data: ['准时', '整洁', '友善'].map((name) => ({ name })) })
  sent.push(JSON.parse(String(body)))
  return Response.json({ code: 1, data: { comment: { id: 9 } } })
})
// Empties the array in place, because the stub and the tests share this one array.
afterEach(() => void (sent.length = 0))

const settle = () => new Promise((done) => setTimeout(done, 10))
/** Mounts the current screen. `tap` clicks a button with the given text or label. */
function show(Screen: Component) {
  const place = document.createElement('div')
  createApp(Screen).provide(SCREEN, top()!).mount(place)
  // The screen holds its foot as an element of its own; without this line `buttons` would not find
  // what is in it.
  place.append(top()!.foot)
  const buttons = (name: string) =>
    [...place.querySelectorAll('button')].filter(
      (one) => one.textContent.trim() === name || one.getAttribute('aria-label') === name,
    )
  const tap = async (name: string, at = 0) => {
    buttons(name).slice(at)[0]!.click()
    await settle()
  }
  return { place, buttons, tap }
}
const write = (place: HTMLElement, text: string) => {
  const area = place.querySelector('textarea')!
  area.value = text
  area.dispatchEvent(new Event('input'))
}

test('a company review needs all scores and a text, and is sent once', async () => {
  relaunch('pages/public/index')
  const told = vi.fn()
  // The company arrives by event before the component is mounted, and the heading checked below
  // shows that it is not lost.
  open('pages/user/post_company_comment', undefined, { dataTransfer: told }).emit('dataTransfer', {
    company: { company_id: '7', enterpriseinfo: { full_name: '云仓物流' } },
  })
  const { place, buttons, tap } = show(PostCompanyComment)
  await settle()
  expect(place.querySelector('h3')!.textContent.trim()).toBe('云仓物流')

  const refused = async (text: string) => {
    await tap('发布评论')
    expect([notice.value?.message, sent]).toEqual([text, []])
  }
  // The second argument picks the group of stars: 0, 1 and 2 end up as `score1`, `score2` and
  // `score3`. The middle group is left out at first, which causes the first refusal.
  await tap('5星', 0)
  await tap('4星', 2)
  await refused('请对企业福利评分')
  await tap('1星', 1)
  expect(place.textContent).toContain('非常差')
  write(place, '   ')
  await refused('请填写评论内容')
  write(place, ' 准时发薪 ')

  for (const tag of ['友善', '准时', '整洁']) await tap(tag)
  // With -1, `slice` leaves the last button of that name. This tap takes 准时 out again, so 友善,整洁 is
  // sent.
  await tap('准时', -1)
  // This click is not awaited, so the next one comes before any reply; still only one review may
  // be sent.
  buttons('发布评论')[0]!.click()
  await tap('发布评论')
  // Polls, because a busy machine may be slow.
  await expect.poll(() => told).toHaveBeenCalled()
  const scores = { score1: 5, score2: 1, score3: 4 }
  expect(sent).toEqual([
    { source_type: 'job', relation_id: 0, company_id: '7', ...scores, tags: '友善,整洁', content: '准时发薪' },
  ])
  expect(told).toHaveBeenCalledExactlyOnceWith({ company_comment: { id: 9 } })
  expect([notice.value?.message, top()!.route]).toEqual(['评价提交成功，等待审核', 'pages/public/index'])
})

test.each<[string, 'pages/user/appraise' | 'pages/user/post_company_comment', Component]>([
  ['an interview', 'pages/user/appraise', Appraise],
  ['a company', 'pages/user/post_company_comment', PostCompanyComment],
])('without %s nothing is sent, and the form stays', async (_, route, Screen) => {
  relaunch('pages/public/index')
  open(route)
  const { tap } = show(Screen)
  for (const at of [0, 1, 2]) await tap('5星', at)
  await tap('发布评论')
  expect([notice.value?.message, sent, top()!.route]).toEqual(['没有评价对象，请返回后重新进入', [], route])
})
