/** For tests of whole screens; the timers are theirs. */
import { vi } from 'vitest'
import { createApp, type Component } from 'vue'
import { relaunch, SCREEN, top } from '@/platform/screens'
import type { Route } from '@/routes'

/** Whatever a screen is about has the id 1. */
const query = { id: 1, order_id: 1, enroll_id: 1, employment_id: 1, contract_id: 1, interview_id: 1 }

/** A screen alone, once its first answers have come; its content, its foot and what lies over it. */
export async function opened(route: Route, screen: Component) {
  relaunch(route, query)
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

/** A success: the data for the endpoint that the address names, if there are any, else an empty list. */
export function replyTo(url: string, answers: object): Response {
  const [, data = []] = Object.entries(answers).find(([endpoint]) => url.includes(endpoint)) ?? []
  return Response.json({ code: 1, msg: '', data })
}
