/** The service's clock. All code takes the time from here, because staff and sample data can shift it. */
import { dateText as dayOf, daysBetween, formatDatetime } from '../../src/records/dates.ts'

let offset = 0

const now = () => Date.now() + offset
export const seconds = () => Math.floor(now() / 1000)
export const today = () => new Date(now())

/** Sets the clock, which keeps running from there; without a time it returns to the real one. */
export function setClock(time?: Date): void {
  offset = time ? time.getTime() - Date.now() : 0
}

/** Runs `act` with the clock set back by some days. Gives sample data a past. */
export function daysAgo<T>(days: number, act: () => T): T {
  const before = offset
  offset -= days * 86_400_000
  try {
    return act()
  } finally {
    offset = before
  }
}

/** Status changes that only the passing of time causes. They run before every request. */
export const timedChanges: (() => void)[] = []

/** `2026-11-02` */
export const dateText = (time: number) => dayOf(new Date(time * 1000))
/** The date `days` days from now, or in the past if the number is negative. */
export const dayAhead = (days: number) => dateText(seconds() + days * 86_400)
/** Calendar days until a date: negative if it is over, infinite if it is empty. */
export const daysTo = (date: string) => daysBetween(dateText(seconds()), date) ?? Infinity
/** All dates of a month such as `2026-11`. */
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
