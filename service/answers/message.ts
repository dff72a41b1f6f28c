/*
 * Sums up the caller's three notice streams, each as a count of unread notices and its newest
 * notice.
 */
import type { Account } from '../records/accounts.ts'
import { momentText } from '../records/clock.ts'
import { noticesOf, unreadIn, type Stream } from '../records/notices.ts'
import { answer } from '../service.ts'

function summary(me: Account, stream: Stream) {
  const list = noticesOf(me, stream)
  // Relies on `noticesOf` putting the newest first. The notice is shown even when all are read and
  // `total` is 0.
  const [newest] = list
  if (!newest) return { total: 0, message: null }
  const { title, content, type, extra, createtime } = newest
  return {
    total: unreadIn(list),
    message: { title, name: title, content, type, extra, createtime, createtime_text: momentText(createtime) },
  }
}
answer('GET, POST', 'dedozoda.message/summary', (_, { me }) => ({
  personal: summary(me, 'personal'),
  activity: summary(me, 'activity'),
  system: summary(me, 'system'),
}))
