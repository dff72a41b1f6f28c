/*
 * Checks which screens are left after a login, depending on who was signed in before and what was
 * opened since. Each test builds a stack of screens, signs in through a small mounted component
 * that calls `useLogin` on the top screen, and compares the routes that remain. Where it matters
 * that a screen was kept and not opened again, the screen object itself is looked up in the stack.
 */
import { createApp } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import type { Userinfo } from '@/api'
import { back, open, redirect, relaunch, SCREEN, stack, top } from '@/platform/screens'
import { core } from '@/services/core'
import { useLogin } from './use-login'

const person: Userinfo = { token: 'a', id: 1, group_id: 1, mobile: '', nickname: '' }
const other = { ...person, id: 2 }
/**
 * Has the same id as `person` and differs in the group, so a comparison by id alone would take the
 * two for one account.
 */
const company: Userinfo = { ...person, group_id: 2, company_audit_status: '0' as never }
const certified = { ...company, company_audit_status: '1' as never }

/**
 * The open screens from bottom to top, without their folders: 'pages/user/my_resume' becomes
 * 'my_resume'.
 */
const seen = () => stack().map(({ route }) => route.replace(/^pages\w?\/(.*\/)?/, ''))
/** Signs in on the current login screen; `first` runs before the response, `then` after it. */
function signIn(user: Userinfo, first = () => {}, then = () => {}) {
  // Binds the login to the screen that is on top now, so the login must be open before `first`
  // opens or closes anything. `then` runs before the unmount, while the login can still react to
  // being shown.
  const app = createApp({ render: () => null, setup: () => ({ enter: useLogin() }) }).provide(SCREEN, top()!)
  const { enter } = app.mount(document.createElement('div')) as never as { enter: ReturnType<typeof useLogin> }
  first()
  enter(user)
  then()
  app.unmount()
}

beforeEach(() => {
  core.logout()
  relaunch('pages/public/index')
})

test.each<[string, former: Userinfo, next: Userinfo, screens: string[]]>([
  ['the same person comes back to their form', person, { ...person, token: 'b' }, ['index', 'account_deletion']],
  ['another one finds home', person, other, ['index']],
  ['a company with the same id does, too', person, certified, ['index']],
  ['a company comes back to its wizard', company, { ...company, token: 'b' }, ['index', 'account_deletion']],
  ['another company goes on with its own', person, company, ['improve_corporate_information']],
])('after an ended session %s', (_, former, next, screens) => {
  core.setUserinfo(former)
  open('pages/user/account_deletion')
  const form = top()
  core.logout()
  core.goLogin()
  // Replaces the login screen by another one, which must not change where the user returns to.
  redirect('pagesA/login2')
  signIn(next)
  expect(seen()).toEqual(screens)
  // The rows with two screens are those where the user comes back. It has to be the same screen
  // object, as a new one would have lost what was entered.
  expect(stack().includes(form!)).toBe(screens.length === 2)
})

test('screens that a guest has opened since the session ended stay open after a login', () => {
  core.setUserinfo(person)
  open('pages/user/account_deletion')
  core.logout()
  open('pages/user/post_info', { id: 5 })
  core.goLogin()
  signIn(other)
  // The former user's screen is closed even from the middle of the stack, while the guest's screen
  // above it stays.
  expect(seen()).toEqual(['index', 'post_info'])
})

test('a login with another account closes the screens of the former one, and a login with no screen below opens the home tab', () => {
  core.setUserinfo(person)
  open('pages/public/profile')
  const profile = top()
  // There is no logout before this login, so the change of account alone has to close the profile.
  open('pagesA/login2')
  signIn(certified)
  expect([seen(), stack().includes(profile!)]).toEqual([['index'], false])
  core.logout()
  relaunch('pagesA/login')
  signIn(person)
  expect(seen()).toEqual(['index'])
})

test('if the user goes back before the login response arrives, the screen below reloads for them', () => {
  open('pages/user/my_resume')
  const resume = top()!
  open('pagesA/login')
  const show = vi.fn()
  signIn(person, () => {
    back()
    // Added after `back`, so that only the reload caused by the login response is counted.
    resume.hooks.show.add(show)
  })
  expect([top(), show.mock.calls.length]).toEqual([resume, 1])
})

test('a user who reads an agreement when the login response arrives goes back past the login', () => {
  open('pages/user/my_resume')
  open('pagesA/login')
  // The response finds the login covered by the agreement, so leaving is put off until `back`
  // shows the login again. One step back thus ends at the resume.
  signIn(person, () => void open('pagesA/singlepage', { type: 'secret' }), back)
  expect(seen()).toEqual(['index', 'my_resume'])
})
