/*
 * Runs `setBlocked` on a simulated service whose connection fails at chosen points, and compares
 * its result with the companies that are really blocked there.
 */
import { expect, test, vi } from 'vitest'
import type { Userinfo } from '@/api'
import { fetch } from '../../stand-in'
import { sessionOf } from '../../stand-in/answers/user'
import { resumeOf } from '../../stand-in/records/resumes'
import { chen, yuncang } from '../../stand-in/samples/cast'
import { setBlocked } from './blocked-companies'
import { core } from './core'

test('a company is blocked or unblocked as intended, whichever response is lost', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  // In both middle states the toggle takes effect but its response is lost; after 'breaks with it'
  // all later requests fail too.
  let line: 'good' | 'loses the answer' | 'breaks with it' | 'broken'
  vi.stubGlobal('fetch', async (url: string, options: RequestInit) => {
    if (line === 'broken') throw new TypeError('Failed to fetch')
    const answer = await fetch(new Request(new URL(url, location.href), options))
    if (line === 'good' || !url.includes('set_blacklist')) return answer
    if (line === 'breaks with it') line = 'broken'
    throw new TypeError('Failed to fetch')
  })
  core.beginSession(sessionOf(chen) as unknown as Userinfo)
  for (const isBlocked of [true, false, true, false]) {
    const seen = []
    // The loop assigns the outer `line`, which the replaced `fetch` reads.
    for (line of isBlocked ? (['breaks with it', 'good'] as const) : (['loses the answer', 'good'] as const))
      seen.push([await setBlocked([yuncang.id], isBlocked), resumeOf(chen).blocked.includes(yuncang)])
    // Blocking can't be confirmed on the broken line, so it gives false although it worked;
    // unblocking is confirmed by reloading the list. The second call finds nothing left to change,
    // and must not toggle back.
    expect(seen).toEqual([
      [!isBlocked, isBlocked],
      [true, isBlocked],
    ])
  }
})
