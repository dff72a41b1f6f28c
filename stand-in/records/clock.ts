/** The service's own clock: whatever depends on the time asks it. */
import { dateText as dayOf, daysBetween, formatDatetime } from '../../src/records/dates.ts'

let ahead = 0

const now = () => Date.now() + ahead
export const seconds = () => Math.floor(now() / 1000)
export const today = () => new Date(now())

/** Sets the clock, which then goes on; without a time it is right again. */
export function setClock(time?: Date): void {
  ahead = time ? time.getTime() - Date.now() : 0
}

/** Does something as it was done so many days ago: sample data has a past. */
export function daysAgo<T>(days: number, act: () => T): T {
  const before = ahead
  ahead -= days * 86_400_000
  try {
    return act()
  } finally {
    ahead = before
  }
}

/** What time alone brings about. It is done before anybody is answered. */
export const duties: (() => void)[] = []

/** `2026-11-02` */
export const dateText = (time: number) => dayOf(new Date(time * 1000))
/** The day so many days from now. */
export const dayAhead = (days: number) => dateText(seconds() + days * 86_400)
/** Calendar days from today; below 0 for a date that is over. What has none never comes. */
export const daysTo = (date: string) => daysBetween(dateText(seconds()), date) ?? Infinity
/** The dates of a month: `2026-11`. */
export function datesIn(month: string): string[] {
  const length = new Date(Number(month.slice(0, 4)), Number(month.slice(5)), 0).getDate()
  return Array.from({ length }, (_, i) => `${month}-${String(i + 1).padStart(2, '0')}`)
}
/** `10:20` */
export const timeText = (time: number) => formatDatetime(time, 'hh:ii')
/** `2026-11-02 10:20` */
export const datetimeText = (time: number) => formatDatetime(time)
/** `11月2日 10:20` */
export const momentText = (time: number) => formatDatetime(time, 'm月d日 hh:ii')
