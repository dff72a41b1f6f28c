/** Helpers for tests of whole screens. The tests install fake timers themselves. */
import { vi } from 'vitest'
import { createApp, type Component } from 'vue'
import { relaunch, SCREEN, top } from '@/platform/screens'
import type { Route } from '@/routes'

/** Every record that a screen is opened with has the id 1. */
const query = { id: 1, order_id: 1, enroll_id: 1, employment_id: 1, contract_id: 1, interview_id: 1 }

/** Mounts a screen and waits for its first replies. `places` are its content, its foot bar and its popups. */
export async function openScreen(route: Route, screen: Component, more: object = {}) {
  relaunch(route, { ...query, ...more })
  const places = [document.createElement('div'), top()!.foot, top()!.layer]
  const app = createApp(screen).provide(SCREEN, top()!)
  app.mount(places[0]!)
  await vi.advanceTimersByTimeAsync(100)
  return {
    places,
    shown: () => places.map(({ innerHTML }) => innerHTML).join(),
    close: () => app.unmount(),
  }
}

/** Waits until the check passes. Advances fake timers meanwhile; the long timeout is for a busy machine. */
export const eventually = (check: () => void): Promise<void> => vi.waitFor(check, { timeout: 20_000 })

/** A successful reply with the data for the requested endpoint, or with an empty list if there are none. */
export function replyTo(url: string, answers: object): Response {
  const [, data = []] = Object.entries(answers).find(([endpoint]) => url.includes(endpoint)) ?? []
  return Response.json({ code: 1, msg: '', data })
}
